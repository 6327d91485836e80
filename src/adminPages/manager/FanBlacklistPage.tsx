import { useMemoizedFn } from 'ahooks';
import { MessageCell } from '@/components/cells/MessageCell';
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
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = undefined;

/** Whom the community has barred. */
export default function FanBlacklistPage({ navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  const { request } = useRequest();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  const { listProps, setData, onUpdate } = useRefreshService({
    service: apiCatalogue.selectBlacklistMembers,
    optionsFn: () => ({ communityId }),
    rowKey: ({ userId }) => userId,
    isOnePage: true,
  });
  useAppEvent('FAN_SETTINGB', () => onUpdate(false));

  const release = async (userId: number) => {
    dialogHide();
    closeRows();
    const call = () => apiCatalogue.delBlacklistMember({ communityId, userId });
    const reply = await request(call, { say: toast, withoutOverlay: true, row: userId });
    if (!reply) return;
    setData((rows) => rows.filter((row) => row.userId !== userId));
    toast(reply.msg);
  };
  const askToRelease = useMemoizedFn((userId: number) =>
    dialogShow({
      title: '确认取消',
      overlayClose: false,
      onCancel: closeRows,
      comfirm: () => void release(userId),
    }),
  );

  return (
    <Container backgroundColor={colors.ground}>
      <Header title="黑名单" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={px(66)}
        onScroll={closeOnScroll}
        scrollViewProps={{ bounces: false }}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无黑名单" />}
        renderItem={({ item, index }) => (
          <SwipeableRow
            key={item.userId}
            {...swipeRow(index)}
            {...redAction('取消黑名单', () => askToRelease(item.userId), px(92))}
          >
            <MessageCell
              userInfo={{ ...item, num: px(18), applyContent: `ID:${item.fenloCode}` }}
              onClickUser={() => {
                closeRows();
                navigation.navigate('FanPersonalPage', { userId: item.userId });
              }}
            />
          </SwipeableRow>
        )}
      />
    </Container>
  );
}
