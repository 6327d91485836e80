/*
 * Turns a post, an activity, a community or an article into one common shape, so that whoever
 * sends a card needs no knowledge of the record behind it. Each builder takes the id from the
 * record's own field and passes the record on by reference, so a later change to it shows in the
 * card as well.
 */
import { MessageContentType } from '@/shared/api/types';

export interface PostCard {
  postId: number;
  userNick: string;
  userAvatarUrl: string;
  postContent: string;
  /** 1 pictures, 2 video. */
  postContentType: number;
  fileUrl: string;
}

export interface ActivityShareCard {
  activityId: number;
  activityName: string;
  activityPosterUrl: string;
  activityMeetTime: number;
  activityFinishTime: number;
  activityTimeStr: string;
  activityMeetLocation: string;
  isMultiple: boolean;
}

export interface CommunityShareCard {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
  activityNum: number;
}

export interface ArticleCard {
  id: number;
  tweetsTitle: string;
  tweetsCoverUrl: string;
  /** The text below the title. */
  tweetsContent: string;
}

/** A card as it is sent: the record that is drawn, its text in the chat list, and its id for the server. */
export interface ShareCard {
  messageContentType: number;
  label: string;
  shareId: number;
  /**
   * Typed loosely, so `messageContentType` is what tells which of the four records it holds.
   */
  share: object;
}

export const shareCards = {
  post: (share: PostCard): ShareCard => ({
    messageContentType: MessageContentType.POST,
    label: '[动态]',
    shareId: share.postId,
    share,
  }),
  activity: (share: ActivityShareCard): ShareCard => ({
    messageContentType: MessageContentType.ACTIVITY,
    label: `[活动]${share.activityName}`,
    shareId: share.activityId,
    share,
  }),
  community: (share: CommunityShareCard): ShareCard => ({
    messageContentType: MessageContentType.COMMUNITY,
    label: `[活动]${share.communityName}`,
    shareId: share.communityId,
    share,
  }),
  // An article with the id 12 and the title "Camp" gives the shareId 12 and the label
  // "[活动推文]Camp".
  article: (share: ArticleCard): ShareCard => ({
    messageContentType: MessageContentType.ARTICLE,
    label: `[活动推文]${share.tweetsTitle}`,
    shareId: share.id,
    share,
  }),
};
