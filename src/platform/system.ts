import { Platform } from 'react-native';

/** For services outside that want to know it. What the app shows or does never depends on it. */
export const systemName = Platform.OS;

/** Android wants to be asked for the camera before it is opened; elsewhere opening it asks. */
export const asksBeforeCamera = Platform.OS === 'android';
