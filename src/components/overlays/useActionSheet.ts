import { useMemo } from 'react';
import { ActionSheet, type ActionSheetOptions } from '@/components/overlays/ActionSheet';

/** A sheet of choices at the bottom; whoever shows it hides it, also after a row was pressed. */
export function useActionSheet() {
  return useMemo(() => {
    let key = -1;
    return {
      actionSheetShow: (options: ActionSheetOptions) => {
        key = ActionSheet.actionSheetShow(options);
      },
      actionSheetHide: () => ActionSheet.actionSheetHide(key),
    };
  }, []);
}
