import { useMemo } from 'react';
import { Loading } from '@/components/overlays/Loading';

/** The full-screen loading overlay; each caller hides the one that it showed. */
export function useLoading() {
  return useMemo(() => {
    let key: number | undefined;
    return {
      loadingShow: () => {
        key = Loading.loadingShow();
      },
      loadingHide: () => Loading.loadingHide(key),
    };
  }, []);
}
