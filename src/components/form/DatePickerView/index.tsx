/*
 * Lets a birthday be chosen on three linked wheels and reports it with its star sign.
 * `momentWheels` supplies the possible days, `useLinkedWheels` holds the names at which the wheels
 * stand, and `fromWheels` and `dayText` make the date from them. The sign is derived from that
 * date, and an effect passes both to `onChange`. The choice lives in here, so the parent hears of
 * it but can't set it.
 */
import { Fragment, memo, useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dayText } from '@/components/form/DateTimePicker/days';
import { fromWheels, momentWheels, toWheels } from '@/components/form/DateTimePicker/momentWheels';
import { ScrollPicker } from '@/components/form/ScrollPicker';
import { useLinkedWheels } from '@/components/form/WheelPicker/useLinkedWheels';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { validate } from '@/shared/validate';

interface DatePickerViewProps {
  /** Names the star sign and the sex under the wheels. */
  constellation?: boolean;
  /**
   * `male` or `female`; another text leaves its place in the sentence empty.
   */
  sex?: string;
  /** Called when the picker first shows and after every change. The star sign comes without "座". */
  onChange: (picked: { date: string; constellation: string }) => void;
}

/**
 * 20 May 1993, as the names 1993年, 5月 and 20日.
 */
const START = toWheels(new Date(1993, 4, 20).getTime(), 'date');
const YEARS = 100;
const units = ['年', '月', '日'];
/** "5月" as "05". */
const digits = (name: string) => String(Number.parseInt(name, 10)).padStart(2, '0');
/**
 * In the order of `units`; both are read by the wheel's level.
 */
const widths = [px(92), px(62), px(62)];
const sexes: Record<string, string> = { male: '男', female: '女' };

/** A birthday on three wheels. */
export const DatePickerView = memo(function DatePickerView({
  constellation,
  sex = '',
  onChange,
}: DatePickerViewProps) {
  const today = Date.now();
  // This year counts as one of the hundred: in 2026 the first is 2026 - 100 + 1 = 1927.
  const earliest = new Date(new Date(today).getFullYear() - YEARS + 1, 0, 1).getTime();
  // Built at each render, which is cheap because the months and days below an entry are worked out
  // only when asked for. In `date` mode the last argument has no effect.
  const days = momentWheels(earliest, today, 'date', today);
  const { wheels, names, turn, rest } = useLinkedWheels(days, START, 'nearest');
  // `today` lends only the hour and minute, which `dayText` drops again.
  const date = dayText(fromWheels(names, 'date', today));
  const [, month = 1, day = 1] = date.split('/').map(Number);
  const sign = validate.getConstellation(month, day);

  // Holds the newest callback, so a parent that passes a new function at each render doesn't set
  // off the effect.
  const latest = useRef(onChange);
  latest.current = onChange;
  useEffect(() => latest.current({ date, constellation: sign }), [date, sign]);

  // The wheels list the earliest first but are shown reversed, so rows are converted both ways.
  // With twelve months, May has index 4 and stands in row 12 - 1 - 4 = 7; row 7 leads back through
  // `at(-8)` to May.
  return (
    <View>
      <View style={styles.wheels}>
        {wheels.map(({ labels, index }, level) => (
          <Fragment key={units[level]}>
            <ScrollPicker
              name={units[level]}
              itemHeight={px(50)}
              wrapperHeight={px(150)}
              wrapperWidth={widths[level]}
              // The latest comes first.
              dataSource={labels.map(digits).reverse()}
              selectedIndex={labels.length - 1 - index}
              onValueChange={(_, row) => turn(level, labels.at(-1 - row) ?? '')}
              onRest={rest}
            />
            <Text style={styles.unit}>{units[level]}</Text>
          </Fragment>
        ))}
      </View>
      {constellation && (
        <Text style={styles.sign}>
          {sign}座的{sexes[sex]}孩子
        </Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  wheels: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  unit: { ...textStyles.body, marginHorizontal: 9 },
  sign: { marginVertical: px(60), fontSize: px(18), textAlign: 'center', color: colors.text },
});
