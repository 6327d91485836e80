/*
 * Draws a small pill whose width getDotWidth works out from the count, with the number inside.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { browserStyles } from '@/platform/browserStyles';
import { getDotWidth } from './getDotWidth';

interface Props {
  count?: number;
  /** Shows the number itself, however large it is. */
  isExact?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A red badge with a count, above 99 as "99+"; nothing for 0. */
export function CountBadge({ count = 0, isExact = false, style }: Props) {
  // Missing and 0 both end here, so no empty pill takes up room.
  if (!count) return null;
  // The caller's style comes last and can override the computed width. With 120 the badge reads
  // "99+", while the label for screen readers still says 120.
  return (
    <View style={[styles.badge, { width: getDotWidth(count) }, style]}>
      <Text aria-label={`${count}条未读`} style={styles.count}>
        {count > 99 && !isExact ? '99+' : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    height: px(15),
    borderRadius: px(8),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.alert,
  },
  count: {
    fontSize: px(10),
    lineHeight: px(15),
    fontWeight: 'bold',
    color: colors.textOnDark,
    ...browserStyles.digitsCentered,
  },
});
