import { useEffect, useMemo } from 'react';
import { Loading } from '@/components/overlays/Loading';

/** The full-screen loading overlay; each caller hides the one that it showed. */
export function useLoading() {
  return useMemo(() => {
    let key: number | undefined;
    return {
      loadingShow: (text?: string) => {
        key = Loading.loadingShow(text);
      },
      loadingHide: () => Loading.loadingHide(key),
    };
  }, []);
}

/** The overlay for as long as something is under way. */
export function useLoadingWhile(isLoading: boolean) {
  const { loadingShow, loadingHide } = useLoading();
  useEffect(() => {
    if (!isLoading) return;
    loadingShow();
    return loadingHide;
  }, [isLoading, loadingShow, loadingHide]);
}
