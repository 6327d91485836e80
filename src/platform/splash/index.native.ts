import * as SplashScreen from 'expo-splash-screen';

/** Without this the system hides it as soon as the first view is drawn. */
export const keepSplash = () => void SplashScreen.preventAutoHideAsync();

export const hideSplash = () => SplashScreen.hide();
