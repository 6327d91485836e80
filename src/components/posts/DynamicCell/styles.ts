import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

export const column = StyleSheet.create({
  /** Everything below the author's line begins under the nickname. */
  indent: { marginLeft: px(53) },
  text: { ...textStyles.body, lineHeight: px(22) },
  found: { color: colors.link },
});
