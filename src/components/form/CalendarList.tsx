/*
 * Draws a fixed row of weekdays above a scrolling column of months and tells the parent which day
 * was pressed and which month has come to the top. Heights are worked out from the calendar
 * instead of measured: `heightOf` both sizes each `Month` and lets `watchMonth` turn a scroll
 * offset into a month. The chosen days belong to the parent, which passes them in as
 * `markedDates`. Days travel as "YYYY-MM-DD" texts, which serve as keys, for comparing and in the
 * callback.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { memo, useMemo, useRef } from 'react';
import { Pressable, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { weekdays } from '@/shared/weekdays';

export interface DayMark {
  selected: boolean;
  selectedColor: string;
  selectedTextColor: string;
}

interface Props {
  /**
   * Keyed as `keyOf` writes days. An entry marks its day by being there, so an unmarked day has no
   * key.
   */
  markedDates: Record<string, DayMark>;
  /** How many months follow the current one. */
  monthsAhead: number;
  onDayPress: (day: { dateString: string }) => void;
  onMonthChange?: (month: { timestamp: number }) => void;
  style?: StyleProp<ViewStyle>;
}

const TITLE_HEIGHT = px(40);
const DAY_HEIGHT = px(40);

/**
 * Zero-padded with the year first, so that comparing the texts compares the dates.
 */
const keyOf = (day: Dayjs) => day.format('YYYY-MM-DD');
/**
 * Expects the first day of a month. `day()` is 0 on Sunday, so it is also the number of blanks
 * before the 1st: 31 days from a Saturday on make (6 + 31) / 7, rounded up to 6 rows, and 28 days
 * from a Sunday on make 4.
 */
const weeksOf = (month: Dayjs) => Math.ceil((month.day() + month.daysInMonth()) / 7);
const heightOf = (month: Dayjs) => TITLE_HEIGHT + weeksOf(month) * DAY_HEIGHT;

/**
 * `Month` is memoized, so it skips a redraw only while `markedDates` and `onDayPress` stay the
 * same objects.
 */
interface MonthProps extends Pick<Props, 'markedDates' | 'onDayPress'> {
  month: Dayjs;
  today: string;
}

/** One month, under its name. */
export const Month = memo(function Month({ month, today, markedDates, onDayPress }: MonthProps) {
  const days = Array.from({ length: month.daysInMonth() }, (_, index) => keyOf(month.date(index + 1)));
  return (
    <View style={{ height: heightOf(month) }}>
      <Text role="heading" style={styles.title}>
        {month.format('YYYY年M月')}
      </Text>
      <View style={styles.days}>
        {Array.from({ length: month.day() }, (_, index) => (
          <View key={index} style={styles.day} />
        ))}
        {days.map((day, index) => {
          const mark = markedDates[day];
          // Today itself isn't past and can still be pressed.
          const isPast = day < today;
          return (
            <Pressable
              key={day}
              role="button"
              aria-label={month.date(index + 1).format('M月D日')}
              aria-pressed={!!mark}
              disabled={isPast}
              style={styles.day}
              onPress={() => onDayPress({ dateString: day })}
            >
              <View style={[styles.circle, mark && { backgroundColor: mark.selectedColor }]}>
                <Text
                  style={[
                    styles.number,
                    isPast && styles.past,
                    day === today && styles.today,
                    mark && { color: mark.selectedTextColor },
                  ]}
                >
                  {index + 1}
                </Text>
              </View>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
});

export const WeekdayRow = () => (
  <View style={styles.week}>
    {weekdays.map((weekday) => (
      <Text key={weekday} style={styles.weekday}>
        {weekday}
      </Text>
    ))}
  </View>
);

/** Months one below the other, from the current one on. Days that have gone can't be chosen. */
export function CalendarList({ markedDates, monthsAhead, onDayPress, onMonthChange, style }: Props) {
  // Read anew at each render, but as a text it stays equal all day, so `months` keeps its objects
  // and the memoized months needn't be drawn again. The first render after midnight moves the list
  // on.
  const today = keyOf(dayjs());
  const months = useMemo(() => {
    const first = dayjs(today).startOf('month');
    return Array.from({ length: monthsAhead + 1 }, (_, index) => first.add(index, 'month'));
  }, [today, monthsAhead]);

  // A ref, since scrolling needn't redraw anything. It begins at 0, so the month shown first isn't
  // reported.
  const shownMonth = useRef(0);
  const watchMonth = (y: number) => {
    let bottom = 0;
    // Adds up heights until the offset lies above a month's lower edge. If the first month is 240
    // high, 239 still gives index 0 and 240 gives 1. An offset below zero, from pulling past the
    // top, gives 0 as well.
    const index = months.findIndex((month) => {
      bottom += heightOf(month);
      return y < bottom;
    });
    // Beyond the last month the index is -1 and there is no month, so nothing is reported.
    const month = months[index];
    if (!month || index === shownMonth.current) return;
    shownMonth.current = index;
    // The month's first moment in local time, in ms.
    onMonthChange?.({ timestamp: month.valueOf() });
  };

  return (
    <View style={style}>
      <WeekdayRow />
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => watchMonth(nativeEvent.contentOffset.y)}
      >
        {months.map((month) => (
          <Month
            key={keyOf(month)}
            month={month}
            today={today}
            markedDates={markedDates}
            onDayPress={onDayPress}
          />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * `title` and `day` must keep the heights that `heightOf` counts with; vertical margins or padding
 * in a month would make it overflow its box. `week` and `days` share their side padding so that
 * the columns line up.
 */
const styles = StyleSheet.create({
  week: { height: px(30), paddingHorizontal: px(10), flexDirection: 'row', alignItems: 'center' },
  weekday: { ...textStyles.note, flex: 1, textAlign: 'center' },
  title: { ...textStyles.heading, height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, textAlign: 'center' },
  days: { paddingHorizontal: px(10), flexDirection: 'row', flexWrap: 'wrap' },
  day: { width: `${100 / 7}%`, height: DAY_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: px(32),
    height: px(32),
    borderRadius: px(16),
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: textStyles.heading,
  past: { fontWeight: '400', color: colors.textMuted },
  today: { color: colors.brand },
});
