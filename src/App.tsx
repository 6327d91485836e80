import { NavigationContainer } from '@react-navigation/native';
import { Provider } from 'jotai';
import { StatusBar, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Fallback } from '@/components/Fallback';
import { lightTheme, ThemeProvider } from '@/fe-design/ThemeProvider';
import { usePrivacyCheck } from '@/hooks/usePrivacyCheck';
import { navigationRef } from '@/navigation/navigationRef';
import { Stack } from '@/navigation/Stack';
import { hideSplash } from '@/platform/splash';
import { appStore } from '@/services/appStore';
import { socketListener as useSocketListener } from '@/services/listeners/socketListener';
import { useJPush } from '@/services/listeners/useJPush';

const SPLASH_MS = 2000;

const hideSplashScreen = () => setTimeout(hideSplash, SPLASH_MS);

// A page opens others by name; one that the current navigator lacks is no error.
const ignoreUnknownRoute = () => {};

/** The app-wide listeners, in the order in which they must subscribe: the privacy check tells push that it may start. */
function AppListeners() {
  useJPush(navigationRef);
  usePrivacyCheck(true);
  useSocketListener();
  return null;
}

export function App() {
  return (
    <Provider store={appStore}>
      <GestureHandlerRootView style={styles.fill}>
        <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
        <SafeAreaProvider>
          <NavigationContainer
            ref={navigationRef}
            onReady={hideSplashScreen}
            fallback={<Fallback />}
            onUnhandledAction={ignoreUnknownRoute}
            documentTitle={{ formatter: () => '芬洛' }}
          >
            <ThemeProvider theme={lightTheme}>
              <AppListeners />
              <Stack />
            </ThemeProvider>
          </NavigationContainer>
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </Provider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
