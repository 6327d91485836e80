import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { type PrimitiveAtom, useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { NoticeTile } from '@/components/notices/NoticeTile';
import { Notification } from '@/components/notices/Notification';
import { useNoticeList } from '@/components/notices/useNoticeList';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Tap } from '@/platform/tap';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import type { NoticeListItem } from '@/shared/api/types';

const { commentNoticeAtom, likeNoticeAtom, friendNoticeAtom, systemNoticeAtom } = globalAtoms;
const tiles = [
  { icon: '$message_comment', label: '评论和@', route: 'CommentNotice', counter: commentNoticeAtom },
  { icon: '$message_like', label: '点赞', route: 'LikeNotice', counter: likeNoticeAtom },
  { icon: '$message_fried', label: '好友申请', route: 'FriendRequests', counter: friendNoticeAtom },
  { icon: '$message_system', label: '系统通知', route: 'SystemNotice', counter: systemNoticeAtom },
] as const;

const ROW_HEIGHT = 74;

function Tile({ route, counter, ...tile }: (typeof tiles)[number] & { counter: PrimitiveAtom<number> }) {
  const navigation = useNavigation();
  const count = useAtomValue(counter);
  return (
    <NoticeTile
      {...tile}
      size={60}
      count={count}
      style={styles.tile}
      onPress={() => navigation.navigate(route)}
    />
  );
}

/** What has happened around the user: comments, likes, requests, and news of activities and communities. */
export function NoticeMessage() {
  const navigation = useNavigation();
  const { notifyLists, deleteNotifyList, onClickNotice } = useNoticeList();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();

  const open = useMemoizedFn(({ messageId, messageType, roomId }: NoticeListItem) => {
    onClickNotice(messageId);
    closeRows();
    if (messageType === 'ASK') navigation.navigate('AskEveryoneNotice');
    else navigation.navigate('CommunityAndActivity', { roomId: roomId ?? 0, messageType });
  });

  const endDialog = () => {
    closeRows();
    dialogHide();
  };
  const remove = async ({ messageId, messageNum }: NoticeListItem) => {
    // The server only knows of what is unread.
    const isRemoved =
      messageNum === 0 || (await request(() => apiCatalogue.delNotify({ msgId: String(messageId) })));
    endDialog();
    if (isRemoved) deleteNotifyList(messageId);
  };
  const askToRemove = (notice: NoticeListItem) =>
    dialogShow({
      title: '确认删除',
      overlayClose: false,
      onCancel: endDialog,
      comfirm: () => void remove(notice),
    });

  return (
    <View style={styles.page}>
      <View style={styles.tiles}>
        {tiles.map((tile) => (
          <Tile key={tile.route} {...tile} />
        ))}
      </View>
      <Tap style={styles.list} onPress={closeRows}>
        <RecyclerFlatList
          data={notifyLists}
          itemHeight={ROW_HEIGHT}
          onScroll={closeOnScroll}
          renderItem={({ item, index }) => (
            <SwipeableRow
              key={item.messageId}
              {...swipeRow(index)}
              {...redAction('删除', () => askToRemove(item))}
            >
              <Notification noticeInfo={item} handleClick={open} />
            </SwipeableRow>
          )}
          emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="还没有活动和圈子通知" />}
        />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  tiles: {
    paddingTop: px(10),
    paddingBottom: px(12),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  tile: { width: px(70) },
  list: { flex: 1 },
});
