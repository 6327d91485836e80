import { CommonActions } from '@react-navigation/native';
import type { Navigation } from '@/navigation/types';
import type { ActivityManagementParams, ActivityParamModel } from '@/shared/api/types';

/** Leads to the page from which a published activity is run. The way back from it goes to the tabs, not to a form. */
export function openManagement(
  { dispatch }: Pick<Navigation, 'dispatch'>,
  activityId: number,
  { activityPaymentType, multiStatus }: ActivityParamModel,
) {
  const params: ActivityManagementParams = {
    activityInfo: { activityId, activityCategory: activityPaymentType, multiStatus, isSponsor: true },
  };
  dispatch(
    CommonActions.reset({
      index: 1,
      routes: [{ name: 'MainTab' }, { name: 'ActivityManagement', params }],
    }),
  );
}
