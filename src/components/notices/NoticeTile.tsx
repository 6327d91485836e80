import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { CountBadge } from '@/components/cells/CountBadge';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { IconName } from '@/icons/names';

interface Props {
  icon: IconName;
  /** The icon's size in design points. */
  size: number;
  label: string;
  /** How many are new behind it. */
  count: number;
  onPress(): void;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

/** One of the tiles above the messages, which lead to a kind of notices. */
export const NoticeTile = ({ icon, size, label, count, onPress, style, labelStyle }: Props) => (
  <Pressable role="button" aria-label={label} style={[styles.tile, style]} onPress={onPress}>
    <Icon name={icon} size={px(size)} />
    <Text style={[styles.label, labelStyle]}>{label}</Text>
    {count > 0 && (
      <View style={[styles.ring, { marginLeft: px(size / 2 - 14) }]}>
        <CountBadge count={count} />
      </View>
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { alignItems: 'center' },
  label: { marginTop: px(4), fontSize: px(12), lineHeight: px(17), color: colors.text },
  // From the icon's upper right corner outwards.
  ring: {
    position: 'absolute',
    top: 0,
    left: '50%',
    padding: px(1),
    borderRadius: px(8.5),
    backgroundColor: colors.ground,
  },
});
