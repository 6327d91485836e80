import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { MessageCell } from '@/components/cells/MessageCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList, type RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAllSeen } from '@/hooks/useAllSeen';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { PageProps } from '@/navigation/types';
import { Tap } from '@/platform/tap';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import type { NewFanNotice } from '@/shared/api/types';

export type Params = undefined;

const ROW_HEIGHT = px(66);

/** Who has begun to follow the community. */
export default function AppFollowers({ navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  useAllSeen(globalAtoms.addFollowersAtom_B);
  const list = useRef<RecyclerFlatListRef>(null);
  const { data, setData, listProps } = useRefreshService({
    service: apiCatalogue.getQueryFansList,
    optionsFn: () => ({ communityId, size: 20, lastId: -1 }),
    rowKey: ({ msgId }) => msgId,
    canGrowAtTop: () => list.current?.getCurrentScrollOffset() === 0,
  });
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { toast } = useToast();

  const remove = async (msgId: number) => {
    dialogHide();
    const isRemoved = await request(() => apiCatalogue.getDelFansNotify({ communityId, msgId }), {
      say: toast,
    });
    closeRows();
    if (!isRemoved) return;
    setData((notices) => notices.filter((notice) => notice.msgId !== msgId));
    toast('删除成功');
  };
  const askToRemove = ({ msgId }: NewFanNotice) =>
    dialogShow({
      title: '确认删除？',
      overlayClose: false,
      onCancel: closeRows,
      comfirm: () => void remove(msgId),
    });
  return (
    <Container>
      <Header title="新增粉丝" />
      <Tap style={styles.list} onPress={closeRows}>
        <RecyclerFlatList
          {...listProps}
          ref={list}
          itemHeight={ROW_HEIGHT}
          onScroll={closeOnScroll}
          renderItem={({ item, index }) => (
            <View
              key={item.msgId}
              style={[styles.row, index === 0 && styles.first, index === data.length - 1 && styles.last]}
            >
              <SwipeableRow {...swipeRow(index)} {...redAction('删除', () => askToRemove(item))}>
                <MessageCell
                  userInfo={{
                    ...item,
                    num: px(18),
                    flag: true,
                    applyContent: `${item.applyContent}   ${item.createTimeStr}`,
                    createTimeStr: undefined,
                  }}
                  onClickUser={() => navigation.navigate('FanPersonalPage', { userId: item.userId })}
                />
              </SwipeableRow>
            </View>
          )}
          emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无新增粉丝" />}
        />
      </Tap>
    </Container>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, paddingTop: px(15) },
  row: { marginHorizontal: px(15), overflow: 'hidden' },
  first: { borderTopLeftRadius: px(8), borderTopRightRadius: px(8) },
  last: { borderBottomLeftRadius: px(8), borderBottomRightRadius: px(8) },
});
