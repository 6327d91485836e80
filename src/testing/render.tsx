import { NavigationContainer } from '@react-navigation/native';
import { Provider } from 'jotai';
import { act, type ReactElement } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { appStore } from '@/services/appStore';

export const phone = {
  frame: { x: 0, y: 0, width: 375, height: 667 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** For tests: draws an element as part of a page. Drawing another one updates the first. */
export async function render(element: ReactElement) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const host = document.body.appendChild(document.createElement('div'));
  const root = createRoot(host);
  const draw = (next: ReactElement) =>
    act(async () =>
      root.render(
        <SafeAreaProvider initialMetrics={phone}>
          <NavigationContainer>{next}</NavigationContainer>
        </SafeAreaProvider>,
      ),
    );
  await draw(element);
  return {
    host,
    draw,
    async unmount() {
      await act(async () => root.unmount());
      host.remove();
    },
  };
}

function Page({ draw }: { draw: () => void }) {
  draw();
  return null;
}

/** For tests: a page that only uses these hooks, with everything that lies over pages. */
export async function mount<Result>(useHooks: () => Result) {
  const page = { current: undefined as Result };
  const draw = () => {
    page.current = useHooks();
  };
  const { unmount } = await render(
    <Provider store={appStore}>
      <ThemeProvider theme={lightTheme}>
        <Page draw={draw} />
      </ThemeProvider>
    </Provider>,
  );
  return Object.assign(page, { unmount });
}

/** Presses what shows this text, as a finger would. */
export async function press(text: string) {
  const shown = [...document.querySelectorAll<HTMLElement>('*')].findLast(
    (element) => element.textContent === text,
  );
  if (!shown) throw new Error(`"${text}" isn't shown: ${document.body.textContent}`);
  await act(async () => shown.click());
}

/** Puts a text into a field, as typing or pasting it would. */
export async function enter(field: Element | null, text: string) {
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement))
    throw new Error('not a text field');
  const prototype =
    field instanceof HTMLInputElement ? HTMLInputElement.prototype : HTMLTextAreaElement.prototype;
  // React only hears of values that bypass its own record of the field.
  Object.getOwnPropertyDescriptor(prototype, 'value')?.set?.call(field, text);
  await act(async () => field.dispatchEvent(new Event('input', { bubbles: true })));
}
