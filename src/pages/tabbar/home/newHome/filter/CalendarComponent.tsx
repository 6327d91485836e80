/*
 * Draws the calendar panel: the scrolling calendar, the marked days with a way to remove them, and
 * the buttons to reset and confirm. The marks belong to the caller; presses here call its
 * handlers, and the result comes back through `markedDates`. The feed's filter changes on
 * confirming alone, when the marked days are joined into one `date` string and the panel is told
 * to close.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { CalendarList } from '@/components/form/CalendarList';
import { MarkedDays } from '@/components/form/MarkedDays';
import type { useCalendarModal } from '@/components/form/useCalendarModal';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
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
  // The keys count as the chosen days, whatever is stored under them, and they keep the object's
  // own order.
  const days = Object.keys(markedDates);

  const confirm = () => {
    // Two marked days a and b become "a,b". With nothing marked this is an empty string, for which
    // the filter button shows its placeholder.
    const date = days.join(',');
    onConfirmed();
    // `date` is fixed at the press, so marks changed during the wait don't get in. The updater
    // form keeps other filter fields that were set meanwhile.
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
      <MarkedDays label="可多选日期:" days={days} onRemove={handleDeleteDays} />
      <View style={styles.buttons}>
        <Button title="重置" look="quiet" containerStyle={styles.reset} onPress={resetMarkedDates} />
        <Button title="确定" containerStyle={styles.confirm} onPress={confirm} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: px(445), backgroundColor: colors.groundPage },
  calendar: { flex: 1 },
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
