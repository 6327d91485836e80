import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { MessageCell, type MessageCellInfo } from '@/components/cells/MessageCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList, type RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import { redAction } from '@/components/list/redAction';
import { SwipeableRow } from '@/components/list/SwipeableRow';
import { useRefreshService } from '@/components/list/useRefreshService';
import { useSwipeRows } from '@/components/list/useSwipeRows';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Tap } from '@/platform/tap';
import { apiCatalogue } from '@/services/api';
import { lowerPending } from '@/services/pending';
import { type ApplyMessages, ApplyStatus } from '@/shared/api/types';
import { useRenewal } from './useDecision';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** Decided on its own page: an application to follow the community, or to hold an activity jointly. */
    FOLLOW_JOINT: ApplicationDecision;
    FOLLOW_JOINT_COSIGN: ApplicationDecision;
  }
}

/** What a page has made of the application at a place in the list. */
export interface ApplicationDecision {
  /** The new `ApplyStatus`. */
  type: number;
  num: number;
}

/** One of them, whichever kind it is. */
export interface Application {
  /** Names it, and the next page begins behind it. */
  id: number;
  /** An `ApplyStatus`. */
  status: number;
  cell: MessageCellInfo;
  open(index: number): void;
}

interface Props {
  kind: 'follow' | 'joint';
  applyType: number;
  /** Finds the applications among the messages. */
  read(messages: ApplyMessages): Application[];
  /** Raised by the pages that decide, and when the list comes to the front. */
  events: {
    decided: 'FOLLOW_JOINT' | 'FOLLOW_JOINT_COSIGN';
    shown: 'SWIPES_FOLLOW' | 'SWIPES_JOINTAPP';
  };
  /** A press on a row closes one that was swiped open. */
  closesOnPress?: boolean;
}

const { PENDING } = ApplyStatus;
const PAGE_SIZE = 20;
const ROW_HEIGHT = px(66);

/** Applications to the community; those that wait lead to their page, and each can be swiped away. */
export function ApplicationList({ kind, applyType, read, events, closesOnPress = false }: Props) {
  const { communityId } = useCurrentCommunity();
  const { toast } = useToast();
  const { request } = useRequest();
  const { dialogShow, dialogHide } = useDialog();
  const { swipeRow, closeRows, closeOnScroll } = useSwipeRows();
  /** Its place may have changed by the time its decision is reported. */
  const openedId = useRef(0);
  const list = useRef<RecyclerFlatListRef>(null);
  const { listProps, refreshing, onRefresh, setData, renew } = useRefreshService({
    service: async (query: { lastMsgId: number; size: number; page: number }) => {
      const reply = await apiCatalogue.getQueryApplyMessage({ ...query, applyType, communityId });
      return reply && { ...reply, data: reply.data ? read(reply.data) : undefined };
    },
    optionsFn: (last) => ({ lastMsgId: last?.id ?? 0, size: PAGE_SIZE }),
    rowKey: ({ id }) => id,
    canGrowAtTop: () => list.current?.getCurrentScrollOffset() === 0,
  });

  useAppEvent(events.decided, ({ type: status }) => {
    lowerPending(kind);
    setData((rows) => rows.map((row) => (row.id === openedId.current ? { ...row, status } : row)));
  });
  useAppEvent(events.shown, closeRows);
  useRenewal(renew);

  const press = ({ id, status, open }: Application, index: number) => {
    if (closesOnPress) closeRows();
    if (status !== PENDING) return;
    openedId.current = id;
    open(index);
  };
  const remove = async ({ id, status }: Application) => {
    dialogHide();
    const query = { applyType, communityId, size: 1, page: 1, delFlag: true, lastMsgId: id };
    const call = () => apiCatalogue.getQueryApplyMessage(query);
    const reply = await request(call, { say: toast, withoutOverlay: true, row: id });
    closeRows();
    if (!reply) return;
    setData((rows) => rows.filter((row) => row.id !== id));
    if (status === PENDING) lowerPending(kind);
  };
  const askToRemove = (application: Application) =>
    dialogShow({
      title: '确认删除？',
      overlayClose: false,
      onCancel: closeRows,
      comfirm: () => void remove(application),
    });

  return (
    <Tap style={styles.list} onPress={closeRows}>
      <RecyclerFlatList
        {...listProps}
        ref={list}
        refreshing={refreshing}
        onRefresh={onRefresh}
        itemHeight={ROW_HEIGHT}
        onScroll={closeOnScroll}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无申请" />}
        renderItem={({ item, index }) => (
          <SwipeableRow key={item.id} {...swipeRow(index)} {...redAction('删除', () => askToRemove(item))}>
            <MessageCell
              userInfo={{ ...item.cell, applyType: true, applyStatus: item.status }}
              onClickUser={() => press(item, index)}
            />
          </SwipeableRow>
        )}
      />
    </Tap>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
