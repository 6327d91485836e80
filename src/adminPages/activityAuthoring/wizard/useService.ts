import { useCallback, useEffect, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import type { ActivityParamModel } from '@/shared/api/types';
import { CreateType } from '@/shared/api/types/authoring';
import { blankActivity, copyForAgain } from '../record/blank';
import { useEditedActivity } from '../record/useEditedActivity';

export interface Start {
  /** A `CreateType`. */
  createType: number;
  /** A `FeeMode`. A new activity with a deposit begins with the unconditional one. */
  activityPaymentType?: number;
  /** The published activity to copy. */
  activityId?: number;
  /** The draft to go on with. */
  draftId?: number;
}

/** The activity that the wizard makes: a new one, a draft, or a copy of a published one. */
export function useService({ createType, activityPaymentType, activityId = 0, draftId = 0 }: Start) {
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const record = useEditedActivity();
  const { begin } = record;
  const [hasFailed, setHasFailed] = useState(false);

  const load = useCallback(async () => {
    if (createType === CreateType.CREATE) return begin(blankActivity(communityId, activityPaymentType));
    setHasFailed(false);
    const isDraft = createType === CreateType.DRAFT;
    const reply = isDraft
      ? await apiCatalogue.getDraft({ draftId })
      : await apiCatalogue.getActivityParamModel({ activityId, communityId, isCreateAgain: true });
    if (!isOk(reply)) {
      // A colleague may have published or removed the draft.
      if (reply?.msg) toast(reply.msg);
      return setHasFailed(true);
    }
    begin(isDraft ? reply.data : copyForAgain(reply.data));
  }, [begin, createType, communityId, activityPaymentType, activityId, draftId, toast]);
  useEffect(() => void load(), [load]);

  return {
    ...record,
    hasFailed,
    load,
    saveDraft: (draft: ActivityParamModel) => apiCatalogue.saveDraft(draft),
    getDraftCount: () => apiCatalogue.getDraftCount({ communityId }),
  };
}
