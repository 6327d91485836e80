import { describe, expect, it } from 'vitest';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const [OK, REFUSED] = [10000, 50000];
const { LIN, SU, ZHOU, XIN, LUO } = Who;

const backEnd = await BackEnd.forTests();

describe("a community's page", () => {
  const activities = async (userId: number, communityId: number) =>
    (await backEnd.as(userId, 'getCommunityActivityList', { communityId, page: 1, size: 100 })).data;
  const names = async (userId: number, communityId: number) =>
    (await activities(userId, communityId)).map(({ activityName }) => activityName);

  it.each<[string, userId: number, communityId: number, home: object]>([
    ['a stranger', XIN, Club.HIKE, { statusCode: 0, communityMembershipStatus: 0, dismissed: 0 }],
    ['a follower', LIN, Club.HIKE, { statusCode: 2, communityMembershipStatus: 2, userNick: '林小满' }],
    ['its owner', ZHOU, Club.HIKE, { statusCode: 2, communityMembershipStatus: 1 }],
    ['who waits for an answer', Who.HE, Club.READ, { statusCode: 1, communityMembershipStatus: 3 }],
    ['who comes too late', LIN, Club.MARKET, { dismissed: 1 }],
  ])('knows %s', async (_name, userId, communityId, home) => {
    const { data } = await backEnd.as(userId, 'getCommunityHomeInfo', { communityId });
    expect(data.communityHome).toMatchObject(home);
  });

  it('counts just the activities that its list shows, the pinned one first', async () => {
    for (const userId of [LIN, XIN]) {
      const { data } = await backEnd.as(userId, 'getCommunityHomeInfo', { communityId: Club.HIKE });
      expect(await activities(userId, Club.HIKE)).toHaveLength(data.communityHome.activityNum);
      const search = { keyword: data.communityHome.communityName, type: 2, page: 1 };
      expect((await backEnd.as(userId, 'searchByType', search)).data.resultList).toMatchObject([
        { activityNum: data.communityHome.activityNum },
      ]);
    }
    const forFans = await names(LIN, Club.HIKE);
    expect(forFans[0]).toBe('梧桐山日出徒步');
    expect(forFans).toContain('圈内老友聚会');
    expect(forFans).not.toContain('因台风取消的海岸线穿越');
    expect(await names(XIN, Club.HIKE)).not.toContain('圈内老友聚会');
    // What it holds with another community stands on both pages.
    expect(await names(LIN, Club.RUN)).toContain('大梅沙海边露营');
  });

  it('counts each visit once, however often the app asks for it', async () => {
    const views = async (userId: number) =>
      (await backEnd.as(userId, 'getCommunityHomeInfo', { communityId: Club.HIKE })).data.communityHome
        .communityPageviews;
    const first = Number(await views(LIN));
    expect([Number(await views(LIN)), Number(await views(SU))]).toEqual([first, first + 1]);
    await backEnd.control('age', { minutes: 60 });
    expect(Number(await views(LIN))).toBe(first + 2);
  });

  it('has news of its activities until they were looked at', async () => {
    const news = async () =>
      (await backEnd.as(LIN, 'followedCommunityList', {})).data.find(
        ({ communityId }) => communityId === Club.HIKE,
      )?.updateNewsNum;
    expect(await news()).toBeGreaterThan(0);
    await names(LIN, Club.HIKE);
    expect(await news()).toBe(0);
  });

  it('lists activities to who is barred from them, and is closed to who is barred from all', async () => {
    expect(await names(LUO, Club.HIKE)).toContain('梧桐山日出徒步');
    const [activity] = await activities(LUO, Club.HIKE);
    const collect = { activityId: activity?.activityId, isInterest: true };
    expect((await backEnd.as(LUO, 'updateInterestStatus', collect)).errorCode).toBe(OK);
    for (const name of [
      'getCommunityHomeInfo',
      'getCommunityActivityList',
      'getCommunityMemberList',
    ] as const)
      expect((await backEnd.as(LUO, name, { communityId: Club.READ })).errorCode).toBe(REFUSED);
  });

  it('finds members by nickname and remark, who runs it before the others', async () => {
    const members = async (keyword?: string) =>
      (await backEnd.as(LIN, 'getCommunityMemberList', { communityId: Club.HIKE, keyword, page: 1 })).data;
    expect((await members()).slice(0, 3).map(({ membershipStatusId }) => membershipStatusId)).toEqual([
      1, 10, 16,
    ]);
    expect((await members('领队老周')).map(({ userNick }) => userNick)).toEqual(['周野']);
  });
});

describe('a review', () => {
  const due = async () => {
    const { data } = await backEnd.as(LIN, 'getCommentListVO', { page: 1, size: 50 });
    return data.filter(({ commentStatus }) => !commentStatus);
  };
  const body = (commentId: number) => ({
    commentId,
    commentStr: '很好',
    commentStar: 1,
    commentImg: '/a.png,/b.png,',
  });

  it("counts in the community's rating from its writing to its end", async () => {
    const [first, ...others] = await due();
    const { commentId = 0, communityId } = first ?? {};
    expect((await backEnd.as(LIN, 'getPendingNum')).data).toBe(others.length + 1);
    const oneStar = async () =>
      (await backEnd.as(LIN, 'getCommunityCommentInfo', { communityId })).data.star1Num;
    expect(await oneStar()).toBe(0);
    await backEnd.as(LIN, 'commitComment', body(commentId));
    expect(await oneStar()).toBe(1);
    const written = (await backEnd.as(LIN, 'commentInfo', { commentId })).data;
    expect(written.commentPics).toEqual([`${backEnd.url}/a.png`, `${backEnd.url}/b.png`]);
    await backEnd.as(LIN, 'commitCommentReply', { commentId, replyContent: '补充一句' });
    await backEnd.as(LIN, 'delComment', { commentId });
    expect((await backEnd.as(LIN, 'delComment', { commentId })).errorCode).toBe(10000);
    expect(await oneStar()).toBe(0);
    expect((await due()).map((row) => row.commentId)).toContain(commentId);
  });

  it('belongs to its writer, and is written and added to once', async () => {
    const [{ commentId = 0 } = {}] = await due();
    const codes = [
      await backEnd.as(SU, 'commitComment', body(commentId)),
      await backEnd.as(LIN, 'commitComment', { ...body(commentId), commentStar: 0 }),
      await backEnd.as(LIN, 'commitCommentReply', { commentId, replyContent: '太早' }),
      await backEnd.as(LIN, 'commitComment', body(commentId)),
      await backEnd.as(LIN, 'commitComment', body(commentId)),
      await backEnd.as(LIN, 'commitCommentReply', { commentId, replyContent: '补充' }),
      await backEnd.as(LIN, 'commitCommentReply', { commentId, replyContent: '再补充' }),
    ].map(({ errorCode }) => errorCode);
    expect(codes).toEqual([REFUSED, REFUSED, REFUSED, OK, REFUSED, OK, REFUSED]);
    const [reply] = (await backEnd.as(LIN, 'commentInfo', { commentId })).data.replyList;
    expect((await backEnd.as(SU, 'delReply', { replyId: reply?.replyId })).errorCode).toBe(REFUSED);
    expect((await backEnd.as(LIN, 'delReply', { replyId: reply?.replyId })).errorCode).toBe(OK);
  });
});

describe('an article', () => {
  const tweetsId = 1;
  const threads = async (page = 1) =>
    (await backEnd.as(LIN, 'getActivityTweetsComments', { tweetsId, page, size: 5 })).data.tweetsCommentList;
  const write = (userId: number, tweetsCommentContent: string, parent = '', uuid = '') =>
    backEnd.as(userId, 'addActivityTweetsComment', {
      tweetsId,
      tweetsCommentContent,
      tweetsCommentParentId: parent,
      uuid,
    });

  it('leaves the list of comments out once there are no more', async () => {
    expect([(await threads(1))?.length, (await threads(2))?.length, await threads(3)]).toEqual([
      5,
      5,
      undefined,
    ]);
  });

  it('keeps a deleted comment in its place while answers stand below it', async () => {
    await write(SU, '问一句');
    const asked = (await threads())?.[0];
    await write(LIN, '答一句', String(asked?.rowId));
    const remove = (userId: number) =>
      backEnd.as(userId, 'updateActivityTweetsComment', {
        tweetsId,
        tweetsCommentId: asked?.rowId,
        tweetsCommentStatus: 1,
      });
    expect((await remove(LIN)).errorCode).toBe(REFUSED);
    await remove(SU);
    expect((await threads())?.[0]).toMatchObject({
      tweetsCommentStatus: 1,
      tweetsCommentContent: '',
      childTweetsComment: [{ tweetsCommentContent: '答一句', repliedUserId: SU }],
    });
    expect((await write(XIN, '太晚了', String(asked?.rowId))).errorCode).toBe(REFUSED);
  });

  it('holds a comment once that is sent again because its answer was lost', async () => {
    const mine = async () =>
      (await threads())?.filter(({ tweetsCommentContent }) => tweetsCommentContent === '同去').length;
    for (const uuid of ['one', 'one', 'two']) await write(SU, '同去', '', uuid);
    expect(await mine()).toBe(2);
  });

  it('counts a like once, however often it is sent', async () => {
    const total = async () =>
      (await backEnd.as(LIN, 'getActivityTweetsCommentAndLikeTotal', { tweetsId })).data.tweetsLikeNum;
    const before = await total();
    for (const isLike of [true, true]) await backEnd.as(LIN, 'likeActivityTweets', { tweetsId, isLike });
    expect(await total()).toBe(before + 1);
    for (const isLike of [false, false]) await backEnd.as(LIN, 'likeActivityTweets', { tweetsId, isLike });
    expect(await total()).toBe(before);
  });
});

it('keeps what is asked, answered and said about an activity once when it is sent again after a lost answer', async () => {
  const about = { activityId: 1001, communityId: Club.HIKE, userId: SU };
  const twice = async (send: () => Promise<unknown>) => {
    await send();
    await send();
  };
  const asked = async () => (await backEnd.as(SU, 'getActivityQuestionList', about)).data;
  const before = (await asked()).length;
  const question = { ...about, questionContent: '能停车吗？', questionImage: '' };
  await twice(() => backEnd.as(SU, 'getActivityQuestionAddQuestion', question));
  const [{ questionId = 0 } = {}] = await asked();
  const answer = { questionId, answerContent: '能', answerImage: '', answerType: 1, userId: XIN };
  await twice(() => backEnd.as(XIN, 'getActivityQuestionAddAnswer', answer));
  const after = await asked();
  expect(after).toHaveLength(before + 1);
  expect(after[0]?.answerList).toHaveLength(1);

  const say = (userId: number, uuid: string) =>
    backEnd.as(userId, 'sendActivityChatMessage', { activityId: 1001, messageContent: '同去', uuid });
  await say(SU, 'first');
  await say(XIN, 'other');
  await say(SU, 'first');
  await say(SU, 'second');
  const page = { activityId: 1001, page: 1, size: 30, maxRowId: null };
  const { data: said } = await backEnd.as(SU, 'getActivityChatMessageList', page);
  const writers = said.filter(({ messageContent }) => messageContent === '同去').map(({ userId }) => userId);
  expect(writers).toEqual([SU, XIN, SU]);
});
