import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { partition } from 'es-toolkit/array';
import { isEqual } from 'es-toolkit/predicate';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useSocket } from '@/hooks/useSocket';
import { apiCatalogue, isOk } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { guid } from '@/services/guid';
import { sendOnce } from '@/services/sendOnce';
import {
  type ActivityParticipant,
  type ApiResult,
  DiscussionLine,
  type LeaveMessage,
} from '@/shared/api/types';
import { emptyRow, type MemberCell, toCells } from './memberCells';

/** A message as the page holds it. */
export interface HeldMessage extends LeaveMessage {
  isMe: boolean;
  uuid: string;
}

type Frame = LeaveMessage & {
  historyMsg: LeaveMessage[];
  chatNum: number;
  userInfo: MemberCell[];
  friendCount: number;
};

const PAGE_SIZE = 30;
const FIRST_OLDER_PAGE = 2;
const LAST_PAGE_MS = 500;

/** One page's view of an activity's discussion, and of who takes part. */
export function useLeaveMessage(activityId: number) {
  const navigation = useNavigation();
  const { toastError } = useToast();
  const userInfo = useAtomValue(globalAtoms.UserInfo);
  const [{ leaveMessages, chatNum }, setTalk] = useState({ leaveMessages: [] as HeldMessage[], chatNum: 0 });
  const [noMoreLeaveMessages, setNoMoreLeaveMessages] = useState(false);
  const [activityJoinMembers, setActivityJoinMembers] = useState(emptyRow);
  const [friendCount, setFriendCount] = useState(0);
  const nextPage = useRef(FIRST_OLDER_PAGE);
  /** The page of older messages that is awaited; none any more once the list has begun anew. */
  const awaited = useRef<symbol>(undefined);
  const hasMembers = useRef(false);
  const shownId = useRef(activityId);

  const hold = (message: LeaveMessage): HeldMessage => ({
    ...message,
    isMe: message.userId === userInfo.userId,
    uuid: guid(),
  });

  /**
   * A message can come twice: with the history, live, and with the answer to its writer. That answer can also
   * overtake what others wrote before.
   */
  const add = (message: LeaveMessage) =>
    setTalk((held) => {
      if (held.leaveMessages.some(({ messageId }) => messageId === message.messageId)) return held;
      const isNewer = ({ messageId }: LeaveMessage) => messageId > message.messageId;
      const [newer, older] = partition(held.leaveMessages, isNewer);
      return { leaveMessages: [...newer, hold(message), ...older], chatNum: held.chatNum + 1 };
    });

  const hear = {
    TYPE_LEAVING_MESSAGE: add,
    TYPE_HISTORY_LEAVING_MESSAGE: (history: Frame) => {
      setNoMoreLeaveMessages(history.historyMsg.length < PAGE_SIZE);
      nextPage.current = FIRST_OLDER_PAGE;
      awaited.current = undefined;
      setTalk({ leaveMessages: history.historyMsg.map(hold), chatNum: history.chatNum });
    },
    TYPE_ACTIVITY_MEMBER: (members: Frame) => {
      setActivityJoinMembers(members.userInfo);
      setFriendCount(members.friendCount);
    },
  };
  const socket = useSocket<Frame>({
    type: Object.keys(hear),
    onmessage: ({ msgSubType, msgId, msgData }) => {
      // A page above this one can show another activity.
      if (msgData && Number(msgId) === shownId.current) hear[msgSubType as keyof typeof hear](msgData);
    },
    // Another page of the same kind may lie above this one: the discussion belongs to the one on top.
    onreconnection: () => {
      if (navigation.isFocused()) reportPage('TYPE_LEAVING_MESSAGE');
    },
  });

  const reportPage = (msgSubType: string) => {
    const msgData = { activityId: shownId.current };
    socket.send?.(JSON.stringify({ msgType: 'TYPE_SWITCH_ACTIVITY', msgSubType, msgData }));
  };

  const loadMembers = useMemoizedFn(async () => {
    const id = shownId.current;
    const reply = await apiCatalogue.getActivityParticipantList({ activityId: id, size: 10, page: 1 });
    if (id !== shownId.current) return;
    if (!isOk(reply)) return reply && toastError(reply.msg);
    const cells = toCells(reply.data?.userInfo ?? ([] as ActivityParticipant[]));
    // Asked again as the page scrolls: most often nobody has come or gone.
    setActivityJoinMembers((known) => (isEqual(known, cells) ? known : cells));
    setFriendCount(reply.data?.friendCount ?? 0);
  });

  const enter = useMemoizedFn(() => {
    void loadMembers();
    reportPage('TYPE_LEAVING_MESSAGE');
  });
  const leave = useMemoizedFn(() => reportPage('TYPE_OUT_LEAVING_MESSAGE'));
  useEffect(() => {
    if (navigation.isFocused()) enter();
    const stops = [navigation.addListener('focus', enter), navigation.addListener('blur', leave)];
    return () => {
      for (const stop of stops) stop();
      leave();
    };
  }, [navigation, enter, leave]);

  const initLeaveDataScroll = useMemoizedFn(() => {
    if (hasMembers.current) return;
    hasMembers.current = true;
    void loadMembers();
  });

  /** Loads older messages. Tells whether there is nothing to wait for any more. */
  const getLeaveMessages = useMemoizedFn(async (): Promise<boolean> => {
    if (noMoreLeaveMessages) return true;
    const oldest = leaveMessages.at(-1);
    if (awaited.current || !oldest) return false;
    const thisPage = Symbol();
    awaited.current = thisPage;
    const reply = await apiCatalogue.getActivityChatMessageList({
      page: nextPage.current,
      size: PAGE_SIZE,
      activityId: shownId.current,
      maxRowId: oldest.messageId || null,
    });
    if (awaited.current !== thisPage) return false;
    const isLast = isOk(reply) && reply.data.length < PAGE_SIZE;
    if (isLast) setTimeout(() => awaited.current === thisPage && setNoMoreLeaveMessages(true), LAST_PAGE_MS);
    else awaited.current = undefined;
    if (!isOk(reply)) return false;
    nextPage.current += 1;
    setTalk((held) => ({ ...held, leaveMessages: [...held.leaveMessages, ...reply.data.map(hold)] }));
    return true;
  });

  const sendActivityChatMessage = useMemoizedFn(
    async (messageContent: string, memberShipStatusId: number): Promise<ApiResult<number> | undefined> => {
      const id = shownId.current;
      const reply = await sendOnce(apiCatalogue.sendActivityChatMessage, {
        activityId: id,
        messageContent: messageContent.trim(),
      });
      if (!isOk(reply)) toastError('发送失败');
      else if (id === shownId.current) {
        const { userId = 0, userNick = '', userAvatarUrl = '', userSex = 'N', verified = false } = userInfo;
        const own = {
          userId,
          userNick,
          userAvatarUrl,
          userSex,
          verified,
          messageContent,
          memberShipStatusId,
        };
        add({ ...own, messageType: DiscussionLine.MESSAGE, createTime: Date.now(), messageId: reply.data });
      }
      return reply;
    },
  );

  /** Another session: its own discussion, its own people. */
  const updateLeaveMessageData = useMemoizedFn((id: number) => {
    leave();
    shownId.current = id;
    hasMembers.current = false;
    awaited.current = undefined;
    nextPage.current = FIRST_OLDER_PAGE;
    setNoMoreLeaveMessages(false);
    setTalk((held) => ({ ...held, leaveMessages: [] }));
    setActivityJoinMembers(emptyRow);
    setFriendCount(0);
    enter();
  });
  useEffect(() => {
    if (activityId !== shownId.current) updateLeaveMessageData(activityId);
  }, [activityId, updateLeaveMessageData]);

  return {
    leaveMessages,
    chatNum: chatNum as number | undefined,
    noMoreLeaveMessages,
    activityJoinMembers,
    friendCount,
    getLeaveMessages,
    sendActivityChatMessage,
    initLeaveDataScroll,
  };
}
