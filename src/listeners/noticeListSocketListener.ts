import { type PrimitiveAtom, useAtomValue } from 'jotai';
import { useSocket } from '@/hooks/useSocket';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import type { NoticeListItem } from '@/shared/api/types';
import { AdviceType, ApplicationType } from '@/shared/api/types/notices';
import { updateNoticeListsOrder } from './order';

interface AdviceData
  extends Pick<NoticeListItem, 'roomName' | 'messageTitle' | 'messageContent' | 'createTime'> {
  /** An `AdviceType`. */
  messageType: number;
  activityId?: number;
  communityId?: number;
}

const adviceCounters: Record<number, PrimitiveAtom<number>> = {
  [AdviceType.SYSTEM]: globalAtoms.systemNoticeAtom,
  [AdviceType.COMMENT]: globalAtoms.commentNoticeAtom,
  [AdviceType.LIKE]: globalAtoms.likeNoticeAtom,
  [AdviceType.FRIEND]: globalAtoms.friendNoticeAtom,
  [AdviceType.FAN]: globalAtoms.addFollowersAtom_B,
  [AdviceType.STAFF]: globalAtoms.systemAtom_B,
  [AdviceType.STAFF_OTHER]: globalAtoms.systemAtom_B,
};

const applicationCounters: Record<number, PrimitiveAtom<number>> = {
  [ApplicationType.FRIEND]: globalAtoms.friendNoticeAtom,
  [ApplicationType.FOLLOW]: globalAtoms.followAtom_B,
  [ApplicationType.JOINT]: globalAtoms.jointAtom_B,
  [ApplicationType.REFUND]: globalAtoms.refundAtom_B,
  [ApplicationType.DEPOSIT_TASK]: globalAtoms.antiPigeonAtom_B,
};

const roomTypes: Record<number, NoticeListItem['messageType']> = {
  [AdviceType.ACTIVITY]: 'ACTIVITY',
  [AdviceType.COMMUNITY]: 'COMMUNITY',
  [AdviceType.ASK]: 'ASK',
};

const raise = (counter: PrimitiveAtom<number> | undefined) => {
  if (counter) appStore.set(counter, (count) => count + 1);
};

/** Raises the unread counters of both sides and keeps the notice list. */
function useNoticeListSocketListener() {
  const notifyLists = useAtomValue(globalAtoms.notifyLists);

  useSocket<AdviceData>({
    type: ['TYPE_ADVICE'],
    storesFrames: true,
    onmessage: ({ msgId = '', msgData }) => {
      if (!msgData) return;
      raise(adviceCounters[msgData.messageType]);
      const messageType = roomTypes[msgData.messageType];
      if (!messageType) return;
      const { roomName, messageTitle, messageContent, createTime, activityId, communityId } = msgData;
      const roomId = { ACTIVITY: activityId, COMMUNITY: communityId, ASK: undefined }[messageType];
      const entry: NoticeListItem = {
        messageId: msgId,
        messageType,
        roomId,
        roomName,
        messageTitle,
        messageContent,
        createTime,
        messageNum: 1,
      };
      const list = appStore.get(globalAtoms.notifyLists);
      appStore.set(globalAtoms.notifyLists, updateNoticeListsOrder(list, [entry], 'messageId', true));
    },
  });
  useSocket<{ applicationType: number }>({
    type: ['APPLY_TYPE'],
    storesFrames: true,
    onmessage: ({ msgData }) => raise(msgData && applicationCounters[msgData.applicationType]),
  });
  useSocket({
    type: ['TYPE_CUT_NUM'],
    storesFrames: true,
    onmessage: () => appStore.set(globalAtoms.jointAtom_B, (count) => Math.max(0, count - 1)),
  });

  return { notifyLists };
}

export { useNoticeListSocketListener as noticeListSocketListener };
