import * as ScreenOrientation from 'expo-screen-orientation';

const { PORTRAIT_UP, LANDSCAPE_RIGHT } = ScreenOrientation.OrientationLock;

/** Browsers refuse; there the page turns with the window. */
const lock = (orientation: ScreenOrientation.OrientationLock) =>
  ScreenOrientation.lockAsync(orientation).catch(() => {});

export const lockToPortrait = () => lock(PORTRAIT_UP);
export const lockToLandscape = () => lock(LANDSCAPE_RIGHT);
