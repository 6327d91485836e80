import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useToast } from '@/fe-design/toast/useToast';
import { captureView } from '@/platform/capture';
import { uploadAll } from '@/services/upload';

/**
 * Photographs a poster once all the pictures that it waits for have come, or can't come, and stores the photograph.
 * `restMs` after the last one they stand on the screen. A poster that can't be photographed isn't waited for any longer.
 */
export function usePosterPicture(awaited: readonly string[], restMs: number) {
  const poster = useRef<View>(null);
  const [arrived, setArrived] = useState<readonly string[]>([]);
  const [isTaken, setIsTaken] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const [url, setUrl] = useState('');
  const { toastError } = useToast();
  const isClosed = useRef(false);
  const isComplete = awaited.every((name) => arrived.includes(name));

  const take = useMemoizedFn(async () => {
    const uri = await captureView(poster).catch(() => undefined);
    if (isClosed.current) return;
    setHasFailed(!uri);
    if (!uri) return toastError('海报生成失败');
    setIsTaken(true);
    const [stored] = await uploadAll([{ uri, type: 'png' }]);
    if (!isClosed.current) setUrl(stored ?? '');
  });

  useEffect(() => {
    if (!isComplete) return;
    const timer = setTimeout(take, restMs);
    return () => clearTimeout(timer);
  }, [isComplete, take, restMs]);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);

  const arrive = useMemoizedFn((name: string) =>
    setArrived((known) => (known.includes(name) ? known : [...known, name])),
  );
  return { poster, isTaken, hasFailed, url, take, arrive };
}
