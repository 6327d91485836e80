import { useAtom } from 'jotai';
import { useEffect } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { useSocket } from '@/hooks/useSocket';
import { appState } from '@/platform/appState';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { greetFriend } from '@/services/chat/greetFriend';
import type { ChatListItem } from '@/services/chat/records';
import { initSocket, type SocketMessage } from '@/services/socket/SocketTool';
import { appGlobals } from '@/services/storage/appGlobals';
import { storageService } from '@/services/storage/storageService';
import { type ChatMessageInfo, ChatType } from '@/shared/api/types';
import { MessageStatus } from '@/shared/api/types/chat';
import { type ChatFrameData, storeChatFrame } from './chatRoomFrames';
import { updateChatListsOrder } from './order';
import { useSignOutListener } from './useSignOutListener';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** A chat room has closed: its messages are read. */
    clearChatListRedNum: string;
    /** A chat room has closed with this newest message; an empty one has none. */
    updateNewMessage: { roomId: string; message?: ChatMessageInfo };
  }
}

const chatKinds = ['TYPE_CHAT', 'TYPE_HISTORY_CHAT', 'TYPE_VIDEO_AUDIT', 'TYPE_WITHDRAW'];

/** The messages that the room lacks. What the server repeats, or another tab has stored, counts once. */
const newsAmong = (roomId: string, messages: ChatMessageInfo[]) =>
  messages.filter(({ uuid, createTime }) => !chatStorageService.findMessage(roomId, uuid, createTime));

/** A colleague's answer waits for nobody. */
const countUnread = (messages: ChatMessageInfo[]) => messages.filter(({ isMe }) => !isMe).length;

/** The chat list after a frame; nothing when the frame doesn't change it. */
function listAfter(list: ChatListItem[], frame: SocketMessage<ChatFrameData>): ChatListItem[] | undefined {
  const roomId = String(frame.msgId);
  const data = frame.msgData;
  if (!data) return undefined;
  if (frame.msgSubType === 'TYPE_WITHDRAW')
    return list.map((entry) =>
      entry.message?.uuid === data.uuid
        ? { ...entry, message: { ...entry.message, messageStatus: MessageStatus.RECALLED } }
        : entry,
    );
  const messages = [data.message].flat();
  const [message] = messages;
  if (frame.msgSubType === 'TYPE_VIDEO_AUDIT' || !message) return undefined;
  const isHistory = frame.msgSubType === 'TYPE_HISTORY_CHAT';
  const former = list.find((item) => item.roomId === roomId);
  const news = former ? newsAmong(roomId, messages) : messages;
  if (news.length === 0) return undefined;
  const entry: ChatListItem = {
    ...data,
    // A frame without a card leaves the chat its name.
    userInfo: data.userInfo ?? former?.userInfo,
    communityInfo: data.communityInfo ?? former?.communityInfo,
    message,
    roomId,
    chatType: (isHistory ? data.chatType : message.chatType) ?? ChatType.SINGLE,
    readNum: (former?.readNum ?? 0) + countUnread(news),
  };
  return updateChatListsOrder(list, [entry], 'roomId', false);
}

function sendReceipt(roomId: string, message: ChatMessageInfo) {
  const { chatType, strangerMessage, messageId } = message;
  appGlobals.socket?.send(
    JSON.stringify({
      msgType: 'TYPE_CONTENT',
      msgId: roomId,
      msgSubType: 'TYPE_CHAT',
      msgData: { chatType, messageStatus: MessageStatus.SENT, strangerMessage, messageId },
    }),
  );
}

/** While the app is away, the server sends notifications. */
function reportState(state: string) {
  const msgSubType = state === 'active' ? 'TYPE_SWITCH_IN_APP' : 'TYPE_SWITCH_OUT_APP';
  appGlobals.socket?.send(JSON.stringify({ msgType: 'SWITCH_APP_TYPE', msgSubType }));
}

/** Keeps the chat list and the stored rooms up to date, whatever page is shown. */
function useChatListSocketListener() {
  const [chatRoomLists, setChatRoomLists] = useAtom(globalAtoms.chatRoomLists);
  const { toastError } = useToast();

  const change = (next: (list: ChatListItem[]) => ChatListItem[] | undefined) => {
    const list = next(appStore.get(globalAtoms.chatRoomLists));
    if (list) setChatRoomLists(list);
    return list;
  };

  useSocket<ChatFrameData>({
    type: chatKinds,
    storesFrames: true,
    onmessage: (frame) => {
      const list = change((current) => listAfter(current, frame));
      const roomId = String(frame.msgId);
      if (frame.msgSubType !== 'TYPE_WITHDRAW')
        chatStorageService.checkExistChatRoom(list?.filter((entry) => entry.roomId === roomId) ?? []);
      const arrived = storeChatFrame(frame);
      if (arrived) sendReceipt(roomId, arrived);
    },
    onreconnection: () => {
      // A new connection counts as an app in use, also one that a hidden app has opened.
      const state = appState.current();
      if (state !== 'active') reportState(state);
    },
  });

  useSocket({ type: ['TYPE_NEW_FRIEND'], onmessage: ({ msgId }) => greetFriend(Number(msgId)) });

  useAppEvent('messageRefused', toastError);
  useAppEvent('clearChatListRedNum', (roomId) =>
    change((list) => list.map((entry) => (entry.roomId === roomId ? { ...entry, readNum: 0 } : entry))),
  );
  useAppEvent('updateNewMessage', ({ roomId, message = {} }) =>
    change((list) => {
      const entry = list.find((item) => item.roomId === roomId);
      return entry && updateChatListsOrder(list, [{ ...entry, message }], 'roomId', false);
    }),
  );
  useAppEvent('createChatRoooList', ({ roomId, chatType, userInfo, communityInfo }) => {
    const entry = { roomId, chatType, readNum: 0, userInfo, communityInfo, message: {} };
    change((current) => updateChatListsOrder(current, [entry], 'roomId', true));
    chatStorageService.checkExistChatRoom([entry]);
  });
  useAppEvent('switchingIdentitiesUpdateToken', initSocket);
  useEffect(
    () =>
      appState.onChange((state) => {
        appStore.set(globalAtoms.currentStateAtom, state);
        reportState(state);
        // Whoever changed sides without a network would otherwise go on with the former side's token.
        if (state === 'active') storageService.resumeSwitch();
      }),
    [],
  );

  useSignOutListener();

  return { chatRoomLists };
}

export { useChatListSocketListener as chatListSocketListener };
