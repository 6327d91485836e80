import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { press } from '@/testing/render';
import { useKeepChanges } from './useKeepChanges';

type Routes = { Home: undefined; Form: object | undefined };
const Stack = createNativeStackNavigator<Routes>();
const container = createNavigationContainerRef<Routes>();
const hasChanges = vi.fn<() => boolean>();
const save = vi.fn();
let leave = () => {};
let options: Partial<Parameters<typeof useKeepChanges>[0]> = {};
let root: Root;

const Home = () => null;
function Form() {
  ({ leave } = useKeepChanges({ hasChanges, save, ...options }));
  return null;
}

const phone = {
  frame: { x: 0, y: 0, width: 375, height: 667 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};
const shownPage = () => container.getCurrentRoute()?.name;
const question = () => document.querySelector('[role=dialog]')?.textContent ?? '';

beforeEach(async () => {
  vi.clearAllMocks();
  options = {};
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <SafeAreaProvider initialMetrics={phone}>
        <ThemeProvider theme={lightTheme}>
          <NavigationContainer ref={container}>
            <Stack.Navigator>
              <Stack.Screen name="Home" component={Home} />
              <Stack.Screen name="Form" component={Form} />
            </Stack.Navigator>
          </NavigationContainer>
        </ThemeProvider>
      </SafeAreaProvider>,
    ),
  );
  await act(async () => container.dispatch(StackActions.push('Form')));
});
afterEach(() => act(async () => root.unmount()));

const ways: [string, () => void][] = [
  ["the page's own way", () => leave()],
  ["the system's way", () => container.goBack()],
  [
    'an opened notification',
    () => container.dispatch(CommonActions.navigate('Home', undefined, { pop: true })),
  ],
];

it.each(ways)('asks before a changed page is left by %s', async (_name, goBack) => {
  hasChanges.mockReturnValue(true);
  await act(async () => goBack());
  expect([shownPage(), question()]).toEqual(['Form', expect.stringContaining('是否保存修改的内容？')]);
  await press('不保存');
  expect([shownPage(), save.mock.calls.length]).toEqual(['Home', 0]);
});

it.each(ways)('lets an untouched page go by %s', async (_name, goBack) => {
  hasChanges.mockReturnValue(false);
  await act(async () => goBack());
  expect(shownPage()).toBe('Home');
});

it.each([true, false])('lets the browser ask before a reload: %s', (isChanged) => {
  hasChanges.mockReturnValue(isChanged);
  const reload = new Event('beforeunload', { cancelable: true });
  window.dispatchEvent(reload);
  expect(reload.defaultPrevented).toBe(isChanged);
});

it('asks once while it is still being found out whether that makes sense', async () => {
  let found = (_isWorthAsking: boolean) => {};
  const isWorthAsking = vi.fn(
    () =>
      new Promise<boolean>((resolve) => {
        found = resolve;
      }),
  );
  options = { isWorthAsking };
  hasChanges.mockReturnValue(true);
  await act(async () => container.setParams({}));
  await act(async () => leave());
  await act(async () => leave());
  await act(async () => found(true));
  expect(isWorthAsking).toHaveBeenCalledOnce();
  await press('保存');
  expect([shownPage(), question(), save.mock.calls.length]).toEqual(['Form', '', 1]);
});

it('asks only whether to leave, where nothing can be kept yet', async () => {
  hasChanges.mockReturnValue(true);
  options = { canSave: false, confirmText: '离开', cancelText: '留下' };
  await act(async () => container.setParams({}));
  await act(async () => leave());
  await press('留下');
  expect([shownPage(), question()]).toEqual(['Form', '']);
  await act(async () => leave());
  await press('离开');
  expect([shownPage(), save.mock.calls.length]).toEqual(['Home', 0]);
});
