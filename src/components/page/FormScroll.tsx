import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

/** Scrolls a page of fields: the keyboard makes room for the one that is typed into, and the others can be tapped. */
export const FormScroll = (props: ScrollViewProps & { ref?: Ref<ScrollView> }) => (
  <ScrollView
    bounces={false}
    automaticallyAdjustKeyboardInsets
    keyboardShouldPersistTaps="handled"
    {...props}
  />
);
