import { useEffect, useMemo, useRef } from 'react';
import type { Evaluation } from '@/components/cells/Comment';
import { getLayoutbyTheme, measureTextHeight, TEXT_THEME } from '@/components/page/TextMeasurer/layouts';
import { px } from '@/fe-design/px';
import type { TextLayout } from '@/services/storage/commonService';
import {
  type DynamicInfo,
  FileType,
  PostAuthor,
  type PostFile,
  PostMedia,
  type PostMention,
  PostStatus,
  ReplyType,
  type SysNotify,
  type TrackDate,
} from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { isPortrait } from './DynamicCell/isPortrait';
import type { AnswerNotice, PostNotice } from './DynamicCell/types';

/** Measures a text at a width, cut at a number of lines. */
type Measure = (width: number, mostLines: number, text: string) => Promise<number>;

/** Each size is rounded to the screen's pixels by itself, as the cards' own are. */
const sum = (...sizes: number[]) => sizes.reduce((height, size) => height + px(size), 0);

const firstVideo = (files: readonly PostFile[]) => files.find(({ fileType }) => fileType === FileType.VIDEO);

/** The pictures or the video of a card, with the space around them. */
function mediaHeight({ postContentType, postFiles }: DynamicInfo) {
  const files = postFiles ?? [];
  const [first] = files;
  const room = postContentType === PostMedia.PICTURES || postContentType === PostMedia.VIDEO ? px(10) : 0;
  if (!first) return room;
  if (postContentType === PostMedia.PICTURES) {
    const single = isPortrait(first) ? 163 : 130;
    return sum(files.length === 1 ? single : 92, 10) + room;
  }
  if (postContentType !== PostMedia.VIDEO) return px(92);
  const video = firstVideo(files);
  return px(video && isPortrait(video) ? 163 : 140) + room;
}

function trackMediaHeight({ postContentType, postFiles }: DynamicInfo) {
  const files = postFiles ?? [];
  const [first] = files;
  if (!first) return 0;
  const video = firstVideo(files);
  let height = 92;
  if (postContentType === PostMedia.PICTURES && files.length === 1) height = isPortrait(first) ? 163 : 130;
  if (postContentType === PostMedia.VIDEO) height = video && isPortrait(video) ? 260 : 130;
  return sum(height, 12);
}

const linksHeight = ({ postActivityInfo, postLocation }: DynamicInfo) =>
  (postActivityInfo ? px(64) : 0) + (postLocation ? sum(28, 10) : 0);

const mentionRun = (users: readonly PostMention[] = []) =>
  users.map(({ userNick }) => `@${userNick}  `).join('');

/** How high the cards will be drawn. */
export function heightEstimators(measure: Measure) {
  const textHeight = async (width: number, mostLines: number, text: string) =>
    text ? measure(width, mostLines, text) : 0;

  return {
    /** In search results. */
    getCellHeight: async (post?: DynamicInfo) =>
      post && sum(14, 36, 2, 23) + (await textHeight(300, 3, post.postContent)) + mediaHeight(post),

    /** In the Find tab, and among the posts that a user liked. */
    getCommunityCellHeight: async (post?: DynamicInfo) =>
      post &&
      sum(14, 36, 2, 24, 40, 23) +
        (await textHeight(px(292), 3, post.postContent)) +
        mediaHeight(post) +
        linksHeight(post) +
        (post.postCommunityInfo ? sum(24, 8) : 0),

    /** In the organisers' list. */
    async getDynamicListHeight(post?: DynamicInfo) {
      if (!post) return undefined;
      const { postContent = '', releaseType } = post;
      const text = validate.isEmptyText(postContent) ? postContent : postContent.trim();
      return (
        sum(14, 36, 2, 24, 40, 13) +
        (await textHeight(px(292), 17, text)) +
        mediaHeight(post) +
        linksHeight(post) +
        (releaseType === PostAuthor.USER ? 0 : px(34))
      );
    },

    /** In a user's track, whose posts stand below their days. */
    async getTrackCellHeight(row?: DynamicInfo | TrackDate) {
      if (!row) return undefined;
      if (!row.postId) return px(32);
      const post = row as DynamicInfo;
      const topics = (post.topics ?? []).map(({ topic }) => `#${topic}#`).join('  ');
      const mentions = (post.postMention ?? []).map(({ userNick }) => `@${userNick}`).join('  ');
      return (
        sum(2, 24, 20, 10, 20) +
        (await textHeight(292, 2, post.postContent?.trim())) +
        (await measure(292, 8, topics)) +
        (await measure(292, 8, mentions)) +
        trackMediaHeight(post) +
        linksHeight(post) +
        (post.postCommunityInfo ? px(34) : 0)
      );
    },

    async getSystemNoticeHeigth(notice?: SysNotify) {
      if (!notice) return undefined;
      const { messageContent, userAvatarUrl, userNick, joinGroupId, isApplyForFree } = notice;
      const about = userAvatarUrl && userNick ? `········${userNick}` : '';
      const text = messageContent ? `${messageContent}${about}`.trim() : '';
      return (
        sum(27, 50, 47) + (await textHeight(310, 8, text)) + (joinGroupId || isApplyForFree ? px(40) : 0)
      );
    },

    /** Comments, mentions, likes and answers. */
    async getCommentLikeHeigth(notice?: PostNotice | AnswerNotice) {
      if (!notice) return undefined;
      const { postInfo, parentCommentInfo, activityInfo } = notice as Partial<PostNotice & AnswerNotice>;
      const text = `${notice.answerContent || notice.commentContent || ''}${mentionRun(notice.atFriendList)}`;
      let box = parentCommentInfo || activityInfo ? 136 : 80;
      if (postInfo?.postStatus === PostStatus.DELETED) box = 50;
      return sum(40, 8, 14, box, 40) + (await measure(345, 10, text || ' '));
    },

    /** An activity's reviews, as its organisers see them. */
    async getEventReviewsHeigth(review?: Evaluation) {
      if (!review) return undefined;
      const { commentContent, commentPics = [], replyList = [] } = review;
      const followUp = replyList.find(({ replyType }) => replyType === ReplyType.FOLLOW_UP);
      const reply = replyList.find(({ replyType }) => replyType === ReplyType.ORGANISER);
      let height = sum(10, 16, 50, 60, 30, 59) + Math.ceil(commentPics.length / 3) * px(110);
      height += await measure(px(315), 8, commentContent?.trim() || ' ');
      if (followUp) height += px(47) + (await measure(px(315), 10, followUp.replyContent?.trim() || ' '));
      if (reply) height += px(56) + (await measure(px(315), 8, reply.replyContent ?? ''));
      return height;
    },
  };
}

/** A row as a list keeps it: by its `type` the list knows that it is drawn anew only when it is replaced. */
export type MeasuredRow<Row> = Row & { type: 'ITEM'; __itemHeight?: number };

/** So long the estimates of a page may keep the frames of a list waiting that scrolls meanwhile. */
const SLICE_MS = 4;
const pause = () => new Promise((resolve) => setTimeout(resolve));

/** The rows with the heights at which a list first lays them out. */
export async function withHeights<Row extends object>(
  rows: readonly Row[],
  estimate: (row: Row) => Promise<number | undefined>,
): Promise<MeasuredRow<Row>[]> {
  const measured: MeasuredRow<Row>[] = [];
  let since = Date.now();
  for (const row of rows) {
    measured.push({ ...row, type: 'ITEM', __itemHeight: await estimate(row) });
    if (Date.now() - since < SLICE_MS) continue;
    await pause();
    since = Date.now();
  }
  return measured;
}

/** Estimates the rows of long lists, so that those can be placed before they are drawn. */
export function useLayoutService() {
  const layout = useRef<TextLayout>(undefined);
  useEffect(() => {
    layout.current = getLayoutbyTheme(TEXT_THEME.Dynamic);
  }, []);
  return useMemo(
    () =>
      heightEstimators((width, mostLines, text) => measureTextHeight(layout.current, width, mostLines, text)),
    [],
  );
}
