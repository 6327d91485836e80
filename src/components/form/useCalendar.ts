import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import { getLast7Days } from '@/services/chat/chatTime';

interface Sheet {
  open(): void;
  close(): void;
}

/** The coming week, day by day, and the sheet from which other days can be picked. */
export function useCalendar() {
  const [dates] = useState(getLast7Days);
  const [currentIndex, setCurrentIndex] = useState(0);
  const dateModal = useRef<Sheet>(null);
  const handleSetIndex = useMemoizedFn((_day: unknown, index: number) => setCurrentIndex(index));
  return { dates, currentIndex, dateModal, handleSetIndex };
}
