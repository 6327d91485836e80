import { useCallback, useEffect, useState } from 'react';
import { apiCatalogue, isOk } from '@/services/api';
import type { ActivityTypeItem, InsuranceGroup, RefundCondition } from '@/services/api/types';

/** What an activity's type, refund policy and insurance are chosen from. A list that can't be loaded stays empty. */
export function useReferenceLists() {
  const [activityTypeList, setActivityTypeList] = useState<ActivityTypeItem[]>([]);
  const [refundConditionTypeList, setRefundConditionTypeList] = useState<RefundCondition[]>([]);
  const [insuranceData, setInsuranceData] = useState<InsuranceGroup[]>([]);

  const loadLists = useCallback(() => {
    void apiCatalogue.getActivityTypeVOList({}).then((reply) => {
      if (isOk(reply)) setActivityTypeList(reply.data);
    });
    void apiCatalogue.getRefundConditionList({}).then((reply) => {
      if (isOk(reply)) setRefundConditionTypeList(reply.data);
    });
    void apiCatalogue.getAllInsurance({}).then((reply) => {
      if (isOk(reply)) setInsuranceData(reply.data);
    });
  }, []);
  useEffect(loadLists, [loadLists]);

  return { activityTypeList, refundConditionTypeList, insuranceData, loadLists };
}
