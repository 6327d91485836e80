import { useMemo } from 'react';
import { ActionSheet, type ActionSheetOptions } from '@/components/overlays/ActionSheet';
import { useHideWithPage } from '@/components/overlays/useHideWithPage';

/** A sheet of choices at the bottom; whoever shows it hides it, also after a row was pressed. It goes with its page. */
export function useActionSheet() {
  const sheet = useMemo(() => {
    let key = -1;
    return {
      actionSheetShow: (options: ActionSheetOptions) => {
        key = ActionSheet.actionSheetShow(options);
      },
      actionSheetHide: () => ActionSheet.actionSheetHide(key),
    };
  }, []);
  useHideWithPage(sheet.actionSheetHide);
  return sheet;
}
