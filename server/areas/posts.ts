import {
  type DynamicInfo,
  PostAuthor,
  type PublishPostParam,
  type TopicRecord,
  type TrackDate,
} from '../../src/shared/api/types';
import { MOST_MENTIONS, MOST_TOPICS } from '../../src/shared/postRules';
import type { Caller, Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { isStaff } from '../base/roles';
import { pushToAll } from '../base/socket';
import {
  activityOf,
  areFriends,
  communityOf,
  groupOf,
  newId,
  paged,
  pageOf,
  roleOf,
  tables,
  userOf,
} from '../base/store';
import type { Activity, Post, StoredComment, Topic } from '../base/tables';
import { schedule, unschedule } from '../base/timers';
import { dayOf } from '../base/times';
import { absolute, withoutHost } from '../base/urls';
import { isForbidden } from '../rules/forbidden';
import { changeFrame } from '../rules/notify';
import {
  commentRow,
  commentsOf,
  isLikedBy,
  isShownTo,
  likesOf,
  newestOf,
  newestPosts,
  postOf,
  postRow,
  shownPost,
  stillOf,
  tellMentioned,
  tellOfPost,
  textOf,
} from '../rules/posts';
import { communityFor, communityForUser, communityToChange } from '../rules/rights';
import {
  activityRow,
  communitiesOf,
  communityCard,
  communityRow,
  oneSessionEach,
  userRow,
} from '../rules/rows';
import { isVisibleTo } from '../rules/visibility';

const REVIEW_MS = 3000;
const MOST_PICTURES = 9;
const MOST_TOPIC_CHARACTERS = 30;

/** The latest that stands below this row; by pages as long as no row is named. */
const older = <Row>(
  rows: Row[],
  idOf: (row: Row) => number,
  { cursor, ...page }: { cursor?: number | null; page?: number | null; size?: number | null },
) =>
  cursor && cursor > 0
    ? paged(
        rows.filter((row) => idOf(row) < cursor),
        { page: 1, size: page.size },
      )
    : pageOf(rows, page);

const isSamePost = ({ state, postContent, files, ...post }: Post, body: PublishPostParam) =>
  (state === 'shown' || state === 'inReview') &&
  postContent === body.postContent &&
  post.releaseType === (body.releaseType ?? 0) &&
  (post.communityId ?? 0) === (body.communityId ?? 0) &&
  (post.activityId ?? 0) === (body.activityId ?? 0) &&
  post.postLocation === body.postLocation &&
  files.length === body.picOrVideoFile.length &&
  body.picOrVideoFile.every((file) => files.some(({ fileUrl }) => fileUrl === withoutHost(file.fileUrl)));

const topicRow = ({ id, topicName, topicUrl }: Topic): TopicRecord => ({
  id,
  topicName,
  topicUrl: absolute(topicUrl),
  interaction: tables.postTopics
    .where({ topicId: id })
    .filter(({ postId }) => postOf(postId)?.state === 'shown').length,
});

const byInteraction = (one: TopicRecord, other: TopicRecord) =>
  other.interaction - one.interaction || one.id - other.id;

function topicNamed(topicName: string): Topic {
  const known = tables.topics.find({ topicName });
  if (known) return known;
  const topic = { id: newId(), topicName, topicUrl: '/picture/photo/topic.png', isHot: false };
  tables.topics.insert(topic);
  return topic;
}

/** The community that a post is written in or for, once its author may do so. */
function communityToWriteIn(caller: Caller, { releaseType, communityId }: PublishPostParam) {
  if (releaseType === PostAuthor.COMMUNITY) return communityFor(caller, communityId, 'staff');
  if (!communityId) return undefined;
  // Everybody finds the button for it on its page.
  return communityForUser(caller, communityId);
}

function linkable(caller: Caller, activityId: number | null) {
  if (!activityId) return undefined;
  const activity = activityOf(activityId);
  if (!activity || !isVisibleTo(activity, caller.user.userId)) throw new Refusal('关联的活动不存在');
  return activityId;
}

/** What begins next, then what has begun, the latest first. */
function* activitiesToLink(): Iterable<Activity> {
  const sorted = tables.activities.sorted();
  const next = tables.activities.firstAbove(Date.now());
  for (let i = next; i < sorted.length; i++) yield sorted[i] as Activity;
  for (let i = next - 1; i >= 0; i--) yield sorted[i] as Activity;
}

/** A comment below a post that the caller may read. */
function shownComment(caller: Caller, commentId: number | null | undefined): StoredComment {
  const comment = tables.postComments.find({ rowId: commentId ?? 0 });
  if (!comment) throw new Refusal('评论不存在');
  shownPost(caller, comment.postId);
  return comment;
}

/** Who has asked for a post's comments since its last one, or wrote that: they may still have the post open. */
const readersOf = new Map<number, Set<number>>();

/** Has open pages of a post ask for its comments again, by which they hear of the next one, too. */
function tellReaders(postId: number, writerId: number) {
  const readers = readersOf.get(postId);
  readersOf.set(postId, new Set([writerId]));
  pushToAll(({ userId }) => userId !== writerId && !!readers?.has(userId), changeFrame);
}

/** Everybody who should hear of a comment, each once and of what concerns them most. */
function tellOfComment(post: Post, comment: StoredComment, answered?: StoredComment) {
  const { userId, rowId, mentionedIds } = comment;
  const nick = userRow(userOf(userId)!, 0).userNick;
  const news = new Map<number, string>();
  for (const id of mentionedIds) if (areFriends(id, userId)) news.set(id, `${nick}在评论中提到了您`);
  news.set(post.userId, `${nick}评论了您的动态`);
  if (answered) news.set(answered.userId, `${nick}回复了您的评论`);
  for (const [readerId, messageTitle] of news)
    tellOfPost(post, readerId, {
      kind: 'comment',
      messageTitle,
      messageContent: comment.commentContent,
      actorId: userId,
      commentId: rowId,
    });
}

/** The posts below their days. */
function trackOf(posts: Post[], viewerId: number): (Post | TrackDate)[] {
  const thisYear = new Date().getFullYear();
  let lastDay = '';
  return posts
    .filter((post) => isShownTo(post, viewerId))
    .sort((one, other) => other.createTime - one.createTime || other.postId - one.postId)
    .flatMap((post) => {
      const day = dayOf(post.createTime);
      if (day === lastDay) return [post];
      lastDay = day;
      const [year = '', month, date = ''] = day.split('-');
      const heading = { date, month: String(Number(month)), year: Number(year) === thisYear ? '' : year };
      return [heading, post];
    });
}

const topicNamesIn = ({ topicName }: PublishPostParam) => [
  ...new Set(topicName.map((name) => name.trim()).filter(Boolean)),
];

const refuseManyMentions = (ids: number[]) =>
  refuseIf(new Set(ids).size > MOST_MENTIONS, `最多选择${MOST_MENTIONS}人`);

function refuseUnfit(
  { postContent, picOrVideoFile, atFriendsIds, topicIds }: PublishPostParam,
  topicNames: string[],
) {
  refuseIf(!postContent.trim() && picOrVideoFile.length === 0, '请输入内容或选择图片');
  refuseIf(picOrVideoFile.length > MOST_PICTURES, `最多可发布${MOST_PICTURES}张图片`);
  refuseIf([postContent, ...topicNames].some(isForbidden), '内容包含违禁词，请修改后重试');
  refuseIf(
    topicNames.some((name) => name.length > MOST_TOPIC_CHARACTERS),
    '话题名称过长',
  );
  refuseIf(new Set([...topicIds, ...topicNames]).size > MOST_TOPICS, '最多添加五个话题');
  refuseManyMentions(atFriendsIds);
}

/** A post as it is stored, once its author may write in the community and about the activity that it names. */
function postFrom(caller: Caller, body: PublishPostParam): Post {
  const { picOrVideoFile, atFriendsIds, postContent, uuid } = body;
  return {
    postId: newId(),
    userId: caller.user.userId,
    releaseType: body.releaseType === PostAuthor.COMMUNITY ? PostAuthor.COMMUNITY : PostAuthor.USER,
    communityId: communityToWriteIn(caller, body)?.communityId,
    activityId: linkable(caller, body.activityId),
    postContent,
    mentionedIds: atFriendsIds.filter((id) => userOf(id) && !userOf(id)?.isDelete),
    files: [...picOrVideoFile]
      .sort((one, other) => (one.fileOrder ?? 0) - (other.fileOrder ?? 0))
      .map((file) => ({
        ...file,
        fileUrl: withoutHost(file.fileUrl),
        videoCoverUrl: withoutHost(file.videoCoverUrl ?? ''),
      })),
    postLocation: body.postLocation,
    postLongitude: body.postLongitude,
    postLatitude: body.postLatitude,
    createTime: Date.now(),
    state: picOrVideoFile.length > 0 ? 'inReview' : 'shown',
    uuid,
  };
}

export const posts: Handlers<
  | 'publishPost'
  | 'cancelPublishPost'
  | 'delPost'
  | 'getPostById'
  | 'findInFollowedAndRecommend'
  | 'getCommunityDynamicList'
  | 'getCommunityBusinessPost'
  | 'postUnbindPost'
  | 'getTrack'
  | 'dynamicLike'
  | 'likePostComment'
  | 'addPostComment'
  | 'getPostComments'
  | 'getPostChildComments'
  | 'getHotTopic'
  | 'getTopicList'
  | 'getTopicDetail'
  | 'getTopicPostList'
  | 'getActivityPostList'
  | 'getPostCommunityList'
  | 'getPostMemberList'
> = {
  publishPost(caller, body) {
    const { topicIds, uuid } = body;
    const topicNames = topicNamesIn(body);
    refuseUnfit(body, topicNames);
    // Whoever didn't hear the answer sends the same again. Files are stored anew for each post, so they tell it, too.
    const sent = tables.posts
      .where({ userId: caller.user.userId })
      .find((post) => (uuid && post.uuid === uuid) || (post.files.length > 0 && isSamePost(post, body)));
    if (sent) {
      // The app waits for the end of the review, also when that was long ago.
      if (sent.state === 'shown' && sent.files.length > 0) schedule('post', sent.postId, REVIEW_MS);
      return sent.postId;
    }
    const post = postFrom(caller, body);
    const { postId } = post;
    tables.posts.insert(post);
    const chosen = topicIds.filter((id) => tables.topics.has({ id }));
    for (const topicId of new Set([...chosen, ...topicNames.map((name) => topicNamed(name).id)]))
      tables.postTopics.insert({ postId, topicId });
    if (post.state === 'inReview') schedule('post', postId, REVIEW_MS);
    else tellMentioned(post);
    return postId;
  },
  cancelPublishPost({ user }, { postId }) {
    const post = postOf(postId);
    refuseIf(post?.userId !== user.userId || post?.state !== 'inReview', '该动态已发布，无法取消');
    if (!post) return;
    unschedule('post', post.postId);
    tables.posts.change(post, { state: 'cancelled' });
  },
  delPost(caller, { postId }) {
    // Somebody else was quicker, or the answer got lost.
    if (tables.posts.has({ postId: postId ?? 0, state: 'deleted' })) return;
    const post = shownPost(caller, postId);
    const { userId, releaseType, communityId } = post;
    const isOwn = userId === caller.user.userId;
    const mayDelete =
      releaseType === PostAuthor.COMMUNITY && isStaff(roleOf(caller.user.userId, communityId ?? 0));
    refuseIf(!isOwn && !mayDelete, '您不能删除该动态');
    unschedule('post', post.postId);
    tables.posts.change(post, { state: 'deleted' });
  },

  getPostById: (caller, { postId }) => postRow(shownPost(caller, postId), caller.user.userId),
  findInFollowedAndRecommend({ user: { userId } }, { isFriend, ...page }) {
    const followed = () => [
      ...tables.follows
        .where({ userId })
        .flatMap((row) => tables.posts.where({ userId: row.followedUserId })),
      ...tables.memberships
        .where({ userId })
        .flatMap(({ communityId }) => tables.posts.where({ communityId })),
    ];
    const posts = isFriend ? newestOf(followed(), userId) : newestPosts(userId);
    return pageOf(posts, page).map((post) => postRow(post, userId));
  },
  getCommunityDynamicList(caller, { communityId, ...page }) {
    const { userId } = caller.user;
    const community = communityForUser(caller, communityId);
    const posts = newestOf(tables.posts.where({ communityId: community.communityId }), userId);
    return pageOf(posts, page).map((post) => ({
      ...postRow(post, userId),
      ...(post.releaseType === PostAuthor.COMMUNITY ? communityCard(community) : {}),
    }));
  },
  getCommunityBusinessPost(caller, { communityId, maxRowId, ...page }) {
    const community = communityFor(caller, communityId, 'staff');
    const { userId } = caller.user;
    const found = newestOf(tables.posts.where({ communityId: community.communityId }), userId);
    return older(found, (post) => post.postId, { cursor: maxRowId, ...page }).map((post) =>
      postRow(post, userId),
    );
  },
  postUnbindPost(caller, { communityId, postId }) {
    const community = communityToChange(caller, communityId, 'staff');
    const post = shownPost(caller, postId);
    // It has left the community already.
    if (!post.communityId) return;
    refuseIf(
      post.communityId !== community.communityId || post.releaseType === PostAuthor.COMMUNITY,
      '该动态不在您的圈子中',
    );
    tables.posts.change(post, { communityId: undefined });
  },
  getTrack({ user }, { userId, page, size }) {
    const owner = userId || user.userId;
    const rows = trackOf(tables.posts.where({ userId: owner, releaseType: PostAuthor.USER }), user.userId);
    return pageOf(rows, { page, size }).map((row): DynamicInfo | TrackDate =>
      'postContent' in row ? postRow(row, user.userId) : row,
    );
  },

  dynamicLike(caller, { postId, likeStatus }) {
    const post = shownPost(caller, postId);
    const { userId, userNick } = caller.user;
    const known = tables.postLikes.find({ postId: post.postId, userId });
    if (known) return tables.postLikes.change(known, { isLiked: !!likeStatus });
    if (!likeStatus) return;
    tables.postLikes.insert({ postId: post.postId, userId, isLiked: true });
    tellOfPost(post, post.userId, {
      kind: 'like',
      messageTitle: `${userNick}赞了您的动态`,
      messageContent: textOf(post),
      actorId: userId,
    });
  },
  likePostComment(caller, { commentId, likeStatus }) {
    const { rowId } = shownComment(caller, commentId);
    const like = { commentId: rowId, userId: caller.user.userId };
    if (!likeStatus) tables.commentLikes.removeWhere(like);
    else if (!tables.commentLikes.has(like)) tables.commentLikes.insert(like);
  },
  addPostComment(caller, body) {
    const post = shownPost(caller, body.postId);
    const { commentContent, atUserList, commentParentId, uuid } = body;
    refuseIf(!commentContent.trim() && atUserList.length === 0, '请输入评论内容');
    refuseIf(isForbidden(commentContent), '内容包含违禁词，请修改后重试');
    refuseManyMentions(atUserList);
    const answered = commentParentId ? tables.postComments.find({ rowId: commentParentId }) : undefined;
    refuseIf(commentParentId && (answered?.postId !== post.postId || answered.isDelete), '该评论已删除');
    const writer = { postId: post.postId, userId: caller.user.userId };
    // Whoever didn't hear the answer sends the same again.
    const sent = uuid ? tables.postComments.find({ ...writer, uuid }) : undefined;
    const comment: StoredComment = sent ?? {
      ...writer,
      rowId: newId(),
      commentContent,
      mentionedIds: [...new Set(atUserList)].filter((id) => userOf(id)),
      topId: answered ? answered.topId || answered.rowId : 0,
      parentId: answered?.rowId ?? 0,
      createTime: Date.now(),
      isDelete: false,
      uuid,
    };
    if (!sent) {
      tables.postComments.insert(comment);
      tellOfComment(post, comment, answered);
      tellReaders(post.postId, writer.userId);
    }
    const { rowId, createTime, createTimeStr } = commentRow(comment, caller.user.userId);
    return { id: rowId, createTime, createTimeStr };
  },
  getPostComments(caller, { postId, lastCommentId, ...page }) {
    const post = shownPost(caller, postId);
    readersOf.set(post.postId, (readersOf.get(post.postId) ?? new Set()).add(caller.user.userId));
    const top = tables.postComments.where({ postId: post.postId, topId: 0 }).toReversed();
    const shown = older(top, (comment) => comment.rowId, { cursor: lastCommentId, ...page });
    return {
      commentList: shown.map((comment) => commentRow(comment, caller.user.userId)),
      commentTotal: commentsOf(post.postId),
      likeTotal: likesOf(post.postId),
    };
  },
  getPostChildComments(caller, { commentId, lastCommentId, ...page }) {
    const { rowId: topId } = shownComment(caller, commentId);
    const replies = tables.postComments.where({ topId }).toReversed();
    return older(replies, (comment) => comment.rowId, { cursor: lastCommentId, ...page }).map((comment) =>
      commentRow(comment, caller.user.userId),
    );
  },

  getHotTopic: (_, page) =>
    paged(tables.topics.where({ isHot: true }).map(topicRow).sort(byInteraction), page),
  getTopicList(_, { topicName, ...page }) {
    const word = topicName?.trim().toLowerCase() ?? '';
    const found = tables.topics.all().filter((topic) => topic.topicName.toLowerCase().includes(word));
    return paged(found.map(topicRow).sort(byInteraction), page);
  },
  getTopicDetail(_, { id }) {
    const topic = tables.topics.find({ id: id ?? 0 });
    if (!topic) throw new Refusal('话题不存在');
    return topicRow(topic);
  },
  getTopicPostList({ user: { userId } }, { topicId, ...page }) {
    const found = tables.postTopics
      .where({ topicId: topicId ?? 0 })
      .map(({ postId }) => postOf(postId))
      .filter((post): post is Post => post?.state === 'shown' && isShownTo(post, userId))
      .sort((one, other) => other.createTime - one.createTime || other.postId - one.postId);
    return pageOf(found, page).map((post) => {
      const [file] = post.files;
      const author = userRow(userOf(post.userId)!, userId);
      // Who of its staff wrote it stays the community's own business.
      const community = post.releaseType === PostAuthor.COMMUNITY ? communityOf(post.communityId) : undefined;
      return {
        postId: post.postId,
        fileUrl: file && absolute(stillOf(file)),
        postContent: textOf(post),
        userAvatarUrl: community ? absolute(community.communityProfilePictureUrl) : author.userAvatarUrl,
        userNick: community?.communityName ?? author.userNick,
        isLiked: isLikedBy(post.postId, userId),
        likedNum: likesOf(post.postId),
      };
    });
  },

  getActivityPostList({ user: { userId } }, { name, communityId, ...page }) {
    const word = name?.trim() ?? '';
    const found = oneSessionEach(activitiesToLink(), (activity) => {
      const group = groupOf(activity);
      return (
        !activity.isDissolved &&
        group.activityName.includes(word) &&
        (!communityId || group.communityId === communityId) &&
        isVisibleTo(activity, userId)
      );
    });
    return pageOf(found, page).map((activity) => activityRow(activity, userId));
  },
  getPostMemberList(caller, { communityId, keyword, ...page }) {
    const { communityId: id } = communityFor(caller, communityId, 'staff');
    const word = keyword?.trim() ?? '';
    const members = tables.memberships
      .where({ communityId: id })
      .map(({ userId }) => tables.users.get({ userId }))
      .filter((user) => !user.isDelete && user.userNick.includes(word));
    return paged(members, page).map((user) => userRow(user, caller.user.userId));
  },
  getPostCommunityList: ({ user: { userId } }, { name, ...page }) =>
    paged(
      communitiesOf(userId).filter(({ communityName }) => communityName.includes(name?.trim() ?? '')),
      page,
    ).map((community) => communityRow(community, userId)),
};
