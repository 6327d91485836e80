import { useMemo } from 'react';
import { Dialog, type DialogOptions } from '@/components/overlays/Dialog';
import { useHideWithPage } from '@/components/overlays/useHideWithPage';

/** Shows one dialog at a time; whoever shows it hides it, also after its confirm button. It goes with its page. */
export function useDialog() {
  const dialog = useMemo(() => {
    let key: number | undefined;
    return {
      dialogShow: (options: DialogOptions) => {
        key = Dialog.DialogShow(options);
      },
      // Whoever has shown none doesn't load the dialog on the way to another page.
      dialogHide: () => key !== undefined && Dialog.DialogHide(key),
    };
  }, []);
  useHideWithPage(dialog.dialogHide);
  return dialog;
}
