import { startTransition, useCallback, useRef, useState } from 'react';
import type { ActivityParamModel } from '@/services/api/types';
import { validate } from '@/services/validate';

export type Change =
  Partial<ActivityParamModel> | ((record: ActivityParamModel) => Partial<ActivityParamModel>);

/** The activity that a form is about. It changes at once, and the form is drawn anew behind the typing. */
export function useRecord() {
  const latest = useRef<ActivityParamModel>(undefined);
  const [activityInfo, draw] = useState<ActivityParamModel>();
  const [oldActivityInfo, setOldActivityInfo] = useState<ActivityParamModel>();

  const begin = useCallback((record: ActivityParamModel) => {
    latest.current = record;
    setOldActivityInfo(record);
    draw(record);
  }, []);

  /** Gives the record other fields. What depends on the present ones is handed in as a function of it. */
  const upDateActivityInfo = useCallback((change: Change) => {
    const known = latest.current;
    if (!known) return;
    const next = { ...known, ...(typeof change === 'function' ? change(known) : change) };
    latest.current = next;
    startTransition(() => draw(next));
  }, []);

  return {
    activityInfo,
    /** As it was when the form began. */
    oldActivityInfo,
    begin,
    upDateActivityInfo,
    /** With all that was typed, drawn or not. */
    getLatest: useCallback(() => latest.current, []),
    hasChanges: () =>
      !!latest.current && !!oldActivityInfo && !validate.contrast(latest.current, oldActivityInfo),
  };
}
