/*
 * Mounts a page in a real stack navigator, so that tests can follow its navigation. The stack
 * starts on an empty screen and the page is pushed onto it with its params; the caller gets the
 * DOM host, the navigation ref and a way to clean up.
 */
import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Provider } from 'jotai';
import { act, type ComponentType } from 'react';
import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { lightTheme, ThemeProvider } from '@/fe-design/theme';
import { appStore } from '@/services/appStore';
import { phone } from './render';

type Routes = { Before: undefined; Page: object | undefined };

/** For tests: opens a page in a navigator, above another one to which its ways back lead. */
export async function openPage(Page: ComponentType<never>, params?: object) {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
  const Stack = createNativeStackNavigator<Routes>();
  const container = createNavigationContainerRef<Routes>();
  const host = document.body.appendChild(document.createElement('div'));
  const root = createRoot(host);
  await act(async () =>
    root.render(
      <SafeAreaProvider initialMetrics={phone}>
        <Provider store={appStore}>
          <ThemeProvider theme={lightTheme}>
            <NavigationContainer ref={container}>
              <Stack.Navigator screenOptions={{ headerShown: false }}>
                <Stack.Screen name="Before" component={Before} />
                <Stack.Screen name="Page" component={Page as ComponentType} />
              </Stack.Navigator>
            </NavigationContainer>
          </ThemeProvider>
        </Provider>
      </SafeAreaProvider>,
    ),
  );
  // The ref can dispatch only once the container has rendered, so this needs its own `act` after
  // the first. Pushing leaves the routes as Before, Page, and going back once ends on Before.
  await act(async () => container.dispatch(StackActions.push('Page', params)));
  return {
    host,
    container,
    // Asks for the focused route at each call, so it turns false after going back.
    isOpen: () => container.getCurrentRoute()?.name === 'Page',
    async unmount() {
      // React takes down its tree and runs effect cleanups while the host is still in the
      // document.
      await act(async () => root.unmount());
      host.remove();
    },
  };
}

const Before = () => null;
