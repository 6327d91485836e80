import type { AnswerNoticeItem, CommentNoticeItem, CommunityDynamicInfo } from '@/shared/api/types';

/** A post as a list holds it, with what the lists themselves add. */
export type ListedPost = CommunityDynamicInfo & {
  /** In the organisers' own list, cards lead neither to the community nor call an activity one. */
  activeB?: boolean;
  /** The row's height before it is drawn. */
  __itemHeight?: number;
  /** Draws the time line of a user's own posts. */
  showBorder?: boolean;
};

/** Somebody commented, mentioned the user or liked a post. */
export type PostNotice = CommentNoticeItem;
/** Somebody answered a question about an activity. */
export type AnswerNotice = AnswerNoticeItem;

export interface PostProps {
  dynamic: ListedPost;
}

export type PostAction = (post: ListedPost) => void;
