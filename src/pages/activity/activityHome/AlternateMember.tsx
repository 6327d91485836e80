import { useRefreshService } from '@/components/list/useRefreshService';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { PeopleList } from './PeopleList';

/** The number stands there until there is a newer one. */
export type Params = { activityId: number; activityWaitingUserNum?: number };

/** Who waits for a place in an activity. */
export default function AlternateMember({ route }: PageProps<Params>) {
  const { activityId } = route.params;
  const standing = useRecord(() => apiCatalogue.getActivityCurrentUserInfo({ activityId }));
  const { activityWaitingUserNum } = standing.data ?? route.params;
  const { listProps } = useRefreshService({
    service: apiCatalogue.getActivityWaitingUserList,
    optionsFn: (last) => ({ activityId, lastUserId: last?.userId ?? 0, size: 15 }),
    rowKey: ({ userId }) => userId,
  });
  return (
    <PeopleList title={`候补成员  ${activityWaitingUserNum || ''}`} emptyText="无候补人员" list={listProps} />
  );
}
