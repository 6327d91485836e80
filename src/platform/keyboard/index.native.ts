import { Keyboard } from 'react-native';
import { AndroidSoftInputModes, KeyboardController } from 'react-native-keyboard-controller';
import { isAndroid, isIOS } from '../device';
import type { KeyboardAdapter } from './types';

export const keyboard: KeyboardAdapter = {
  watch(listener) {
    // iOS announces the keyboard before it moves; Android tells its height only once it is open.
    const shown = Keyboard.addListener(isIOS ? 'keyboardWillShow' : 'keyboardDidShow', ({ endCoordinates }) =>
      listener({ isOpen: true, height: endCoordinates.height }),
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
    if (!isAndroid) return () => {};
    KeyboardController.setInputMode(AndroidSoftInputModes.SOFT_INPUT_ADJUST_NOTHING);
    return () => KeyboardController.setDefaultMode();
  },
  barProps: {},
};
