/*
 * Draws one chip of fixed size that can look selected; a name too long for it is cut to a single
 * line. It holds no state: the caller decides what is selected and hears of each press.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  name: string;
  /**
   * Sets the colours and the pressed state told to screen readers. A press doesn't flip it; the
   * caller has to pass the new value.
   */
  selected: boolean;
  onPress: () => void;
}

/** A chip of the feed's filter panels. */
export const FilterItem = ({ name, selected, onPress }: Props) => (
  <Pressable
    role="button"
    aria-label={name}
    aria-pressed={selected}
    style={[styles.chip, selected && styles.selected]}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={[styles.text, selected && styles.selectedText]}>
      {name}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  chip: {
    width: px(78),
    height: px(32),
    margin: px(5),
    paddingHorizontal: px(4),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderRadius: px(6),
    backgroundColor: colors.ground,
  },
  selected: { borderColor: colors.brand, backgroundColor: colors.brand },
  text: textStyles.bodySmall,
  selectedText: { color: colors.textOnDark },
});
