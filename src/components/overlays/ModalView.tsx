import { View, type ViewProps } from 'react-native';
import { useModalFocus } from '@/platform/modalKeys';

/** The box of whatever is to be answered or closed first: the keyboard's focus stays in it, and returns afterwards. */
export function ModalView(props: ViewProps) {
  return <View ref={useModalFocus()} role="dialog" aria-modal {...props} />;
}
