import { useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { useLayoutService } from '@/components/posts/useLayoutService';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { NoticeCard, noticeText } from './notices/NoticeCard';
import { useNotices } from './notices/useNotices';

export type Params = undefined;

const SYSTEM = 0;

/** What the platform tells the user. */
export default function SystemNotice() {
  const setUnread = useSetAtom(globalAtoms.systemNoticeAtom);
  useEffect(() => setUnread(0), [setUnread]);
  const { getSystemNoticeHeigth } = useLayoutService();
  const { listProps } = useNotices({
    load: apiCatalogue.getQuerySysNotify,
    estimate: getSystemNoticeHeigth,
    optionsFn: () => ({ size: 10, type: SYSTEM, isB: false }),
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
