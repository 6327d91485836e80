import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { px } from '@/fe-design/px';
import { getDotWidth } from './getDotWidth';

/** A red badge with a count, above 99 as "99+"; nothing for 0. */
export function CountBadge({ count = 0, style }: { count?: number; style?: StyleProp<ViewStyle> }) {
  if (!count) return null;
  return (
    <Text aria-label={`${count}条未读`} style={[styles.badge, { width: getDotWidth(count) }, style]}>
      {count > 99 ? '99+' : count}
    </Text>
  );
}

const styles = StyleSheet.create({
  badge: {
    height: px(15),
    borderRadius: px(8),
    overflow: 'hidden',
    backgroundColor: '#FF5733',
    fontSize: px(10),
    lineHeight: px(15),
    fontWeight: 'bold',
    color: 'white',
    textAlign: 'center',
  },
});
