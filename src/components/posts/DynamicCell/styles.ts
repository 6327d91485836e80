import { StyleSheet } from 'react-native';
import { px } from '@/fe-design/px';

export const INK = 'rgba(26, 26, 26, 1)';
export const GREY = '#9E9E9E';
export const ORANGE = '#FF8D1A';
export const BLUE = 'rgba(84, 164, 255, 1)';
/** Behind pictures that aren't there yet, and of the boxes inside a card. */
export const LIGHT_GREY = '#F5F5F5';

export const column = StyleSheet.create({
  /** Everything below the author's line begins under the nickname. */
  indent: { marginLeft: px(53) },
  text: { fontSize: px(14), lineHeight: px(22), color: INK },
  found: { color: BLUE },
});
