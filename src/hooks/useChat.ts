import { StackActions, useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { apiCatalogue } from '@/services/api';
import { createRoomId } from '@/services/chat/chatRooms';
import { chatStorageService } from '@/services/chat/chatStorageService';
import { cardOf, getChatRoomId, type ShareOptions, shareToFriend } from '@/services/chat/sendToFriend';
import {
  type ActivityShareCard,
  type ArticleCard,
  type CommunityShareCard,
  type PostCard,
  type ShareCard,
  shareCards,
} from '@/services/chat/shareCards';
import { eventBus } from '@/services/eventBus';
import { signInState } from '@/services/storage/signInState';
import { type ChatCommunityCard, ChatType, type CommunityToB, type UserCard } from '@/shared/api/types';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** A chat was opened from outside the chat list. */
    createChatRoooList: {
      roomId: string;
      chatType: number;
      userInfo?: UserCard;
      communityInfo?: ChatCommunityCard;
    };
  }
}

/** Opens chats, and sends cards into them, from anywhere outside a chat room. */
export function useChat() {
  const navigation = useNavigation();

  return useMemo(() => {
    const open = (roomId: string, partner: { userInfo?: UserCard; communityInfo?: ChatCommunityCard }) => {
      navigation.dispatch(StackActions.push('ChatRoom', { roomId }));
      eventBus.emit('createChatRoooList', { roomId, chatType: ChatType.SINGLE, ...partner });
    };

    /** Shares that are on their way: a second tap must not send the same again. */
    const underway = new Set<string>();
    const share = async (card: ShareCard, options: ShareOptions, afterwards?: () => void) => {
      const { messageContentType, shareId } = card;
      const key = [messageContentType, shareId, options.userInfo.userId, options.messageContent].join('_');
      if (underway.has(key)) return;
      underway.add(key);
      const roomId = await shareToFriend(card, options);
      underway.delete(key);
      afterwards?.();
      open(roomId, { userInfo: options.userInfo });
    };

    return {
      jumpToChatCToC: (user: UserCard) => open(getChatRoomId(user), { userInfo: cardOf(user) }),
      /** For a user, as the atom `UserInfo` holds them: their profile may not have come yet. */
      jumpToChatCToB: (
        { userId = signInState.userId }: Partial<UserCard>,
        communityInfo: ChatCommunityCard,
      ) => {
        const roomId = createRoomId(ChatType.SINGLE, communityInfo.communityId, userId);
        chatStorageService.creatChatRoom({
          roomId,
          chatType: ChatType.SINGLE,
          userInfo: null,
          communityInfo,
        });
        open(roomId, { communityInfo });
      },
      /** For staff of a community, as the atom `CommunityToB` holds it; without one there is nobody to write for. */
      jumpToChatBToC: (user: UserCard, community: Partial<CommunityToB> | null) => {
        if (!community?.communityId) return;
        const roomId = createRoomId(ChatType.SINGLE, community.communityId, user.userId);
        const userInfo = cardOf(user);
        chatStorageService.creatChatRoom({
          roomId,
          chatType: ChatType.SINGLE,
          userInfo,
          communityInfo: null,
        });
        open(roomId, { userInfo });
      },
      shareDynamic: ({ dynamic, ...options }: ShareOptions & { dynamic: PostCard }) =>
        share(shareCards.post(dynamic), options),
      sharActivity: ({ activity, ...options }: ShareOptions & { activity: ActivityShareCard }) =>
        share(shareCards.activity(activity), options, () => {
          void apiCatalogue.sendShareActivityChatMessage({ activityId: activity.activityId });
        }),
      shareCommunity: ({ community, ...options }: ShareOptions & { community: CommunityShareCard }) =>
        share(shareCards.community(community), options),
      shareActivityArticle: ({
        tweets,
        userInfo,
        chatType,
        messageContent,
      }: ShareOptions & { tweets: ArticleCard }) =>
        share(shareCards.article(tweets), { userInfo, chatType, messageContent }),
    };
  }, [navigation]);
}
