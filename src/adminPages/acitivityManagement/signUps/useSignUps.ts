import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { ViewTypes } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { ListType, RegistrationListInfo, RequestOf } from '@/shared/api/types';
import { useManagedActivity } from '../management';
import { useSearch } from './signUps';

/** An organiser goes through thousands of people: with fewer at a time, each swipe would wait for several requests. */
const PAGE_SIZE = 50;
/** By it the list knows a row that it has drawn already. */
const { ITEM } = ViewTypes;

/** One of an activity's two lists of people, as far as the search finds them; of the waiting, those for one kind of ticket. */
export function useSignUps(type: ListType, ticketId?: number) {
  const { activityId } = useManagedActivity().activityInfo;
  const { communityId } = useCurrentCommunity();
  const { searchKey } = useSearch();
  const [unite, setUnite] = useState<RegistrationListInfo['uniteRegistrationData']>();

  const people = useRefreshService({
    service: async (request: NonNullable<RequestOf<'getRegistrationList'>>) => {
      const reply = await apiCatalogue.getRegistrationList(request);
      if (isOk(reply)) setUnite(reply.data.uniteRegistrationData);
      return (
        reply && { ...reply, data: reply.data?.registrationData.map((person) => ({ ...person, type: ITEM })) }
      );
    },
    optionsFn: () => ({ activityId, communityId, type, searchKey, ticketId, size: PAGE_SIZE }),
    rowKey: ({ userId }) => userId,
    restartOn: `${ticketId} ${searchKey}`,
    isQuiet: true,
  });
  const renew = useMemoizedFn((load: () => Promise<unknown>) => {
    eventBus.emit('RefreshActivityUserTicketCount', type);
    void load();
  });
  useAppEvent('RefreshActivityUserTicketCount', (changed) => {
    if (changed !== type) void people.renew();
  });
  const onRetry = useMemoizedFn(() => renew(() => people.onUpdate(false)));
  return {
    ...people,
    listProps: { ...people.listProps, onRetry },
    unite,
    onRefresh: useMemoizedFn(() => renew(people.onRefresh)),
    onKickUser: useMemoizedFn(() => renew(people.renew)),
  };
}
