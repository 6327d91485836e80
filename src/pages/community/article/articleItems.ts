import type { ActivityListItem, CommunityRow } from '@/shared/api/types';

/** A paragraph, the address of a picture or a video, or what an article is about. */
export type ArticleItem =
  | { kind: 'text' | 'picture' | 'video'; text: string }
  | { kind: 'activity'; activity: ActivityListItem }
  | { kind: 'community'; community: CommunityRow };

const PICTURE = /\.(?:jpg|jpeg|png|gif|JPG|JPEG|PNG|GIF)$/;
const VIDEO = /\.(?:mp4|mov|m4v|3gp|avi|m3u8|webm)$/;
const MOST_SHARED = 100;

function itemOf(item: unknown): ArticleItem[] {
  if (typeof item === 'string') {
    const [address = ''] = item.split('?');
    if (PICTURE.test(address)) return [{ kind: 'picture', text: item }];
    return [{ kind: VIDEO.test(address) ? 'video' : 'text', text: item }];
  }
  if (typeof item !== 'object' || item === null) return [];
  return 'communityId' in item && item.communityId
    ? [{ kind: 'community', community: item as CommunityRow }]
    : [{ kind: 'activity', activity: item as ActivityListItem }];
}

/** An article's body, as it was sent; a text that can't be read has no items. */
function read(content: string): unknown[] {
  try {
    const items: unknown = JSON.parse(content);
    return Array.isArray(items) ? items : [];
  } catch {
    return [];
  }
}

export const articleItems = (content: string): ArticleItem[] => read(content).flatMap(itemOf);

/** What a friend reads of an article before opening it: the first Chinese characters of its body. */
export const shareText = (content: string) =>
  JSON.stringify(read(content))
    .replace(/[^\u4E00-\u9FA5]/g, '')
    .slice(0, MOST_SHARED);
