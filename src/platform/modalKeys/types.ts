import type { RefObject } from 'react';
import type { View } from 'react-native';

export interface ModalKeys {
  /** Keeps the keyboard's focus inside a dialog while it is shown, and gives it back afterwards. */
  useModalFocus(): RefObject<View | null>;
  /** While the calling component is mounted no key reaches what lies under the view that holds the reference. */
  useBlockedKeys(): RefObject<View | null>;
}
