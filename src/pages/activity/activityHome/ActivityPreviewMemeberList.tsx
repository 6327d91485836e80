import { useRefreshService } from '@/components/list/useRefreshService';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { PeopleList } from './PeopleList';

export type Params = { activityId: number };

/** Who has looked at an activity. */
export default function ActivityPreviewMemeberList({ route }: PageProps<Params>) {
  const { listProps } = useRefreshService({
    service: async (request) => {
      const reply = await apiCatalogue.getBrowserByActivityIdAndUserId(request);
      return reply && { ...reply, data: reply.data?.userInfo };
    },
    optionsFn: () => ({ activityId: route.params.activityId, size: 15 }),
    rowKey: ({ userId }) => userId,
  });
  return <PeopleList title="浏览成员" emptyText="" list={listProps} />;
}
