import { useEffect, useState } from 'react';

const DELAY_MS = 1000;

/** False until the page has had the time to be drawn: for parts that nobody sees at first. */
export function useLater(delay = DELAY_MS) {
  const [isLater, setIsLater] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLater(true), delay);
    return () => clearTimeout(timer);
  }, [delay]);
  return isLater;
}
