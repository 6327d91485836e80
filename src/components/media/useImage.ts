import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';

export type ImageSource = { uri?: string } | number;

/** How far a picture has loaded, told by the events of its view. */
export function useImage(source: ImageSource | undefined, onSuccess?: () => void) {
  const [loading, setLoading] = useState(false);
  const [imageSize, setImageSize] = useState({ width: 0, height: 0 });

  // The app's own pictures are there at once.
  const handleStart = useMemoizedFn(() => {
    if (typeof source === 'object' && source.uri) setLoading(true);
  });
  const handleSuccess = useMemoizedFn((event: { source: { width: number; height: number } }) => {
    setImageSize({ width: event.source.width, height: event.source.height });
    setLoading(false);
    onSuccess?.();
  });
  const handleError = useMemoizedFn(() => setLoading(false));

  return { loading, imageSize, handleStart, handleSuccess, handleError };
}
