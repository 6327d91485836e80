import type { RefObject } from 'react';
import type { View } from 'react-native';

export interface ModalKeys {
  /**
   * Keeps the keyboard's focus inside a dialog while it is open, and gives it back afterwards. With `aria-modal` nothing
   * under it can take the focus; without, a press may.
   */
  useModalFocus(isOpen?: boolean): RefObject<View | null>;
  /** While the calling component is mounted no key reaches what lies under the view that holds the reference. */
  useBlockedKeys(): RefObject<View | null>;
}
