/*
 * Lists friend applications, which the user accepts with a row's button or deletes after a swipe
 * and a dialog. The refresh service pages the rows in, and `setData` changes them in place once
 * the server has answered, so no reload follows. Both decisions go through `decide`, which also
 * closes swiped rows. Agreeing then marks the row as added and greets the new friend, while
 * deleting takes the row out of the list.
 */
import { useMemoizedFn } from 'ahooks';
import { StyleSheet, View } from 'react-native';
import { UserCell, type UserCellInfo } from '@/components/cells/UserCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAllSeen } from '@/hooks/useAllSeen';
import { useToUser } from '@/hooks/useToUser';
import { Tap } from '@/platform/tap';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { greetFriend } from '@/services/chat/greetFriend';
import { FriendApplyStatus } from '@/shared/api/types';

export type Params = undefined;

const ROW_HEIGHT = 74;

/**
 * `userId` is required because it is the row key, the paging cursor and the target of every local
 * change.
 */
type FriendApplyItem = UserCellInfo & { userId: number };

/** Who wants to be the user's friend. */
export default function FriendRequests() {
  useAllSeen(globalAtoms.friendNoticeAtom);
  const toUser = useToUser();
  const { toast } = useToast();
  const { request } = useRequest();
  const { dialogShow, dialogHide } = useDialog();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const { listProps, setData } = useRefreshService({
    // This `request` is the page query and hides the `request` function of the component inside
    // the loader.
    service: async (request) => {
      const reply = await apiCatalogue.getqueryApplyFriend(request);
      // `isAgree` is worked out here and is true for a pending row. It stands after the spread, so
      // it wins over a field of that name in the reply.
      const rows = reply?.data?.map(
        (row): FriendApplyItem => ({ ...row, isAgree: row.applyStatus === FriendApplyStatus.PENDING }),
      );
      // A missing reply is passed on as it is, so the refresh service can tell it from an empty
      // page.
      return reply && { ...reply, data: rows };
    },
    // The cursor is the last row's `userId`: with a last row of 57 the next query carries
    // `lastMsgId` 57, and with no rows yet it carries 0.
    optionsFn: (last) => ({ lastMsgId: last?.userId ?? 0, size: 10 }),
    rowKey: ({ userId }) => userId,
  });

  const change = (userId: number, fields: Partial<FriendApplyItem>) =>
    setData((list) => list.map((row) => (row.userId === userId ? { ...row, ...fields } : row)));

  /** Resolves with whether it is decided. */
  const decide = async (userId: number, isAgreed: boolean) => {
    // The two flags are opposites: agreeing sends true and false, refusing sends false and true.
    const decision = { userId, followedFlag: isAgreed, delFlag: !isAgreed };
    const call = () => apiCatalogue.agreeFriendShipApply(decision);
    const reply = await request(call, { say: toast, withoutOverlay: true, row: userId });
    // Reached with or without a reply, so a refused request doesn't leave a row swiped open.
    closeRows();
    return !!reply;
  };
  const agree = useMemoizedFn(async ({ userId, applyStatus }: FriendApplyItem) => {
    // A row already added stops here, so a further tap on it sends nothing. When the decision
    // brings no reply, the row stays pending and can be tried again.
    if (applyStatus !== FriendApplyStatus.PENDING || !(await decide(userId, true))) return;
    change(userId, { applyStatus: FriendApplyStatus.ADDED });
    // Not awaited, so the toast doesn't wait for the greeting.
    greetFriend(userId);
    toast('添加成功');
  });
  const remove = async (userId: number) => {
    // The dialog goes before the request starts, so it can't be confirmed a second time meanwhile.
    dialogHide();
    if (!(await decide(userId, false))) return;
    setData((list) => list.filter((row) => row.userId !== userId));
    toast('删除成功');
  };
  const askToRemove = (userId: number) =>
    dialogShow({
      title: '确认删除？',
      overlayClose: false,
      onCancel: closeRows,
      // `comfirm` is the spelling of the dialog's own option and has to stay so.
      comfirm: () => void remove(userId),
    });
  // Swiped rows are closed before leaving, so the list is found closed on return.
  const open = useMemoizedFn(({ userId }: FriendApplyItem) => {
    closeRows();
    toUser(userId);
  });

  // A press on the area around the rows closes a swiped one, as scrolling does. `onToggle` leaves
  // rows that aren't pending alone, since their `isAgree` was false from the start.
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="好友申请" />
      <Tap style={styles.list} onPress={closeRows}>
        <RecyclerFlatList
          {...listProps}
          itemHeight={ROW_HEIGHT}
          scrollViewProps={{ bounces: false }}
          onScroll={closeOnScroll}
          renderItem={({ item, index }) => (
            <SwipeableRow
              key={item.userId}
              {...swipeRow(index)}
              {...redAction('删除', () => askToRemove(item.userId))}
              // The button would be pushed out of sight.
              onToggle={(isOpening) =>
                item.applyStatus === FriendApplyStatus.PENDING && change(item.userId, { isAgree: !isOpening })
              }
            >
              <View style={styles.row}>
                <UserCell
                  userInfo={item as FriendApplyItem}
                  toOthersHome={open}
                  addFriend={(user) => void agree(user)}
                />
              </View>
            </SwipeableRow>
          )}
          emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无申请" />}
        />
      </Tap>
    </Container>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { paddingHorizontal: px(15), backgroundColor: colors.ground },
});
