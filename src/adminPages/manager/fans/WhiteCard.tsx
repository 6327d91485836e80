/*
 * Draws label and value pairs as the rows of one card, in the order given.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  /**
   * Labels have to differ within a card, as they serve as React keys. Without a `valueColor` the
   * muted text colour applies.
   */
  rows: readonly { label: string; value: string | number; valueColor?: string }[];
}

/** Facts on a white card, each with its name at the left. */
export const WhiteCard = ({ rows }: Props) => (
  <View style={styles.card}>
    {rows.map(({ label, value, valueColor }) => (
      <View key={label} style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        <Text numberOfLines={1} style={[styles.value, !!valueColor && { color: valueColor }]}>
          {value}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * Only the value may shrink: a long one is cut to a single line, while its label stays whole.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: px(5), borderRadius: px(10), backgroundColor: colors.ground },
  row: {
    paddingVertical: px(12),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: px(20),
  },
  label: { ...textStyles.body, flexShrink: 0 },
  value: { flexShrink: 1, fontSize: px(14), color: colors.textMuted },
});
