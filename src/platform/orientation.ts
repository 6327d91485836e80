import * as ScreenOrientation from 'expo-screen-orientation';

const { PORTRAIT_UP, LANDSCAPE_RIGHT } = ScreenOrientation.OrientationLock;

/** Whether the screen obeys; browsers refuse. */
const lock = (orientation: ScreenOrientation.OrientationLock) =>
  ScreenOrientation.lockAsync(orientation).then(
    () => true,
    () => false,
  );

export const lockToPortrait = () => lock(PORTRAIT_UP);
export const lockToLandscape = () => lock(LANDSCAPE_RIGHT);
