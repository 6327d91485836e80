import { createContext, type RefObject } from 'react';
import type { useKeyboardAnimated } from '@/hooks/useKeyboardAnimated';
import type { ChatMessageInfo } from '@/shared/api/types';
import type { useChatRoom } from './useChatRoom';

export interface PopoverHandle {
  /** Offers what can be done with a message, beside its bubble on the screen. */
  show(
    width: number,
    height: number,
    pageX: number,
    pageY: number,
    isMe: boolean,
    message: ChatMessageInfo,
  ): void;
  hide(): void;
}

type Room = ReturnType<typeof useChatRoom>;
type KeyboardArea = Pick<
  ReturnType<typeof useKeyboardAnimated>,
  'stopKeyboardHeightChanged' | 'setKeyboardHeight' | 'keyboardeAreaStyle'
>;

/** What a chat page shares with its parts. The rows are drawn anew with it, so it holds no messages. */
export interface ChatRoomContext
  extends KeyboardArea,
    Pick<
      Room,
      | 'chatRoomData'
      | 'sendMessage'
      | 'scrollToBottom'
      | 'messagePopoveractionHandleClick'
      | 'playVideo'
      | 'previewImages'
      | 'messageHandleClick'
      | 'toChatManagement'
      | 'sendMessageAgain'
      | 'currentCommunityInfo'
      | 'userType'
      | 'userInfo'
    > {
  PopoverRef: RefObject<PopoverHandle | null>;
  reeditHandleClick(uuid: string): void;
}

export const chatRoomCreateContextProps = createContext({} as ChatRoomContext);
