import { Dimensions, Keyboard, type KeyboardMetrics, Platform } from 'react-native';
import { AndroidSoftInputModes, KeyboardController } from 'react-native-keyboard-controller';
import { isAndroid, isIOS } from '../device';
import type { KeyboardAdapter } from './types';

/** Before Android 11, a window that ignores the keyboard isn't told of it either. */
const FIRST_TOLD_ANDROID = 30;

/** Android's own figure leaves out the system's bar, behind which the pages reach. */
const coveredHeight = ({ height, screenY }: KeyboardMetrics) =>
  isAndroid ? Dimensions.get('screen').height - screenY : height;

/** What the open pages ask of the window, the latest last. */
const wishes: { mode: AndroidSoftInputModes }[] = [];

function setMode(mode: AndroidSoftInputModes) {
  const wish = { mode };
  wishes.push(wish);
  KeyboardController.setInputMode(mode);
  return () => {
    const at = wishes.indexOf(wish);
    if (at < 0) return;
    wishes.splice(at, 1);
    const last = wishes.at(-1);
    if (last) KeyboardController.setInputMode(last.mode);
    else KeyboardController.setDefaultMode();
  };
}

export const keyboard: KeyboardAdapter = {
  watch(listener) {
    // iOS announces the keyboard before it moves; Android tells its height only once it is open.
    const shown = Keyboard.addListener(isIOS ? 'keyboardWillShow' : 'keyboardDidShow', ({ endCoordinates }) =>
      listener({ isOpen: true, height: coveredHeight(endCoordinates) }),
    );
    const hidden = Keyboard.addListener(isIOS ? 'keyboardWillHide' : 'keyboardDidHide', () =>
      listener({ isOpen: false, height: 0 }),
    );
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
  letOverlap() {
    // There, pages that reach behind the system's bars keep their size anyway.
    if (!isAndroid || Number(Platform.Version) < FIRST_TOLD_ANDROID) return () => {};
    return setMode(AndroidSoftInputModes.SOFT_INPUT_ADJUST_NOTHING);
  },
  letPan() {
    if (!isAndroid) return () => {};
    return setMode(AndroidSoftInputModes.SOFT_INPUT_ADJUST_PAN);
  },
  slideMs: isAndroid ? 200 : 300,
  coversSheets: isIOS,
  barProps: {},
};
