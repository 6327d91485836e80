/*
 * Shows one month as a heading and six rows of seven day numbers, with two buttons that move the
 * month in state back or forth. Each render hands that month to `monthGrid`, whose rows also hold
 * days of the neighbouring months, drawn like the others. The choice of month stays in here: no
 * callback tells the parent of it.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { Button, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { monthGrid } from './monthGrid';

interface Props {
  year?: number;
  /** From 1 to 12. */
  mouth?: number;
}

/**
 * Has to begin with Monday, as the rows of `monthGrid` do, or the names stand over the wrong days.
 */
const WEEKDAYS = ['一', '二', '三', '四', '五', '六', '日'];
const today = dayjs();

/** A month to leaf through. */
export function Calendar({ year = today.year(), mouth = today.month() + 1 }: Props) {
  // The props count at mounting only; later the buttons alone move the month. `Date` counts months
  // from 0, so a `mouth` of 3 becomes index 2, March.
  const [month, setMonth] = useState(() => dayjs(new Date(year, mouth - 1, 1)));
  return (
    <View>
      <Button title="上个月" onPress={() => setMonth(month.subtract(1, 'month'))} />
      <Button title="下个月" onPress={() => setMonth(month.add(1, 'month'))} />
      <Text style={styles.title}>{month.format('YYYYMM')}</Text>
      <View style={styles.week}>
        {WEEKDAYS.map((name) => (
          <Text key={name} style={styles.weekday}>
            {name}
          </Text>
        ))}
      </View>
      {monthGrid(month.year(), month.month() + 1).map((days, week) => (
        <View key={week} style={styles.week}>
          {days.map((day, index) => (
            <View key={index} style={styles.day}>
              <Text style={styles.dayNumber}>{day}</Text>
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: px(24), color: 'red', textAlign: 'center' },
  week: { flexDirection: 'row', backgroundColor: colors.ground },
  weekday: { flex: 1, lineHeight: px(46), fontSize: px(16), color: '#858585', textAlign: 'center' },
  day: { flex: 1, aspectRatio: 1, alignItems: 'center', justifyContent: 'center' },
  dayNumber: { color: 'red' },
});
