import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Where a picture is about to appear; the usual one would glare on this page. */
export const PICTURE_GROUND = '#262626';

/** The titles of the page's sections. */
export const { title16Style } = StyleSheet.create({
  title16Style: { fontSize: px(16), fontWeight: 'bold', color: colors.textOnDark },
});
