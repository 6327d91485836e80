/*
 * Maps a shared card and the side that looks at it to a page name with its params, or to undefined
 * when a press should lead nowhere.
 */
import { UserType } from '@/services/storage/signInState';
import { type ChatMessageInfo, MessageContentType } from '@/shared/api/types';

/**
 * Has the order of arguments that StackActions.push takes, so useChatRoom can spread it.
 */
type Page = [name: string, params: object];

const { POST, COMMUNITY, ACTIVITY, ARTICLE } = MessageContentType;

/** The page that a shared card leads to. The organisers' side has none for posts and articles. */
export function pageOfCard(
  { messageContentType, share }: ChatMessageInfo,
  userType: number,
): Page | undefined {
  // Also keeps the destructuring below from failing on a share that is null.
  if (!share) return undefined;
  const { postId, communityId, activityId, isMultiple, id } = share;
  const isUser = userType === UserType.USER;
  switch (messageContentType) {
    case POST:
      return isUser ? ['DynamicDetail', { postId }] : undefined;
    case COMMUNITY:
      return [isUser ? 'Community' : 'CommunityPreview', { communityId }];
    case ACTIVITY:
      return [isUser ? 'ActivityHome' : 'ActivityPreview', { activityId, isMultiple }];
    case ARTICLE:
      // The share holds the article's id as id, but the page gets it as tweetsId.
      return isUser ? ['ArticlePage', { tweetsId: id }] : undefined;
    default:
      return undefined;
  }
}
