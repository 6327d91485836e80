import { useCallback, useState } from 'react';
import { useBackgroundState } from '@/hooks/useBackgroundState';
import { guid } from '@/services/guid';
import type { ActivityParamModel } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { merged } from './merged';

export type Change =
  Partial<ActivityParamModel> | ((record: ActivityParamModel) => Partial<ActivityParamModel>);

const named = (record: ActivityParamModel) => ({ ...record, formKey: guid() });

/** The activity that a form is about, once it is there. */
export function useEditedActivity() {
  const [activityInfo, setActivityInfo, getLatest] = useBackgroundState<ActivityParamModel | undefined>(
    undefined,
  );
  const [oldActivityInfo, setOldActivityInfo] = useState<ActivityParamModel>();

  const begin = useCallback(
    (loaded: ActivityParamModel) => {
      const record = named(loaded);
      setOldActivityInfo(record);
      setActivityInfo(() => record);
    },
    [setActivityInfo],
  );

  /** Goes on with what others have saved meanwhile, and keeps all that was changed here. */
  const rebase = (loaded: ActivityParamModel) => {
    const latest = named(loaded);
    setActivityInfo((own) => own && oldActivityInfo && merged(oldActivityInfo, own, latest));
    setOldActivityInfo(latest);
  };

  /** Gives the record other fields. What depends on the present ones is handed in as a function of it. */
  const upDateActivityInfo = useCallback(
    (change: Change) =>
      setActivityInfo(
        (known) => known && { ...known, ...(typeof change === 'function' ? change(known) : change) },
      ),
    [setActivityInfo],
  );

  return {
    activityInfo,
    /** As it was when the form began. */
    oldActivityInfo,
    begin,
    rebase,
    upDateActivityInfo,
    getLatest,
    hasChanges: () => {
      const latest = getLatest();
      return !!latest && !!oldActivityInfo && !validate.contrast(latest, oldActivityInfo);
    },
  };
}
