import { expect, it } from 'vitest';
import type { DynamicInfo, PublishPostParam } from '../../src/shared/api/types';
import { Club, Who } from '../seed/names';
import { otherIds } from '../seed/people';
import { BackEnd } from '../test/backEnd';

const [OK, REFUSED] = [10000, 50000];
const { LIN, SU, ZHOU, XIN, LUO, TANG } = Who;
const [MING = 0, MING_MING = 0] = otherIds;

const backEnd = await BackEnd.forTests();

const draft = (changes: Partial<PublishPostParam>): PublishPostParam => ({
  activityId: null,
  atFriendsIds: [],
  communityId: null,
  picOrVideoFile: [],
  postContent: '出门走走',
  postLocation: '',
  postLatitude: 0,
  postLongitude: 0,
  topicIds: [],
  topicName: [],
  ...changes,
});
const file = (fileOrder: number) => ({
  fileUrl: `${backEnd.url}/bucket/https/picture/${fileOrder}.png`,
  fileType: 0,
  fileWidth: 3,
  fileHeight: 4,
  fileOrder,
});
const publish = async (userId: number, changes: Partial<PublishPostParam>) =>
  (await backEnd.as(userId, 'publishPost', draft(changes))).data as number;
const read = (userId: number, postId: number) => backEnd.as(userId, 'getPostById', { postId });
const newest = async (userId: number) =>
  (await backEnd.as(userId, 'findInFollowedAndRecommend', { page: 1, size: 1 })).data[0]?.postId;

it('writes mentions by their present names and finds known topics again', async () => {
  const postId = await publish(LIN, {
    postContent: `{${MING_MING}} {${MING}} {999} #跑步 #江边${`{${MING}}`.repeat(1000)}`,
    atFriendsIds: [MING, MING_MING],
    topicName: ['江边', '跑步'],
  });
  const { data } = await read(XIN, postId);
  expect(data.postContent).toMatch(/^@小明明 @小明 \{999\} #跑步 #江边@小明/);
  // Every reader's app looks for each of them.
  expect(data.postMention.map(({ userId }) => userId)).toEqual([MING_MING, MING]);
  expect(data.topics).toMatchObject([
    { topicId: 3, topic: '跑步', hotTopic: 1 },
    { topic: '江边', hotTopic: 0 },
  ]);
  expect(await newest(XIN)).toBe(postId);
});

it.each([
  ['a user', LIN, {}, SU],
  ['a community', ZHOU, { releaseType: 1, communityId: Club.HIKE }, LIN],
])('tells of a mention by %s only whoever could be chosen for it', async (_case, writerId, side, chosen) => {
  const mentioned = [chosen, XIN];
  const unread = () =>
    Promise.all(
      mentioned.map(
        async (id) => (await backEnd.as(id, 'queryAllTypeNotify')).data.SYSTEM_NOTIFY.comMessageNum,
      ),
    );
  const [before = 0] = await unread();
  await publish(writerId, { ...side, postContent: `{${chosen}}{${XIN}}`, atFriendsIds: mentioned });
  expect(await unread()).toEqual([before + 1, 0]);
});

it('tells of a mention in a comment only friends, and takes no more mentions than can be chosen', async () => {
  const comment = (...atUserList: number[]) =>
    backEnd.as(LIN, 'addPostComment', {
      postId,
      commentContent: '看',
      atUserList,
      commentParentId: null,
      commentTopParentId: null,
      repliedUserId: null,
    });
  const postId = await publish(LIN, {});
  await comment(SU, XIN);
  const unread = async (id: number) =>
    (await backEnd.as(id, 'queryAllTypeNotify')).data.SYSTEM_NOTIFY.comMessageNum;
  expect([await unread(SU), await unread(XIN)]).toEqual([1, 0]);
  const six = otherIds.slice(0, 6);
  const refused = { errorCode: REFUSED, msg: '最多选择5人' };
  expect(await comment(...six)).toMatchObject(refused);
  expect(await backEnd.as(LIN, 'publishPost', draft({ atFriendsIds: six }))).toMatchObject(refused);
});

it('takes a post once that is sent again, and the same words twice that are written anew', async () => {
  const postId = await publish(LIN, { uuid: 'one' });
  expect(await publish(LIN, { uuid: 'one' })).toBe(postId);
  expect(await publish(LIN, { uuid: 'two' })).not.toBe(postId);

  const withPicture = await publish(LIN, { picOrVideoFile: [file(0)] });
  await backEnd.control('age', { minutes: 5 });
  expect(await publish(LIN, { picOrVideoFile: [file(0)] })).toBe(withPicture);
});

it('shows a video by the picture that its writer has sent along', async () => {
  const cover = `${backEnd.url}/bucket/https/picture/cover.png`;
  const postId = await publish(LIN, { picOrVideoFile: [{ ...file(0), fileType: 1, videoCoverUrl: cover }] });
  expect((await read(LIN, postId)).data.postFiles).toMatchObject([{ videoCoverUrl: cover }]);
});

it.each([
  ['passes by itself', async () => backEnd.control('age', { minutes: 1 }), OK],
  ['is refused', (id: number) => backEnd.control('review', { kind: 'post', id, pass: false }), REFUSED],
  ['is cancelled', (postId: number) => backEnd.as(LIN, 'cancelPublishPost', { postId }), REFUSED],
])('keeps a post with pictures to its author until its review %s', async (_case, end, code) => {
  await backEnd.control('hold', { kind: 'post', on: true });
  const postId = await publish(LIN, { picOrVideoFile: [file(1), file(0)] });
  const own = await read(LIN, postId);
  expect(own.data.postFiles.map(({ fileOrder }) => fileOrder)).toEqual([0, 1]);
  expect((await read(SU, postId)).errorCode).toBe(REFUSED);
  expect(await newest(SU)).not.toBe(postId);

  await backEnd.control('hold', { kind: 'post', on: false });
  await end(postId);
  expect((await read(SU, postId)).errorCode).toBe(code);
  expect((await backEnd.as(LIN, 'cancelPublishPost', { postId })).errorCode).toBe(REFUSED);
});

it('counts likes and comments alike wherever the post stands', async () => {
  const postId = await publish(LIN, { communityId: Club.HIKE });
  for (const likeStatus of [true, true, false, true])
    await backEnd.as(SU, 'dynamicLike', { postId, likeStatus });
  const answer = {
    postId,
    atUserList: [],
    commentParentId: null,
    commentTopParentId: null,
    repliedUserId: null,
  };
  const goAlong = async (uuid: string) =>
    (await backEnd.as(SU, 'addPostComment', { ...answer, commentContent: '同去', uuid })).data.id;
  const id = await goAlong('one');
  expect(await goAlong('one'), 'sent again after a lost answer').toBe(id);
  await backEnd.as(ZHOU, 'addPostComment', { ...answer, commentContent: '好', commentParentId: id });

  const { data: list } = await backEnd.as(SU, 'getCommunityDynamicList', { communityId: Club.HIKE, page: 1 });
  expect(list[0]).toMatchObject({ postId, likedNum: 1, isLiked: true, commentNum: 2 });
  const { data: comments } = await backEnd.as(LIN, 'getPostComments', { postId, page: 1, size: 10 });
  expect(comments).toMatchObject({
    commentTotal: 2,
    likeTotal: 1,
    commentList: [{ rowId: id, childCommentCount: 1 }],
  });
  const { data: replies } = await backEnd.as(LIN, 'getPostChildComments', { commentId: id, page: 1 });
  expect(replies).toMatchObject([{ commentContent: '好', repliedUserId: SU, repliedUserNick: '苏晴' }]);
});

it('reads on from the last comment, also after new ones have come', async () => {
  const { data: found } = await backEnd.as(LIN, 'searchByType', {
    type: 4,
    keyword: '塘朗山，脚酸',
    page: 1,
  });
  const { postId } = found.resultList[0] as DynamicInfo;
  const page = async (fields: object) => {
    const reply = await backEnd.as(LIN, 'getPostComments', { postId, size: 10, ...fields });
    return (reply.data.commentList ?? []).map(({ rowId }) => rowId);
  };
  const first = await page({ page: 1 });
  const last = first.at(-1) as number;
  const second = await page({ page: 2, lastCommentId: last });
  expect([first.length, second[0]]).toEqual([10, last - 1]);
});

it.each([
  ['somebody else deletes it', SU, 'delPost', REFUSED],
  ['its author deletes it', LIN, 'delPost', OK],
  ['a barred reader opens it', LUO, 'getPostById', REFUSED],
] as const)('lets only the right people at a post in a community: %s', async (_case, userId, name, code) => {
  const communityId = name === 'getPostById' ? Club.READ : Club.HIKE;
  const postId = await publish(LIN, { communityId });
  expect((await backEnd.as(userId, name, { postId })).errorCode).toBe(code);
});

it('leaves to whom a community bars what they wrote there, and tells them of nothing else in it', async () => {
  const communityId = Club.HIKE;
  const postId = await publish(LIN, { communityId });
  const ban = { communityId, userId: LIN, blackAuth: 2, blackDayNum: 0, blackInfinityTime: true };
  expect((await backEnd.as(ZHOU, 'addBlacklistMember', ban)).errorCode).toBe(OK);

  const unread = async () => (await backEnd.as(LIN, 'queryAllTypeNotify')).data.SYSTEM_NOTIFY.comMessageNum;
  const before = await unread();
  await publish(SU, { communityId, postContent: `{${LIN}}`, atFriendsIds: [LIN] });
  expect(await unread()).toBe(before);

  const { data: track } = await backEnd.as(LIN, 'getTrack', { page: 1, size: 100, lastPostId: 0 });
  expect(track.some((row) => row.postId === postId)).toBe(true);
  // The community isn't there for them.
  expect((await read(LIN, postId)).data.postCommunityInfo).toBeUndefined();
  expect((await backEnd.as(LIN, 'delPost', { postId })).errorCode).toBe(OK);
  expect((await read(SU, postId)).errorCode).toBe(REFUSED);
});

it('has deleted a post also for whoever asks again, not having heard the answer', async () => {
  const postId = await publish(LIN, { communityId: Club.HIKE });
  const remove = async () => (await backEnd.as(LIN, 'delPost', { postId })).errorCode;
  expect([await remove(), await remove()]).toEqual([OK, OK]);
});

it('takes posts in the name of a community from its staff alone, and shows that name below their topic', async () => {
  const inHike = draft({ releaseType: 1, communityId: Club.HIKE, topicName: ['周六集合'] });
  expect((await backEnd.as(LIN, 'publishPost', inHike)).errorCode).toBe(REFUSED);
  const { data: postId } = await backEnd.as(ZHOU, 'publishPost', inHike);
  const topicId = (await read(LIN, postId ?? 0)).data?.topics[0]?.topicId;
  const { data } = await backEnd.as(LIN, 'getTopicPostList', { topicId, page: 1, size: 10 });
  expect(data).toMatchObject([{ postId, userNick: '山野徒步社' }]);
});

it('takes posts in a community from whoever can open its page', async () => {
  const inRead = draft({ communityId: Club.READ });
  expect((await backEnd.as(LUO, 'publishPost', inRead)).errorCode).toBe(REFUSED);
  expect((await backEnd.as(XIN, 'publishPost', inRead)).errorCode).toBe(OK);
});

it('offers an activity to link as long as one of its sessions takes place', async () => {
  const offered = async () =>
    (await backEnd.as(LIN, 'getActivityPostList', { name: '拉坯入门', page: 1 })).data[0]?.activityId;
  const next = (await offered()) ?? 0;
  const end = { activityId: next, communityId: Club.CLAY, reason: '', topFlag: false };
  expect((await backEnd.as(TANG, 'dissolutionActivity', end)).errorCode).toBe(OK);
  expect(await offered()).toBeGreaterThan(next);
});
