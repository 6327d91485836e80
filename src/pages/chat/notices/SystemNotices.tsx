/*
 * Lists system notices, each as a card with its plain text, on a page with its own header. The
 * same page serves a user and a community's staff; communityId alone makes the difference, and it
 * reaches the server with each page request.
 */
import { Text } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { useLayoutService } from '@/components/posts/useLayoutService';
import { apiCatalogue } from '@/services/api';
import { SysNotifyType } from '@/shared/api/types';
import { NoticeCard, noticeText } from './NoticeCard';
import { useNotices } from './useNotices';

/** What the platform tells the user, or with `communityId` that community's staff. */
export function SystemNotices({ communityId }: { communityId?: number }) {
  const { getSystemNoticeHeigth } = useLayoutService();
  const { listProps } = useNotices({
    load: apiCatalogue.getQuerySysNotify,
    estimate: getSystemNoticeHeigth,
    // The flag isB tests for undefined and not for a falsy value: no communityId gives false, 12
    // gives true, and 0 would give true as well.
    optionsFn: () => ({ size: 10, type: SysNotifyType.SYSTEM, communityId, isB: communityId !== undefined }),
    // The message id tells rows apart, so it has to be unique within the list.
    rowKey: ({ messageId }) => messageId,
  });

  return (
    <Container>
      <Header title="系统通知" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={300}
        forceNonDeterministicRendering
        scrollViewProps={{ bounces: false }}
        renderItem={({ item }) => (
          <NoticeCard notice={item}>
            <Text style={noticeText}>{item.messageContent}</Text>
          </NoticeCard>
        )}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无最新通知" />}
      />
    </Container>
  );
}
