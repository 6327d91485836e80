import { useContext, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { CalendarList } from '@/components/form/CalendarList';
import type { useCalendarModal } from '@/components/form/useCalendarModal';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { useMouseScroll } from '@/platform/mouseScroll';
import { FilterContext } from '../contexts';

type Calendar = ReturnType<typeof useCalendarModal>;

interface Props
  extends Pick<
    Calendar,
    'markedDates' | 'onDayPress' | 'handleDeleteDays' | 'resetMarkedDates' | 'onMonthChange'
  > {
  /** Where there is less room, fewer weeks are seen at once. */
  maxHeight?: number;
  onConfirmed: () => void;
}

/** The feed reloads after the panel has begun to fold away. */
const CLOSING_MS = 200;
const MONTHS_AHEAD = 6;
const greyFace = { colors: [colors.groundBox, colors.groundBox] };

const asMonthAndDay = (day: string) => `${day.slice(5, 7)}月${day.slice(8, 10)}日`;

export function CalendarComponent({
  markedDates,
  onDayPress,
  handleDeleteDays,
  resetMarkedDates,
  onMonthChange,
  maxHeight,
  onConfirmed,
}: Props) {
  const { updateFilter } = useContext(FilterContext);
  const days = Object.keys(markedDates);
  const chips = useRef<ScrollView>(null);
  useMouseScroll(chips);

  const confirm = () => {
    const date = days.join(',');
    onConfirmed();
    setTimeout(() => updateFilter((previous) => ({ ...previous, date })), CLOSING_MS);
  };

  return (
    <View style={[styles.box, { maxHeight }]}>
      <CalendarList
        markedDates={markedDates}
        monthsAhead={MONTHS_AHEAD}
        onDayPress={onDayPress}
        onMonthChange={onMonthChange}
        style={styles.calendar}
      />
      <View style={styles.chosen}>
        <Text style={styles.label}>可多选日期:</Text>
        <ScrollView
          ref={chips}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.chips}
        >
          {days.map((day) => (
            <Pressable
              key={day}
              role="button"
              aria-label={`取消${asMonthAndDay(day)}`}
              style={styles.chip}
              onPress={() => handleDeleteDays(day)}
            >
              <Text style={styles.chipText}>{asMonthAndDay(day)}</Text>
              <Icon name="$icon_search_delete" size={px(11)} />
            </Pressable>
          ))}
        </ScrollView>
      </View>
      <View style={styles.buttons}>
        <Button
          title="重置"
          containerStyle={styles.reset}
          linearGradientProps={greyFace}
          textColor={colors.textMuted}
          onPress={resetMarkedDates}
        />
        <Button title="确定" containerStyle={styles.confirm} onPress={confirm} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: px(445), backgroundColor: colors.groundPage },
  calendar: { flex: 1 },
  chosen: {
    height: px(50),
    paddingLeft: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ground,
  },
  label: { flexShrink: 0, fontSize: px(12), fontWeight: 'bold', color: colors.text },
  chips: { paddingHorizontal: px(8), gap: px(6) },
  chip: {
    width: px(94),
    height: px(29),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(5),
    borderRadius: px(15),
    backgroundColor: colors.groundPage,
  },
  chipText: textStyles.note,
  buttons: {
    height: px(75),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(11),
    backgroundColor: colors.ground,
  },
  reset: { width: px(122) },
  confirm: { width: px(202) },
});
