/*
 * Lists the notices that one activity or one community has sent, under a header that describes
 * that subject. Pages come in through `useNotices`, and the loader also takes the first notice of
 * a reply into state, from which the header is drawn. A decision on a row goes to the server, is
 * written into the row when it succeeds, and is followed by a refresh of the list.
 */
import { useAtomValue } from 'jotai';
import { useMemo, useState } from 'react';
import { RecyclerFlatList, ViewTypes } from '@/components/list/RecyclerFlatList';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { useLayoutService } from '@/components/posts/useLayoutService';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { ApplyStatus, type SysNotify, SysNotifyType } from '@/shared/api/types';
import { RoomNotice } from './notices/RoomNotice';
import { RoomSubject } from './notices/RoomSubject';
import { useNotices } from './notices/useNotices';

/** An activity or a community, by `messageType`. */
export type Params = { roomId: number; messageType: string };

/** All that one activity or one community has told the user. */
export default function CommunityAndActivity({ route }: PageProps<Params>) {
  const { roomId, messageType } = route.params;
  // Any value other than 'COMMUNITY' is handled as an activity.
  const isCommunity = messageType === 'COMMUNITY';
  const userId = useAtomValue(globalAtoms.UserId);
  const [subject, setSubject] = useState<Partial<SysNotify>>({});
  const { getSystemNoticeHeigth } = useLayoutService();
  const { request } = useRequest();
  const { data, listProps, setData, onRefresh } = useNotices({
    load: async (query: Parameters<typeof apiCatalogue.getQuerySysNotify>[0]) => {
      const reply = await apiCatalogue.getQuerySysNotify(query);
      const [first] = reply?.data ?? [];
      // An empty or missing reply leaves the earlier subject in place, so the header doesn't go
      // blank.
      if (first) setSubject(first);
      return reply;
    },
    estimate: getSystemNoticeHeigth,
    // `roomId` fills just one of the two id fields, and `type` is chosen by the same test, so the
    // id and the type agree.
    optionsFn: () => ({
      communityId: isCommunity ? roomId : ('' as const),
      activityId: isCommunity ? ('' as const) : roomId,
      size: 10,
      type: isCommunity ? SysNotifyType.COMMUNITY : SysNotifyType.ACTIVITY,
      userId,
      delFlag: false,
      isB: false,
    }),
    rowKey: ({ messageId }) => messageId,
  });

  const decide = async ({ messageId, questionAnswerId = 0 }: SysNotify, isAgreed: boolean) => {
    // The notice's `questionAnswerId` travels as `ticketId`, with 0 for a notice that has none.
    const body = { activityId: roomId, handleAction: isAgreed, ticketId: questionAnswerId };
    const done = await request(() => apiCatalogue.handleActivityFreeUserApply(body));
    if (done) {
      const messageStatus = isAgreed ? ApplyStatus.AGREED : ApplyStatus.REFUSED;
      setData((rows) => rows.map((row) => (row.messageId === messageId ? { ...row, messageStatus } : row)));
    }
    // Runs after an unsuccessful request too, so the list is asked for anew either way.
    await onRefresh();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list draws its header anew for another array only.
  const rows = useMemo(() => [{ type: ViewTypes.HEADER }, ...data], [data, subject]);
  return (
    <Container>
      <Header title={isCommunity ? '圈子通知' : '活动通知'} />
      <RecyclerFlatList
        {...listProps}
        data={rows as typeof data}
        headerHeight={isCommunity ? px(108) : px(143)}
        itemHeight={200}
        forceNonDeterministicRendering
        scrollViewProps={{ bounces: false }}
        renderHeader={() => <RoomSubject subject={subject} isCommunity={isCommunity} />}
        renderItem={({ item }) => <RoomNotice notice={item} onDecide={decide} />}
      />
    </Container>
  );
}
