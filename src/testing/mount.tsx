/*
 * Runs hooks inside a real React root, so that tests can read their results and click what is
 * drawn. `mount` renders once before it resolves, and `press` searches the whole document,
 * whichever root drew the text.
 */
import { Provider } from 'jotai';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { appStore } from '@/services/appStore';

const phone = {
  frame: { x: 0, y: 0, width: 375, height: 667 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

function Page({ draw }: { draw: () => void }) {
  draw();
  return null;
}

/** For tests: a page that only uses these hooks, with everything that lies over pages. */
export async function mount<Result>(useHooks: () => Result) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const page = { current: undefined as Result, unmount: async () => {} };
  const draw = () => {
    // Each draw replaces the result, so read `page.current` again after an update; a copy taken
    // earlier stays old.
    page.current = useHooks();
  };
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  page.unmount = () => act(async () => root.unmount());
  await act(async () =>
    root.render(
      <Provider store={appStore}>
        <SafeAreaProvider initialMetrics={phone}>
          <ThemeProvider theme={lightTheme}>
            <Page draw={draw} />
          </ThemeProvider>
        </SafeAreaProvider>
      </Provider>,
    ),
  );
  return page;
}

/** Presses what shows this text, as a finger would. */
export async function press(text: string) {
  // Parents come before their children here, so the last match is the innermost: of a div holding
  // only a span "OK", the span gets the click, which bubbles up.
  const shown = [...document.querySelectorAll<HTMLElement>('*')].findLast(
    (element) => element.textContent === text,
  );
  if (!shown) throw new Error(`"${text}" isn't shown: ${document.body.textContent}`);
  await act(async () => shown.click());
}
