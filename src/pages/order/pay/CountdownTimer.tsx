/*
 * Counts down to a time and shows what is left as two-digit numbers joined by colons. A timer
 * reads the server's time each second, the difference is split into days, hours, minutes and
 * seconds, and an effect calls finish once nothing is left.
 */
import { useLatest } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { serverNow } from '@/services/serverClock';

const [SECOND, MINUTE, HOUR, DAY] = [1000, 60_000, 3_600_000, 86_400_000];

/**
 * Each part is taken from the remainder of the larger unit: 90,061,000 ms gives 1 day, 1 hour, 1
 * minute and 1 second. Rounding goes down below zero too, so -500 ms gives -1 for all four, which
 * twoDigits shows as 00.
 */
const partsOf = (ms: number) =>
  [ms / DAY, (ms % DAY) / HOUR, (ms % HOUR) / MINUTE, (ms % MINUTE) / SECOND].map(Math.floor) as [
    days: number,
    hours: number,
    minutes: number,
    seconds: number,
  ];

/** What is left until a time, read from the clock each second: timers stand still while the app is in the background. */
function useTimeLeft(targetDate: number) {
  const [now, setNow] = useState(serverNow);
  useEffect(() => {
    const timer = setInterval(() => setNow(serverNow()), SECOND);
    return () => clearInterval(timer);
  }, []);
  return partsOf(targetDate - now);
}

const twoDigits = (value: number) => String(Math.max(0, value)).padStart(2, '0');

interface CounterProps {
  showDays?: boolean;
  showHours?: boolean;
  style?: StyleProp<TextStyle>;
}

export const ShowCounter = ({
  days,
  hours,
  minutes,
  seconds,
  showDays,
  showHours,
  style,
}: CounterProps & { days: number; hours: number; minutes: number; seconds: number }) => (
  <Text style={style}>
    {[...(showDays ? [days] : []), ...(showHours ? [hours] : []), minutes, seconds].map(twoDigits).join(':')}
  </Text>
);

/** Counts down to a time, and tells once that it has come. */
export function CountdownTimer({
  targetDate,
  finish,
  ...look
}: CounterProps & { targetDate: number; finish: () => void }) {
  const [days, hours, minutes, seconds] = useTimeLeft(targetDate);
  // The parts are never of mixed sign, so their sum is 0 only if all are. With 999 ms left they
  // already are, and the countdown ends.
  const isOver = days + hours + minutes + seconds <= 0;
  const latestFinish = useLatest(finish);
  const hasFinished = useRef(false);
  useEffect(() => {
    // The flag outlives a change of targetDate: a later date counts down anew, but finish is not
    // called again.
    if (!isOver || hasFinished.current) return;
    hasFinished.current = true;
    latestFinish.current();
  }, [isOver, latestFinish]);
  return <ShowCounter {...{ days, hours, minutes, seconds }} {...look} />;
}
