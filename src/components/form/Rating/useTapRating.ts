import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';

interface Options {
  rating?: number;
  onFinishRating?: (level: number) => void;
}

/** The level that was tapped last, until the caller passes another one. */
export function useTapRating({ rating = 3, onFinishRating }: Options) {
  const [{ position, given }, setState] = useState({ position: rating, given: rating });
  if (given !== rating) setState({ position: rating, given: rating });
  const handleSelect = useMemoizedFn((level: number) => {
    setState({ position: level, given: rating });
    onFinishRating?.(level);
  });
  return { position: given === rating ? position : rating, handleSelect };
}
