/*
 * Holds the state and the actions of one conversation for the page that shows it. The messages
 * live in the store: the actions read the room afresh through latestRoom at the moment they run,
 * and hand it to the functions of conversation. On opening, writers, unconfirmed messages, shares
 * and the community are renewed, and on leaving, the chat list is told what was seen last. Only
 * the room's id, partner and community are subscribed to here, so a new message alone doesn't
 * redraw the page through this hook.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo, useRef, useState } from 'react';
import type { RecyclerFlatListRef } from '@/components/list/RecyclerFlatList';
import type { MediaPickResult } from '@/components/media/MediaPicker/types';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { useToast } from '@/fe-design/toast/useToast';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useOnReturn } from '@/hooks/useOnReturn';
import { appState } from '@/platform/appState';
import { clipboard } from '@/platform/clipboard';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { parsingRoomId } from '@/services/chat/chatRooms';
import { chatStorageService } from '@/services/chat/chatStorageService';
import type { ChatRoomData } from '@/services/chat/records';
import { eventBus } from '@/services/eventBus';
import { UserType } from '@/services/storage/signInState';
import { storageService } from '@/services/storage/storageService';
import type { ChatMessageInfo } from '@/shared/api/types';
import type { PopoverHandle } from './context';
import {
  confirmSent,
  picturesOf,
  recall,
  renewCommunity,
  renewShares,
  renewWriters,
  sendAgain,
  sendMedia,
  sendText,
} from './conversation';
import { MessageAction } from './menuItems';
import { pageOfCard } from './pageOfCard';

const SCROLL_DELAY_MS = 15;
const CONFIRM_DELAY_MS = 20;

interface NewMessage {
  messageContentType: number;
  messageContent?: string;
  /** A picture or a video. */
  mediaPickResult?: MediaPickResult;
}

/**
 * With whom the chat is; without a `roomId` there is no such chat. A new message leaves the page around the messages as
 * it is.
 */
function useRoomCards(roomId: string) {
  // The atoms must stay the same from render to render, since useAtomValue would subscribe anew to
  // a fresh one each time. They belong to the roomId of the first render, so another room needs a
  // new mount.
  const [cards] = useState(() => {
    const room = chatStorageService.shownRoom(roomId);
    return {
      roomId: atom((get) => get(room).roomId),
      userInfo: atom((get) => get(room).userInfo),
      communityInfo: atom((get) => get(room).communityInfo),
    };
  });
  // Each derived atom wakes this hook only when its own value changes. A new message that leaves
  // these three values as they were goes by unnoticed.
  const stored = useAtomValue(cards.roomId);
  const userInfo = useAtomValue(cards.userInfo);
  const communityInfo = useAtomValue(cards.communityInfo);
  // Keeps one object as long as the three values are the same. The effect that renews the writers
  // depends on it and would otherwise run after each render.
  return useMemo(() => ({ roomId: stored, userInfo, communityInfo }), [stored, userInfo, communityInfo]);
}

/** One conversation, and all that can be done in it. */
export function useChatRoom(roomId: string) {
  const navigation = useNavigation();
  const chatRoomData = useRoomCards(roomId);
  const userType = useAtomValue(globalAtoms.UserType);
  const userInfo = useAtomValue(globalAtoms.UserInfo);
  // Read once on mount, so the community stays the same for as long as the page is open.
  const [currentCommunityInfo] = useState(() => storageService.currentCommunityInfoToB);
  const flatListRef = useRef<RecyclerFlatListRef>(null);
  const PopoverRef = useRef<PopoverHandle>(null);
  const { toastSuccess, toastError } = useToast();
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const { getUserInfo } = useGetUserInfo();

  /** The room as it is stored at this moment; nothing when it is gone. */
  const latestRoom = useMemoizedFn(() => {
    const room = appStore.get(chatStorageService.shownRoom(roomId));
    return room.messages ? (room as ChatRoomData) : undefined;
  });

  // The organisers' side can open without the user's profile.
  const hasProfile = !!userInfo.userNick;
  useEffect(() => {
    if (!hasProfile) void getUserInfo();
  }, [hasProfile, getUserInfo]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: messages get the new name and picture of either side.
  useEffect(() => {
    // The messages are read here and are not a dependency, so that the effect follows the two
    // sides and not each new message.
    const room = latestRoom();
    if (room) renewWriters(room);
  }, [latestRoom, userInfo, chatRoomData]);

  /** What is shown of others may have changed since it was stored, and again while somebody looks at it. */
  const renewOthers = useMemoizedFn(() => {
    // noteLoad is declared further down. That works because this body runs only after the render
    // has passed that line; calling renewOthers during the render, before then, would throw.
    noteLoad();
    const room = latestRoom();
    if (!room) return;
    void renewShares(room);
    void renewCommunity(room);
  });
  const noteLoad = useOnReturn(renewOthers);

  useEffect(() => {
    // Leaving within 20 ms clears the timer, and then nothing is confirmed or renewed.
    const timer = setTimeout(() => {
      const room = latestRoom();
      if (room) void confirmSent(room);
      renewOthers();
    }, CONFIRM_DELAY_MS);

    // The red number is cleared even when the room is gone by now, but the newest message can be
    // reported only while there are messages. They are kept newest first, so that is messages[0].
    const tellChatList = () => {
      eventBus.emit('clearChatListRedNum', roomId);
      const { messages } = latestRoom() ?? {};
      if (messages) eventBus.emit('updateNewMessage', { roomId, message: messages[0] });
    };
    // An app that is closed from the background doesn't leave its pages.
    const stopWatching = appState.onChange((state) => state !== 'active' && tellChatList());
    // Runs on leaving the page and before the effect starts again for another room. The chat list
    // is told last, after the timer and the watcher have stopped.
    return () => {
      clearTimeout(timer);
      stopWatching();
      tellChatList();
    };
  }, [roomId, latestRoom, renewOthers]);

  /** Brings more of the past into view. */
  const showOlder = useMemoizedFn(() => {
    // Must be counted before showOlderMessages lengthens the list. Older messages are added at the
    // end, so with 20 shown before and 35 after, slice(20) holds just the 15 that came into view.
    const known = latestRoom()?.messages.length ?? 0;
    // A false result means that nothing more was brought into view, so there is nothing to renew.
    if (!chatStorageService.showOlderMessages(roomId)) return;
    const room = latestRoom();
    if (!room) return;
    const older = { ...room, messages: room.messages.slice(known) };
    // The three calls get a copy of the room that holds only the older part, so messages that were
    // already in view aren't gone through again.
    renewWriters(older);
    void confirmSent(older);
    void renewShares(older);
  });

  const scrollToBottom = useMemoizedFn(() => {
    // Offset 0 is the end with the newest message. The ref is read when the timer runs, so a list
    // that has gone by then is skipped.
    setTimeout(() => flatListRef.current?.scrollToOffset({ offset: 0, animated: true }), SCROLL_DELAY_MS);
  });

  const sendMessage = useMemoizedFn(({ messageContentType, messageContent, mediaPickResult }: NewMessage) => {
    const room = latestRoom();
    if (!room) return;
    // A picked file wins over written words, which are ignored when both are given. With neither,
    // nothing is sent.
    if (mediaPickResult) sendMedia(room, messageContentType, mediaPickResult);
    else if (messageContent) sendText(room, messageContent);
    scrollToBottom();
  });

  const sendMessageAgain = useMemoizedFn(async (uuid: string) => {
    const room = latestRoom();
    // Has three outcomes: true and false each get a toast, while undefined, as for a room that is
    // gone, passes in silence.
    const isSent = room && (await sendAgain(room, uuid));
    if (isSent) toastSuccess('发送成功');
    else if (isSent === false) toastError('重新发送失败');
  });

  const messagePopoveractionHandleClick = useMemoizedFn(async (actionId: number, uuid: string) => {
    // Looked up again by its uuid, so an action on a message that is no longer there does nothing.
    const message = chatStorageService.findMessage(roomId, uuid);
    if (!message) return;
    if (actionId === MessageAction.COPY && message.messageContent)
      await clipboard.write(message.messageContent);
    // Only an outright false counts as a failure; any other result of recall shows no toast.
    if (actionId === MessageAction.RECALL && (await recall(roomId, message)) === false)
      toastError('撤回失败');
  });

  const previewImages = useMemoizedFn(({ media }: ChatMessageInfo) => {
    const pictures = picturesOf(roomId);
    // The viewer gets all pictures of the room and opens at the one that was pressed. A file that
    // occurs twice opens at its first place.
    const imageIndex = pictures.indexOf(media[0]?.fileUrl ?? '');
    previewImagesShow({ images: pictures.map((uri) => ({ uri })), imageIndex });
  });

  const messageHandleClick = useMemoizedFn((message: ChatMessageInfo) => {
    const page = pageOfCard(message, userType);
    // A push puts a new page on the stack even when one of the same name is open already.
    if (page) navigation.dispatch(StackActions.push(...page));
  });

  const toChatManagement = useMemoizedFn((userId?: number) => {
    // A partner goes before a community, so a room with both leads to the single chat. With
    // neither, a press leads nowhere.
    const { userInfo: partner, communityInfo } = chatRoomData;
    if (userType === UserType.MANAGE) {
      const { communityId, userId: fanId } = parsingRoomId(roomId);
      // The id from the room is compared as text, so 7 has to become '7' first. On the organisers'
      // side only the picture of the fan this room belongs to opens a page.
      if (fanId === String(userId))
        navigation.navigate('FansChatManagement', {
          communityId: Number(communityId),
          userId: Number(fanId),
        });
    } else if (partner?.userId) navigation.navigate('SingleChatManagement', { userInfo: partner });
    else if (communityInfo) {
      // Only these three fields go along as params, not the whole stored record.
      const { communityId, communityName, communityProfilePictureUrl } = communityInfo;
      navigation.navigate('CommunityChatManagement', {
        communityInfo: { communityId, communityName, communityProfilePictureUrl },
      });
    }
  });

  // The object is new on each render, but the functions made with useMemoizedFn keep their
  // identity, so components that get them as props aren't redrawn for their sake.
  return {
    chatRoomData,
    sendMessage,
    sendMessageAgain,
    scrollToBottom,
    showOlder,
    flatListRef,
    PopoverRef,
    messagePopoveractionHandleClick,
    playVideo,
    previewImages,
    messageHandleClick,
    toChatManagement,
    currentCommunityInfo,
    userType,
    userInfo,
  };
}
