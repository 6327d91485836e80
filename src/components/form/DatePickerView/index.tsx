import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ScrollPicker, type ScrollPickerHandle } from '@/components/form/ScrollPicker';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { validate } from '@/shared/validate';
import { type BirthDate, birthDateLists, withinLists } from './birthdays';

interface DatePickerViewProps {
  /** Names the star sign and the sex under the wheels. */
  constellation?: boolean;
  sex?: string;
  /** Called when the picker first shows and after every change. The star sign comes without "座". */
  onChange: (picked: { date: string; constellation: string }) => void;
}

const START: BirthDate = { year: '1993', month: '05', day: '20' };
const sexes: Record<string, string> = { male: '男', female: '女' };

/** A birthday on three wheels. */
export const DatePickerView = memo(function DatePickerView({
  constellation,
  sex = '',
  onChange,
}: DatePickerViewProps) {
  const [date, setDate] = useState(START);
  const lists = birthDateLists(date);
  const months = useRef<ScrollPickerHandle>(null);
  const days = useRef<ScrollPickerHandle>(null);
  const sign = validate.getConstellation(Number(date.month), Number(date.day));

  const latest = useRef(onChange);
  latest.current = onChange;
  useEffect(() => {
    latest.current({ date: `${date.year}/${date.month}/${date.day}`, constellation: sign });
  }, [date, sign]);

  const turn = (part: Partial<BirthDate>) => setDate((known) => withinLists({ ...known, ...part }));

  // Another year or month can shorten the lists beside it: their wheels then stand on the same date again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the lists follow from the year and the month.
  useEffect(() => {
    months.current?.refreshScroll(lists.months.indexOf(date.month));
  }, [date.year]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the lists follow from the year and the month.
  useEffect(() => {
    days.current?.refreshScroll(lists.days.indexOf(date.day));
  }, [date.year, date.month]);

  const wheel = { itemHeight: px(50), wrapperHeight: px(150) };
  return (
    <View>
      <View style={styles.wheels}>
        <ScrollPicker
          {...wheel}
          name="年"
          wrapperWidth={px(92)}
          dataSource={lists.years}
          selectedIndex={lists.years.indexOf(date.year)}
          onValueChange={(year) => turn({ year })}
        />
        <Text style={styles.unit}>年</Text>
        <ScrollPicker
          {...wheel}
          ref={months}
          name="月"
          wrapperWidth={px(62)}
          dataSource={lists.months}
          selectedIndex={lists.months.indexOf(date.month)}
          onValueChange={(month) => turn({ month })}
        />
        <Text style={styles.unit}>月</Text>
        <ScrollPicker
          {...wheel}
          ref={days}
          name="日"
          wrapperWidth={px(62)}
          dataSource={lists.days}
          selectedIndex={lists.days.indexOf(date.day)}
          onValueChange={(day) => turn({ day })}
        />
        <Text style={styles.unit}>日</Text>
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
