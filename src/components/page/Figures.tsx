import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface FiguresProps {
  /** One with a style of its own has it over the common one. */
  items: readonly { label: string; value: string | number; valueStyle?: StyleProp<TextStyle> }[];
  /** More than these stand below one another. */
  perRow?: number;
  /** Thin lines between neighbours. */
  hasLines?: boolean;
  valueStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Figures side by side, each above its label. */
export const Figures = ({ items, perRow = items.length, hasLines, valueStyle, style }: FiguresProps) => (
  <View style={[styles.row, style]}>
    {items.map(({ label, value, valueStyle: ownStyle }, index) => (
      <View
        key={label}
        style={[styles.figure, { width: `${100 / perRow}%` }, hasLines && index % perRow > 0 && styles.lined]}
      >
        <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.value, valueStyle, ownStyle]}>
          {value}
        </Text>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: px(16) },
  figure: { paddingHorizontal: px(4), alignItems: 'center', gap: px(4) },
  lined: { borderLeftWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  // A full-width "￥" would make its line higher than its neighbours'.
  value: { ...textStyles.title, lineHeight: px(22) },
  label: textStyles.note,
});
