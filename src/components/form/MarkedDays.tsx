import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';

interface Props {
  label: string;
  /** "YYYY-MM-DD" each. */
  days: string[];
  onRemove: (day: string) => void;
}

/** "05月12日" */
export const dayName = (day: string) => `${day.slice(5, 7)}月${day.slice(8, 10)}日`;

/** The days that are marked in a calendar, in a row below it; a tap takes one back. */
export function MarkedDays({ label, days, onRemove }: Props) {
  return (
    <View style={styles.line}>
      <Text style={styles.label}>{label}</Text>
      <SidewaysScroll contentContainerStyle={styles.days}>
        {days.map((day) => (
          <Pressable
            key={day}
            role="button"
            aria-label={`取消${dayName(day)}`}
            style={styles.day}
            onPress={() => onRemove(day)}
          >
            <Text style={styles.dayText}>{dayName(day)}</Text>
            <Icon name="$icon_search_delete" size={px(11)} />
          </Pressable>
        ))}
      </SidewaysScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    height: px(50),
    paddingLeft: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  label: { flexShrink: 0, fontSize: px(12), fontWeight: 'bold', color: colors.text },
  days: { paddingHorizontal: px(8), gap: px(6) },
  day: {
    width: px(94),
    height: px(29),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(5),
    borderRadius: px(15),
    backgroundColor: colors.groundPage,
  },
  dayText: textStyles.note,
});
