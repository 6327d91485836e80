import {
  type DynamicInfo,
  FileType,
  MessageContentType,
  PostAuthor,
  type PostComment,
  type PostFile,
  PostMedia,
} from '../../src/shared/api/types';
import type { Caller } from '../base/caller';
import { Refusal } from '../base/refusal';
import { type Frame, onMissed, push } from '../base/socket';
import { activityOf, areFriends, communityOf, groupOf, roleOf, tables, userOf } from '../base/store';
import type { Post, StoredComment, Topic } from '../base/tables';
import { unschedule, whenDue } from '../base/timers';
import { momentText } from '../base/times';
import { absolute } from '../base/urls';
import { tell } from './notify';
import { activityRow, avatarOf, communityCard, userRow } from './rows';
import { isHiddenFrom, isVisibleTo } from './visibility';

// What becomes of a post, and how one is sent.

/** What shows a file where no video plays. */
export const stillOf = ({ fileType, fileUrl, videoCoverUrl }: PostFile) =>
  videoCoverUrl || (fileType === FileType.VIDEO ? '' : fileUrl);

export const postOf = (postId: number | null | undefined) => tables.posts.find({ postId: postId ?? 0 });

const nickOf = (userId: number) => userRow(tables.users.get({ userId }), 0).userNick;

/** The ids of those whom the text mentions, in its order. Readers' apps look for each in the text: none comes twice. */
const mentionsIn = ({ postContent, mentionedIds }: Post) => {
  const marked = new Set([...postContent.matchAll(/\{(\d+)\}/g)].map(([, id]) => Number(id)));
  return [...marked].filter((id) => mentionedIds.includes(id) && userOf(id));
};

/** The text as everybody reads it. */
export const textOf = ({ postContent, mentionedIds }: Post) =>
  postContent.replace(/\{(\d+)\}/g, (mark, id) =>
    mentionedIds.includes(Number(id)) && userOf(Number(id)) ? `@${nickOf(Number(id))}` : mark,
  );

const topicsOf = ({ postId }: Post): Topic[] =>
  tables.postTopics
    .where({ postId })
    .map(({ topicId }) => tables.topics.find({ id: topicId }))
    .filter((topic) => !!topic);

export const likesOf = (postId: number) => tables.postLikes.count({ postId, isLiked: true });
export const isLikedBy = (postId: number, userId: number) =>
  tables.postLikes.has({ postId, userId, isLiked: true });
export const commentsOf = (postId: number) => tables.postComments.where({ postId, isDelete: false }).length;

/** Until its review has ended, a post is its author's alone. */
export function isShownTo({ state, userId, releaseType, communityId }: Post, viewerId: number): boolean {
  const isOwn = userId === viewerId;
  if (state !== 'shown') return state === 'inReview' && isOwn;
  // Whoever was barred keeps what they wrote in the community, but not what they wrote in its name.
  const isKept = isOwn && releaseType === PostAuthor.USER;
  return isKept || !communityId || !isHiddenFrom(viewerId, communityId);
}

/** The post that a call names. */
export function shownPost({ user }: Caller, postId: number | null | undefined): Post {
  const post = postOf(postId);
  if (!post || !isShownTo(post, user.userId)) throw new Refusal('动态不存在或已被删除');
  return post;
}

/** Those of some posts that somebody may read, the newest first. */
export const newestOf = (posts: Iterable<Post>, viewerId: number): Post[] =>
  [...new Set(posts)]
    .filter((post) => post.state === 'shown' && isShownTo(post, viewerId))
    .sort((a, b) => b.createTime - a.createTime || b.postId - a.postId);

/** Posts that everybody may read, the newest first. */
export function* newestPosts(viewerId: number, isWanted: (post: Post) => boolean = () => true) {
  const posts = tables.posts.sorted();
  for (let i = posts.length - 1; i >= 0; i--) {
    const post = posts[i] as Post;
    if (post.state === 'shown' && isWanted(post) && isShownTo(post, viewerId)) yield post;
  }
}

function linkedActivity({ activityId }: Post, viewerId: number): DynamicInfo['postActivityInfo'] {
  const activity = activityOf(activityId);
  if (!activity || !isVisibleTo(activity, viewerId)) return undefined;
  const { activityName, activityPosterUrl, activityTimeStr, isMultiple } = activityRow(activity, viewerId);
  return {
    activityId: activity.activityId,
    activityName,
    activityPosterUrl,
    activityTimeStr,
    multiStatus: isMultiple,
    activityCommunityId: groupOf(activity).communityId,
  };
}

export function postRow(post: Post, viewerId: number): DynamicInfo {
  const { postId, releaseType, files } = post;
  const author = tables.users.get({ userId: post.userId });
  const { userId, userNick, userAvatarUrl, userSex, verified, extUserInfo } = userRow(author, viewerId);
  const known = communityOf(post.communityId);
  const isThere = known && !known.isDismissed && !isHiddenFrom(viewerId, known.communityId);
  const community = isThere ? known : undefined;
  const text = textOf(post);
  const place = ({ topicName }: Topic) => text.indexOf(`#${topicName}`);
  return {
    postId,
    userId,
    userNick,
    userAvatarUrl,
    userSex,
    verified,
    extUserInfo,
    createPostDateStr: momentText(post.createTime),
    releaseType,
    postCommunityInfo: community && communityCard(community),
    officalCommunityFlag: releaseType === PostAuthor.COMMUNITY && !!community?.officialCommunityFlag,
    postCommunityUserInfo:
      releaseType === PostAuthor.COMMUNITY ? { userNick, userAvatarUrl: avatarOf(author) } : undefined,
    postContent: text,
    postContentType:
      files.length === 0
        ? PostMedia.NONE
        : files[0]?.fileType === FileType.VIDEO
          ? PostMedia.VIDEO
          : PostMedia.PICTURES,
    postFiles: files.map((file) => ({
      ...file,
      fileUrl: absolute(file.fileUrl),
      videoCoverUrl: absolute(file.videoCoverUrl ?? ''),
    })),
    postMention: mentionsIn(post).map((id) => ({ userId: id, userNick: nickOf(id) })),
    topics: topicsOf(post)
      .sort((one, other) => place(one) - place(other))
      .map(({ id, topicName, isHot }) => ({ topicId: id, topic: topicName, hotTopic: isHot ? 1 : 0 })),
    postActivityInfo: linkedActivity(post, viewerId),
    postLocation: post.postLocation,
    postLongitude: post.postLongitude,
    postLatitude: post.postLatitude,
    isLiked: isLikedBy(postId, viewerId),
    likedNum: likesOf(postId),
    commentNum: commentsOf(postId),
    sharedNum: tables.messages.count({ shareId: postId, messageContentType: MessageContentType.POST }),
  };
}

export function commentRow(comment: StoredComment, viewerId: number): PostComment {
  const { rowId, postId, userId, commentContent, createTime, isDelete, parentId } = comment;
  const { userNick, userAvatarUrl } = userRow(tables.users.get({ userId }), viewerId);
  const answered = tables.postComments.find({ rowId: parentId });
  return {
    rowId,
    postId,
    userId,
    userNick,
    userAvatarUrl,
    commentContent: isDelete ? '该评论已删除' : commentContent,
    atFriendList: comment.mentionedIds.map((id) => ({ userId: id, userNick: nickOf(id) })),
    createTime,
    createTimeStr: momentText(createTime),
    isLiked: tables.commentLikes.has({ commentId: rowId, userId: viewerId }),
    likedNum: tables.commentLikes.count({ commentId: rowId }),
    isDelete,
    childCommentCount: tables.postComments.count({ topId: rowId }),
    repliedUserId: answered?.userId ?? null,
    repliedUserNick: answered ? nickOf(answered.userId) : '',
    commentStatus: 0,
  };
}

/** Tells somebody what has become of a post, unless they can't open it. */
export function tellOfPost(post: Post, userId: number, news: Omit<Parameters<typeof tell>[1], 'postId'>) {
  if (isShownTo(post, userId)) tell({ userId }, { ...news, postId: post.postId });
}

/** Tells those whom a post mentions, as soon as they can read it: only members or friends can be chosen for that. */
export function tellMentioned(post: Post) {
  const { userId, releaseType, communityId = 0 } = post;
  const canBeChosen = (id: number) =>
    releaseType === PostAuthor.COMMUNITY ? !!roleOf(id, communityId) : areFriends(id, userId);
  for (const mentionedId of mentionsIn(post).filter(canBeChosen))
    tellOfPost(post, mentionedId, {
      kind: 'comment',
      messageTitle: `${nickOf(userId)}在动态中提到了您`,
      messageContent: textOf(post),
      actorId: userId,
    });
}

/** So long the app waits for the end of a review. */
const AWAITED_MS = 180_000;

/** In whose name the post was written. */
const authorOf = ({ userId, releaseType, communityId }: Post) => ({
  userId,
  communityId: releaseType === PostAuthor.COMMUNITY ? communityId : undefined,
});

const resultOf = ({ postId, state }: Post): Frame => ({
  msgType: 'TYPE_TEXT',
  msgSubType: 'TYPE_REFRESH_POST',
  msgId: postId,
  // The quotes belong to it.
  msgData: JSON.stringify(state === 'shown' ? 'SUCCESS' : 'FAIL'),
});

/** Ends a post's review. */
export function decidePost(postId: number, isPassed: boolean) {
  const post = postOf(postId);
  if (post?.state !== 'inReview') throw new Refusal('该动态不在审核中');
  unschedule('post', postId);
  tables.posts.change(post, { state: isPassed ? 'shown' : 'rejected' });
  if (isPassed) tellMentioned(post);
  push(authorOf(post), () => resultOf(post));
}

whenDue('post', (postId) => {
  const post = postOf(postId);
  if (post?.state === 'inReview') decidePost(postId, true);
  // It was sent again after its review, whose end the app could not yet relate to it.
  else if (post) push(authorOf(post), () => resultOf(post));
});

// The app passes over what it isn't waiting for.
onMissed(({ userId, communityId }, send) => {
  for (const post of tables.posts.where({ userId })) {
    const isAwaited = post.files.length > 0 && post.createTime > Date.now() - AWAITED_MS;
    const isDecided = post.state === 'shown' || post.state === 'rejected';
    if (isAwaited && isDecided && authorOf(post).communityId === communityId) send(resultOf(post));
  }
});
