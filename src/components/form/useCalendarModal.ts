/*
 * Keeps the state of a calendar sheet: the marked days and whether each month arrow is disabled. A
 * day is marked by being a key of `markedDates`, so a press adds or removes the key. Confirming
 * hands the keys to the owner, then closes the sheet and clears the marks.
 */
import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import type { DayMark } from '@/components/form/CalendarList';
import { colors } from '@/fe-design/colors';

/**
 * 360 days, or 31,104,000,000 ms.
 */
const MOST_AHEAD_MS = 360 * 24 * 3_600_000;

const mark: DayMark = {
  selected: true,
  selectedColor: 'rgba(255, 141, 26, 0.1)',
  selectedTextColor: colors.brand,
};

/** Days marked in a calendar, in the order in which they were marked. */
export function useCalendarModal() {
  const [markedDates, setMarkedDates] = useState<Record<string, DayMark>>({});
  const [disableArrowLeft, setDisableArrowLeft] = useState(true);
  const [disableArrowRight, setDisableArrowRight] = useState(false);
  const modalizeRef = useRef<{ open(): void; close(): void }>(null);

  // Builds a new object without the key, so that React sees a change. A day marked again
  // afterwards goes to the end of the order.
  const handleDeleteDays = useMemoizedFn((key: string) =>
    setMarkedDates(({ [key]: _, ...others }) => others),
  );
  const onDayPress = useMemoizedFn(({ dateString }: { dateString: string }) => {
    if (dateString in markedDates) handleDeleteDays(dateString);
    else setMarkedDates({ ...markedDates, [dateString]: mark });
  });
  const resetMarkedDates = useMemoizedFn(() => setMarkedDates({}));
  const onMonthChange = useMemoizedFn(({ timestamp }: { timestamp: number }) => {
    // A month whose timestamp isn't after the present moment disables the way back.
    setDisableArrowLeft(timestamp <= Date.now());
    setDisableArrowRight(timestamp > Date.now() + MOST_AHEAD_MS);
  });
  const resetDisableArrow = useMemoizedFn(() => {
    setDisableArrowLeft(false);
    setDisableArrowRight(false);
  });
  const handleCloseModalize = useMemoizedFn(() => {
    modalizeRef.current?.close();
    resetMarkedDates();
  });
  const handleRefundTickets = useMemoizedFn((owner?: { confirm?: (days: string[]) => void }) => {
    // With nothing marked, `confirm` gets an empty list; the sheet closes even when there is no
    // owner to tell.
    owner?.confirm?.(Object.keys(markedDates).filter(Boolean));
    handleCloseModalize();
  });

  return {
    markedDates,
    disableArrowLeft,
    disableArrowRight,
    modalizeRef,
    onDayPress,
    handleDeleteDays,
    resetMarkedDates,
    onMonthChange,
    resetDisableArrow,
    handleCloseModalize,
    handleRefundTickets,
  };
}
