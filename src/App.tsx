import { NavigationContainer } from '@react-navigation/native';
import { Provider } from 'jotai';
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { enableFreeze } from 'react-native-screens';
import { Fallback } from '@/components/page/Fallback';
import { ErrorBoundary } from '@/fe-design/ErrorBoundary';
import { catchSecondTap } from '@/fe-design/SecondTap';
import { lightTheme, ThemeProvider } from '@/fe-design/ThemeProvider';
import { useLater } from '@/hooks/useLater';
import { socketListener as useSocketListener } from '@/listeners/socketListener';
import { useJPush } from '@/listeners/useJPush';
import { usePrivacyCheck } from '@/listeners/usePrivacyCheck';
import { loadFirstPage } from '@/navigation/firstPage';
import { navigationRef } from '@/navigation/navigationRef';
import { Stack } from '@/navigation/Stack';
import { watchBrowserBack } from '@/platform/browserBack';
import { isWeb, screenHeight, screenWidth } from '@/platform/device';
import { hideSplash } from '@/platform/splash';
import { appStore } from '@/services/appStore';
import { eventBus } from '@/services/eventBus';

/** Without these nothing would be drawn until a browser's edges have been measured. */
const firstMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: screenWidth, height: screenHeight },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

// On phones, a hidden page keeps its state, but isn't drawn again until it shows.
if (!isWeb) enableFreeze(true);

const SPLASH_MS = 2000;
const LISTENERS_MS = 1500;

let settleBrowserBack = () => {};

function onReady() {
  setTimeout(hideSplash, SPLASH_MS);
  const { canGoBack, goBack } = navigationRef;
  settleBrowserBack = watchBrowserBack({ canGoBack, goBack });
}

function onPageChange() {
  settleBrowserBack();
  catchSecondTap();
}

/** A page opens others by name; one that the current navigator lacks is no error, but may be a slip of the pen. */
function reportUnknownRoute({ type, payload }: { type: string; payload?: object }) {
  if (__DEV__ && type !== 'GO_BACK') console.warn(`No navigator here answers ${type}`, payload);
}

/** In the order in which they must subscribe: the privacy check tells push that it may start. */
function Listeners() {
  useJPush(navigationRef);
  usePrivacyCheck(true);
  useSocketListener();
  useEffect(() => eventBus.release(), []);
  return null;
}

/** The app-wide listeners. Nobody needs them behind the splash, and what happens there waits for them. */
const AppListeners = () => useLater(LISTENERS_MS) && <Listeners />;

export function App() {
  // In a browser gestures need no root, and the first page does without their code.
  const Root = isWeb ? View : GestureHandlerRootView;
  const [hasFirstPage, setHasFirstPage] = useState(false);
  useEffect(() => void loadFirstPage().then(() => setHasFirstPage(true)), []);
  return (
    <Provider store={appStore}>
      <ErrorBoundary>
        <AppListeners />
        {hasFirstPage && (
          <Root style={styles.fill}>
            <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
            <SafeAreaProvider initialMetrics={firstMetrics}>
              <NavigationContainer
                ref={navigationRef}
                onReady={onReady}
                onStateChange={onPageChange}
                fallback={<Fallback />}
                onUnhandledAction={reportUnknownRoute}
                documentTitle={{ formatter: () => '芬洛' }}
              >
                <ThemeProvider theme={lightTheme}>
                  <Stack />
                </ThemeProvider>
              </NavigationContainer>
            </SafeAreaProvider>
          </Root>
        )}
      </ErrorBoundary>
    </Provider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
