import * as ScreenOrientation from 'expo-screen-orientation';

/** Browsers refuse; there the page turns with the window. */
export const lockToPortrait = () =>
  ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.PORTRAIT_UP).catch(() => {});
