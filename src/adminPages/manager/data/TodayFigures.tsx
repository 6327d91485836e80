/*
 * Draws today's figures in a wrapping grid, each with its value and its difference from yesterday.
 * The sign of the difference decides everything beside it: the number's prefix, its colour and the
 * mark at the end. The label is the key of a cell, so labels have to differ within one list.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { TodayFigure } from './figures';

/** An arrow for a rise or a fall, a dash for neither. */
function ChangeMark({ change }: { change: number }) {
  // The dash stands alone for 0, as the number is left out in that case too. For 5 the line shows
  // +5 and an arrow up; for -3 it shows -3, whose minus comes with the number, and an arrow down.
  if (change === 0) return <View style={styles.dash} />;
  // Zero has returned already, so what isn't a rise is a fall.
  const isRise = change > 0;
  const color = isRise ? colors.brand : colors.link;
  return (
    <View style={[styles.arrow, !isRise && styles.fall]}>
      <View style={[styles.head, { borderBottomColor: color }]} />
      <View style={[styles.stem, { backgroundColor: color }]} />
    </View>
  );
}

/** What happened today, and how it stands to yesterday. */
export const TodayFigures = ({ items }: { items: readonly TodayFigure[] }) => (
  <View style={styles.figures}>
    {items.map(({ label, value, change }) => (
      <View key={label} style={styles.figure}>
        <Text style={textStyles.note}>{label}</Text>
        <Text numberOfLines={1} adjustsFontSizeToFit style={styles.value}>
          {value}
        </Text>
        <View style={styles.line}>
          <Text style={styles.compare}>较昨日</Text>
          {change !== 0 && (
            <Text numberOfLines={1} style={[styles.change, change > 0 && styles.rise]}>
              {change > 0 ? `+${change}` : change}
            </Text>
          )}
          <ChangeMark change={change} />
        </View>
      </View>
    ))}
  </View>
);

/**
 * A third of the width per figure puts three in a row. The arrow's head is an empty box whose
 * coloured bottom border, between two transparent side borders, forms a triangle pointing up; a
 * fall turns head and stem by 180 degrees.
 */
const styles = StyleSheet.create({
  figures: { flexDirection: 'row', flexWrap: 'wrap', rowGap: px(18) },
  figure: { width: '33.33%', gap: px(5) },
  value: { ...textStyles.title, lineHeight: px(22) },
  line: { flexDirection: 'row', alignItems: 'center', gap: px(3) },
  compare: { ...textStyles.tiny, fontSize: px(10) },
  change: { flexShrink: 1, fontSize: px(10), fontWeight: 'bold', color: colors.link },
  rise: { color: colors.brand },
  dash: { width: px(6), height: px(1.5), backgroundColor: colors.text },
  arrow: { alignItems: 'center' },
  fall: { transform: [{ rotate: '180deg' }] },
  head: {
    width: 0,
    height: 0,
    borderLeftWidth: px(3),
    borderRightWidth: px(3),
    borderBottomWidth: px(4),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  stem: { width: px(2), height: px(3) },
});
