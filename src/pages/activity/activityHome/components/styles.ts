import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Where a picture is about to appear; the usual one would glare on this page. */
export const PICTURE_GROUND = '#262626';

/** The titles of the page's sections. */
export const { title16Style } = StyleSheet.create({
  title16Style: { fontSize: px(16), fontWeight: 'bold', color: colors.textOnDark },
});

/** The field for a message, and the picture of it that opens it. */
export const messageFieldStyles = StyleSheet.create({
  field: {
    flex: 1,
    height: px(44),
    paddingHorizontal: px(8),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(8),
    borderRadius: px(22),
    backgroundColor: colors.groundPage,
  },
  avatar: { width: px(28), height: px(28), borderRadius: px(14) },
  send: {
    height: px(36),
    paddingHorizontal: px(16),
    justifyContent: 'center',
    borderRadius: px(18),
    backgroundColor: colors.link,
  },
  sendText: { fontSize: px(15), fontWeight: 'bold', color: colors.textOnDark },
});
