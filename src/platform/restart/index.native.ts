import { reloadAppAsync } from 'expo';
import { BackHandler } from 'react-native';

/** Loads the whole app anew, as at a cold start. */
export const restartApp = () => void reloadAppAsync();

export const exitApp = () => BackHandler.exitApp();
