/*
 * Runs the hook in a real stack of two pages and leaves the upper one in two ways. Both are a
 * plain step back; they differ in whether the action names the page it came from, which is what
 * the hook looks at.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
  useNavigation,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, it } from 'vitest';
import { usePreventSwipeBack } from './usePreventSwipeBack';

type Routes = { Home: undefined; Form: undefined };
const Stack = createNativeStackNavigator<Routes>();
const container = createNavigationContainerRef<Routes>();
let goBackOfForm = () => {};

const Home = () => null;
function Form() {
  usePreventSwipeBack();
  const navigation = useNavigation();
  // Hands the page's own `goBack` out to the test; called through this object, the action carries
  // the page's key as its source.
  goBackOfForm = () => navigation.goBack();
  return null;
}

it("holds the page against the system's way back, not against its own", async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const root = createRoot(document.createElement('div'));
  await act(async () =>
    root.render(
      <NavigationContainer ref={container}>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
          <Stack.Screen name="Form" component={Form} />
        </Stack.Navigator>
      </NavigationContainer>,
    ),
  );
  await act(async () => container.dispatch(StackActions.push('Form')));
  // Asked of the container, the same step has no source, so it stands in for the system's back
  // action.
  await act(async () => container.goBack());
  expect(container.getCurrentRoute()?.name).toBe('Form');
  await act(async () => goBackOfForm());
  expect(container.getCurrentRoute()?.name).toBe('Home');
  await act(async () => root.unmount());
});
