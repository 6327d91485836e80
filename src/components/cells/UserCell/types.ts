import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A user as a row shows one. The record goes back whole to the row's callbacks. */
export interface UserCellInfo {
  userId?: number;
  userAvatarUrl?: string;
  verified?: boolean;
  userNick?: string;
  /** What the viewer calls this user. */
  remarkName?: string;
  userSex?: string;
  /** An age or a constellation. */
  extUserInfo?: string;
  isFriend?: boolean;
  ticketName?: string;
  /** -1 leaves out the right block, unless `remarkContent` is set. */
  relationStatusId?: number;
  remarkContent?: string;
  /** Of a friend request, a `FriendApplyStatus`. */
  applyStatus?: number;
  /** Offers to accept a pending request. */
  isAgree?: boolean;
  /** 2: the author is the organiser. */
  answerType?: number;
  /** Formatted by the server. */
  datetime?: string;
  SwipeableStyle?: StyleProp<ViewStyle>;
}

export interface UserCellProps<Info extends UserCellInfo = UserCellInfo> {
  userInfo: Info;
  searchText?: string;
  /** Drawn after the tags on the name line. */
  renderTag?(): ReactNode;
  toOthersHome?(userInfo: Info): void;
  addFriend?(userInfo: Info): void;
}
