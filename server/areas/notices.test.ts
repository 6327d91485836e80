import { expect, it } from 'vitest';
import type { SysNotify } from '../../src/shared/api/types';
import { tables } from '../base/store';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { SU, ZHOU, XIN } = Who;
const [TO_ME, MINE, LIKES] = [1, 2, 3];

const backEnd = await BackEnd.forTests();

const unreadOf = async (userId: number) => {
  const { SYSTEM_NOTIFY: known } = (await backEnd.as(userId, 'queryAllTypeNotify')).data;
  return [known.comMessageNum, known.likeMessageNum];
};
const noticesOf = async (userId: number, type: number, more = {}) =>
  (await backEnd.as(userId, 'getNotifyComment', { type, page: 1, size: 5, ...more })).data;

async function publish(userId: number, postContent: string, atFriendsIds: number[] = []) {
  const body = {
    postContent,
    atFriendsIds,
    activityId: null,
    communityId: null,
    picOrVideoFile: [],
    postLatitude: 0,
    postLongitude: 0,
    postLocation: '',
    releaseType: 0,
    topicIds: [],
    topicName: [],
  };
  return (await backEnd.as(userId, 'publishPost', body as never)).data as number;
}

const comment = (userId: number, postId: number, commentContent: string, parentId: number | null = null) =>
  backEnd.as(userId, 'addPostComment', {
    postId,
    commentContent,
    commentParentId: parentId,
    commentTopParentId: parentId,
    repliedUserId: null,
    atUserList: [],
  });

it('leads from a comment, a mention or a like to the post, also when that is gone', async () => {
  await backEnd.as(SU, 'addFriend', { userId: XIN });
  await backEnd.as(XIN, 'addFriend', { userId: SU });
  const postId = await publish(XIN, `和{${SU}}一起去`, [SU]);
  const first = await comment(SU, postId, '还有名额吗');
  await comment(XIN, postId, '有的', first.data.id);
  await backEnd.as(SU, 'dynamicLike', { postId, likeStatus: true });
  expect([await unreadOf(XIN), await unreadOf(SU)]).toEqual([
    [1, 1],
    [2, 0],
  ]);

  const [answer, mention] = await noticesOf(SU, TO_ME);
  expect(answer).toMatchObject({
    userId: XIN,
    commentContent: '有的',
    commentTopParentId: first.data.id,
    parentCommentInfo: { commentContent: '还有名额吗' },
    postInfo: { postId, postStatus: 0, postContent: '和@苏晴一起去' },
  });
  expect(await noticesOf(SU, TO_ME, { page: 2, lastMessageId: answer?.messageId })).toMatchObject([
    { messageId: mention?.messageId },
  ]);
  expect((await noticesOf(SU, MINE))[0]).toMatchObject({ userId: SU, commentContent: '还有名额吗' });
  expect(await unreadOf(SU)).toEqual([0, 0]);

  await backEnd.as(XIN, 'delPost', { postId });
  expect((await noticesOf(XIN, LIKES))[0]).toMatchObject({
    userId: SU,
    postInfo: { postId, postStatus: 2, postContent: '' },
  });
  expect((await backEnd.as(SU, 'getMyLikeData', { page: 1, size: 10 })).data).not.toContainEqual(
    expect.objectContaining({ postInfo: expect.objectContaining({ postId }) }),
  );
});

it('offers a free place in a notice, once', async () => {
  const activityId = 1001;
  const { data: kinds } = await backEnd.as(ZHOU, 'getActivitySaleTicketList', { activityId });
  const ticketId = kinds[0]?.ticketId ?? 0;
  await backEnd.as(XIN, 'followingCommunity', { communityId: Club.HIKE, follow: true });
  await backEnd.as(ZHOU, 'addActivityFreeUser', { activityId, ticketId, userIdList: [XIN] });
  const offer = async () => {
    const query = { page: 1, size: 10, type: 3, isB: false, activityId };
    const { data } = await backEnd.as(XIN, 'getQuerySysNotify', query);
    return data[0] as SysNotify;
  };
  const { questionAnswerId = 0, ...shown } = await offer();
  expect(shown).toMatchObject({ isApplyForFree: true, messageStatus: 0, communityId: Club.HIKE });
  const decide = () =>
    backEnd.as(XIN, 'handleActivityFreeUserApply', {
      activityId,
      handleAction: false,
      ticketId: questionAnswerId,
    });
  expect([(await decide()).errorCode, (await decide()).errorCode]).toEqual([10000, 50000]);
  expect((await offer()).messageStatus).toBe(3);
});

it('can no longer answer an offer once there is nothing to take part in', async () => {
  const offer = tables.freeInvites.find({ messageStatus: 0 })!;
  const { activityId, userId } = offer;
  const seen = async () => {
    const query = { page: 1, size: 50, type: 3, isB: false, activityId };
    const { data } = await backEnd.as(userId, 'getQuerySysNotify', query);
    return data.find(({ isApplyForFree }) => isApplyForFree);
  };
  expect(await seen()).toMatchObject({ messageStatus: 0, buttonContent: '' });
  await backEnd.control('age', { minutes: 60 * 24 * 365 });
  expect(await seen()).toMatchObject({ messageStatus: 5, buttonContent: '活动已结束' });
});

it('counts whoever follows, leaves and comes back as one new fan', async () => {
  const communityId = Club.HIKE;
  const follow = (isWanted: boolean) =>
    backEnd.as(XIN, 'followingCommunity', { communityId, follow: isWanted, answer: '' });
  const fans = async () => {
    const { data } = await backEnd.as(ZHOU, 'getQueryFansList', { communityId, size: 50, lastId: -1 });
    return data.filter(({ userId }) => userId === XIN).length;
  };
  const unread = () => tables.notices.count({ userId: ZHOU, communityId, kind: 'newFan', isRead: false });
  const before = unread();
  for (const isWanted of [true, false, true]) expect((await follow(isWanted)).errorCode).toBe(10000);
  expect([unread() - before, await fans()]).toEqual([1, 1]);
  // Known already, and new once more.
  for (const isWanted of [false, true]) await follow(isWanted);
  expect([unread(), await fans()]).toEqual([1, 1]);
});
