import { useCallback, useEffect, useRef, useState } from 'react';

const SECONDS = 60;

/** The wait before an SMS code can be sent again; it starts with the page. */
export function useCountdown() {
  const [time, setTime] = useState(SECONDS);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);

  const start = useCallback(() => {
    clearInterval(timer.current);
    setTime(SECONDS);
    timer.current = setInterval(() => setTime((left) => Math.max(0, left - 1)), 1000);
  }, []);

  useEffect(() => {
    start();
    return () => clearInterval(timer.current);
  }, [start]);
  useEffect(() => {
    if (time === 0) clearInterval(timer.current);
  }, [time]);

  return { time, start };
}
