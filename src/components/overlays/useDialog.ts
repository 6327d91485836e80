import { useMemo } from 'react';
import { Dialog, type DialogOptions } from '@/components/overlays/Dialog';

/** Shows one dialog at a time; whoever shows it hides it, also after its confirm button. */
export function useDialog() {
  return useMemo(() => {
    let key: number | undefined;
    return {
      dialogShow: (options: DialogOptions) => {
        key = Dialog.DialogShow(options);
      },
      dialogHide: () => Dialog.DialogHide(key),
    };
  }, []);
}
