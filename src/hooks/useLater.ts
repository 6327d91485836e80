import { useEffect, useState } from 'react';

const DELAY_MS = 1000;

/** False until the page has had the time to be drawn: for parts that nobody sees at first. */
export function useLater() {
  const [isLater, setIsLater] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLater(true), DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return isLater;
}
