/*
 * Shows one month in a sheet, lets days be marked in it, and hands them to the parent's confirm.
 * The marks, the sheet's ref, the locks on the arrows and the closing come from useCalendarModal;
 * the component itself keeps just the month on show and tells the hook of each turn. A parent
 * opens and closes the sheet through the ref handle, not through a prop.
 */
import dayjs from 'dayjs';
import { type Ref, useImperativeHandle, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { Month, WeekdayRow } from '@/components/form/CalendarList';
import { MarkedDays } from '@/components/form/MarkedDays';
import { useCalendarModal } from '@/components/form/useCalendarModal';
import { ModalSheet } from '@/components/overlays/ModalSheet';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

export interface CalendarDateModalHandle {
  open(): void;
  close(): void;
}

interface Props {
  ref?: Ref<CalendarDateModalHandle>;
  /** Hears of the days, "YYYY-MM-DD" each, in the order in which they were marked. */
  confirm: (days: string[]) => void;
}

const HEIGHT = px(465);
/**
 * A function, not a constant, so that each render asks the clock again and an app left open past
 * midnight moves on to the new day.
 */
const today = () => dayjs().format('YYYY-MM-DD');

interface ArrowProps {
  side: 'previous' | 'next';
  isDisabled: boolean;
  onPress: () => void;
}

const Arrow = ({ side, isDisabled, onPress }: ArrowProps) => (
  <Pressable
    role="button"
    aria-label={side === 'previous' ? '上个月' : '下个月'}
    disabled={isDisabled}
    hitSlop={10}
    style={[styles.arrow, side === 'previous' ? { left: px(15) } : { right: px(15) }]}
    onPress={onPress}
  >
    <Icon name={`$icon_calendar_${side}_${isDisabled ? 'normal' : 'primary'}`} size={20} />
  </Pressable>
);

/** Lets the user mark any days from today on. */
export function CalendarDateModal({ ref, confirm }: Props) {
  const { bottom } = useSafeAreaInsets();
  const calendar = useCalendarModal();
  const { markedDates, modalizeRef, onDayPress, handleDeleteDays } = calendar;
  // Kept at the first of the month because adding a month to a late day gets clamped: 31 January
  // plus one month is the last day of February.
  const [month, setMonth] = useState(() => dayjs().startOf('month'));
  // A key without a hyphen is no date, so it is neither listed nor counted for the confirm button.
  // Keys like "2099-01-05" are not array indexes, so they come out in the order in which they were
  // added.
  const days = Object.keys(markedDates).filter((day) => day.includes('-'));

  // Without a dependency list the handle is rebuilt on each render. Both methods look up the sheet
  // when called and do nothing while it is not mounted.
  useImperativeHandle(ref, () => ({
    open: () => modalizeRef.current?.open(),
    close: () => modalizeRef.current?.close(),
  }));
  // Works out the new month once, so that the month drawn and the one reported to the hook agree.
  // The hook gets it in milliseconds: turn(-1) in March reports the start of 1 February.
  const turn = (months: number) => {
    const next = month.add(months, 'month');
    setMonth(next);
    calendar.onMonthChange({ timestamp: next.valueOf() });
  };

  return (
    <ModalSheet
      ref={modalizeRef}
      title="选择日期"
      header={<View />}
      height={HEIGHT + bottom}
      onClosed={calendar.resetDisableArrow}
    >
      <WeekdayRow />
      <ScrollView bounces={false} style={styles.month}>
        <View>
          <Month month={month} today={today()} markedDates={markedDates} onDayPress={onDayPress} />
          <Arrow side="previous" isDisabled={calendar.disableArrowLeft} onPress={() => turn(-1)} />
          <Arrow side="next" isDisabled={calendar.disableArrowRight} onPress={() => turn(1)} />
        </View>
      </ScrollView>
      <MarkedDays label="已选日期：" days={days} onRemove={handleDeleteDays} />
      <View style={[styles.buttons, { paddingBottom: bottom }]}>
        <Button
          title="取消"
          look="quiet"
          containerStyle={styles.cancel}
          onPress={calendar.handleCloseModalize}
        />
        <Button
          title="确定"
          disabled={days.length === 0}
          look={days.length === 0 ? 'quiet' : 'full'}
          containerStyle={styles.confirm}
          onPress={() => calendar.handleRefundTickets({ confirm })}
        />
      </View>
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  month: { flex: 1 },
  arrow: { position: 'absolute', top: px(10) },
  buttons: {
    paddingTop: px(8),
    marginBottom: px(15),
    flexDirection: 'row',
    justifyContent: 'center',
    gap: px(11),
  },
  cancel: { width: px(122) },
  confirm: { width: px(202) },
});
