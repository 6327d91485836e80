import { useCallback, useEffect, useState } from 'react';
import { apiCatalogue, isOk } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

/** A list that is loaded with the page; one that didn't come stays empty until it is loaded again. */
function useList<Item>(service: (query: object) => Promise<ApiResult<Item[]> | undefined>) {
  const [items, setItems] = useState<Item[]>([]);
  const load = useCallback(async () => {
    const reply = await service({});
    if (isOk(reply)) setItems(reply.data);
    return reply;
  }, [service]);
  useEffect(() => void load(), [load]);
  return [items, load] as const;
}

/** What an activity's type, refund policy and insurance are chosen from. */
export function useReferenceLists() {
  const [activityTypeList, loadActivityTypes] = useList(apiCatalogue.getActivityTypeVOList);
  const [refundConditionTypeList, loadRefundConditions] = useList(apiCatalogue.getRefundConditionList);
  const [insuranceData, loadInsurances] = useList(apiCatalogue.getAllInsurance);
  return {
    activityTypeList,
    loadActivityTypes,
    refundConditionTypeList,
    loadRefundConditions,
    insuranceData,
    loadInsurances,
  };
}
