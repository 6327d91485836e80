import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';

/** Takes what a page has opened above itself away, once that page goes or another one shows. */
export function useHideWithPage(hide: () => void) {
  // What runs beside the pages belongs to none.
  const page = use(NavigationContext);
  useEffect(() => {
    const stopWatching = page?.addListener('blur', hide);
    return () => {
      stopWatching?.();
      hide();
    };
  }, [page, hide]);
}
