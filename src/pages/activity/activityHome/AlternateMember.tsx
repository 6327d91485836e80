import { useRef } from 'react';
import { useRefreshService } from '@/components/list/useRefreshService';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import type { UserRow } from '@/services/api/types';
import { PeopleList } from './PeopleList';

export type Params = { activityId: number; activityWaitingUserNum?: number };

/** Who waits for a place in an activity. */
export default function AlternateMember({ route }: PageProps<Params>) {
  const { activityId, activityWaitingUserNum } = route.params;
  const lastUserId = useRef(0);
  const { listProps } = useRefreshService<UserRow, { size: number }>({
    service: async (request) => {
      const reply = await apiCatalogue.getActivityWaitingUserList(request);
      if (isOk(reply)) lastUserId.current = reply.data.at(-1)?.userId ?? lastUserId.current;
      return reply;
    },
    optionsFn: () => ({ activityId, lastUserId: lastUserId.current, size: 15 }),
  });
  return (
    <PeopleList title={`候补成员  ${activityWaitingUserNum || ''}`} emptyText="无候补人员" list={listProps} />
  );
}
