/*
 * Calls the endpoints with which staff look after a community, as different users, and checks what
 * staff, fans and visitors see afterwards. The tests talk to one BackEnd instance, whose as method
 * sends a call in a user's name and gives back errorCode, msg and data. A refusal is an ordinary
 * answer to be read from these, not an exception. Tests that need days to pass use the age
 * control, which takes minutes, and a few look straight into the tables.
 */
import { describe, expect, it } from 'vitest';
import {
  BanScope,
  type CommunityEditInfo,
  MembershipStatus,
  PermissionType,
} from '../../src/shared/api/types';
import { blankCommunity } from '../../src/shared/communityRules';
import { tables } from '../base/store';
import { TicketState } from '../base/tables';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

/**
 * The two values of errorCode that these tests tell apart; a refused call also leaves data
 * undefined where the tests look at it.
 */
const [OK, REFUSED] = [10000, 50000];
const { LIN, ZHOU, CHEN, XU, SU, HE, XIN, GAO } = Who;

const backEnd = await BackEnd.forTests();

/**
 * A complete form that is accepted as it stands. Tests of single fields lay them over it, so that
 * a refusal can only come from the field they change.
 */
const record: CommunityEditInfo = {
  ...blankCommunity,
  communityName: '周三跑团',
  communityProfilePictureUrl: '/bucket/club.png',
  communityBackgroundPictureUrl: '/bucket/ground.png',
  communityProvince: '广东省',
  communityCity: '深圳市',
  communityBackgroundColor: '4B9FE3',
};
/**
 * Yields 2 when the user is in at once, 1 when the request waits for consent, and undefined when
 * it is refused, as for a wrong answer or a ban.
 */
const follow = async (userId: number, communityId: number, answer = '') =>
  (await backEnd.as(userId, 'followingCommunity', { communityId, follow: true, answer })).data;
/**
 * Looks as LIN unless told otherwise. Fetching the page counts as a view of the community, which
 * the test of today's figures relies on.
 */
const homeOf = async (communityId: number, userId: number = LIN) =>
  (await backEnd.as(userId, 'getCommunityHomeInfo', { communityId })).data?.communityHome;

describe('a community that somebody makes', () => {
  const make = async () => (await backEnd.as(XIN, 'createCommunity', record)).data;
  // Sends the whole form each time, so a field left out goes back to its value in record, not to
  // what an earlier edit had set. That is why the question is passed again with each change of the
  // approval type.
  const edit = (communityId: number, fields: Partial<CommunityEditInfo>) =>
    backEnd.as(XIN, 'updateCommunity', { ...record, communityId, ...fields });
  // Settles the request of HE alone, so a test has to let HE apply first.
  const decide = (communityId: number, agreeFlag: boolean) =>
    backEnd.as(XIN, 'agreeFriendShipApply', { isB: true, communityId, userId: HE, agreeFlag });

  // Sending the same form twice must give the same id. The owner counts as a member here, hence
  // memberNumber 1. An array given to toMatchObject must also match in length, so a second
  // community in XIN's list would fail the test.
  it('is theirs, and is there for others at once; sent again, it stays one', async () => {
    const communityId = await make();
    expect(await make()).toBe(communityId);
    expect(await homeOf(communityId)).toMatchObject({ communityName: '周三跑团', memberNumber: 1 });
    const { data } = await backEnd.as(XIN, 'getCommunitySwitchInfoList', { page: 1, size: 20 });
    expect(data).toMatchObject([{ communityId, membershipStatusId: 1, officialCommunityFlag: false }]);
  });

  // Goes through three rules on one community: open to all, by answer, and by consent. Each must
  // hold for the very next request after the edit.
  it('lets people in by the rule that it has just been given', async () => {
    const communityId = await make();
    expect(await follow(LIN, communityId)).toBe(2);

    const question = { communityApprovalQuestion: '几点集合？', communityApprovalAnswer: '8am' };
    await edit(communityId, { communityApprovalTypeId: PermissionType.ANSWER, ...question });
    // SU first gives a wrong answer and is free to try again. The second answer has full-width
    // capitals and a trailing wide space, yet matches 8am: width, case and outer blanks do not
    // count.
    expect([await follow(SU, communityId, '9am'), await follow(SU, communityId, '８ＡＭ\u3000')]).toEqual([
      undefined,
      2,
    ]);

    // The answer of the previous rule is still sent, but under AUDIT nothing is compared: any text
    // leaves the request waiting, which gives 1.
    await edit(communityId, { communityApprovalTypeId: PermissionType.AUDIT, ...question });
    expect(await follow(HE, communityId, '随便')).toBe(1);
  });

  // Each row holds a way for the waiting to end, the statusCode that HE then sees, and the title
  // of his notice. Opening the community lets the waiting in, while a change to a required answer
  // turns them away, since they never gave one that could be compared.
  it.each([
    ['agreed', (communityId: number) => decide(communityId, true), 2, '关注申请已通过'],
    ['refused', (communityId: number) => decide(communityId, false), 0, '关注申请未通过'],
    [
      'not needed any more',
      (communityId: number) => edit(communityId, { communityApprovalTypeId: PermissionType.ALL }),
      2,
      '关注申请已通过',
    ],
    [
      'replaced by a right answer',
      (communityId: number) =>
        edit(communityId, {
          communityApprovalTypeId: PermissionType.ANSWER,
          communityApprovalQuestion: '几点集合？',
          communityApprovalAnswer: '8',
        }),
      0,
      '关注申请未通过',
    ],
  ])('tells whoever waits for its consent, which is %s', async (_name, end, statusCode, messageTitle) => {
    const communityId = await make();
    const communityApprovalTypeId = PermissionType.AUDIT;
    await edit(communityId, { communityApprovalTypeId, communityApprovalQuestion: '几点集合？' });
    expect(await follow(HE, communityId)).toBe(1);
    // The way to end it is a function because the community's id exists only once the test runs.
    // Its answer is checked first, so that a refused edit is not mistaken for a missing notice.
    expect((await end(communityId)).errorCode).toBe(OK);
    expect(await homeOf(communityId, HE)).toMatchObject({ statusCode });
    const query = { communityId, type: 4, isB: false, page: 1, size: 10 };
    // One expected entry means exactly one notice: whoever waits is told once.
    expect((await backEnd.as(HE, 'getQuerySysNotify', query)).data).toMatchObject([{ messageTitle }]);
    // The staff has nothing left to decide, and one more fan if he was let in.
    const list = { communityId, applyType: 1, page: 1, size: 10 };
    expect((await backEnd.as(XIN, 'getQueryApplyMessage', list)).data).toMatchObject({
      FOLLOW_COMMUNITY_APPLY_NOTICE: { followedApplyNum: 0, fansNum: statusCode === 2 ? 1 : 0 },
    });
  });

  // The order matters: HE applies, is then barred, and only after that is the community opened.
  // Opening it would let in whoever still waits, so the ban has to win over the new rule.
  it('asks nobody to follow it anew who is barred from it', async () => {
    const communityId = await make();
    const question = { communityApprovalQuestion: '几点集合？' };
    await edit(communityId, { communityApprovalTypeId: PermissionType.AUDIT, ...question });
    await follow(HE, communityId);
    // The empty number of days is accepted because a ban without end does not read it.
    const ban = { blackAuth: BanScope.COMMUNITY, blackDayNum: '', blackInfinityTime: true };
    await backEnd.as(XIN, 'addBlacklistMember', { communityId, userId: HE, ...ban });
    await edit(communityId, { communityApprovalTypeId: PermissionType.ALL });
    const query = { communityId, type: 4, isB: false, page: 1, size: 10 };
    const { data } = await backEnd.as(HE, 'getQuerySysNotify', query);
    // A single notice is expected after both steps, and it gives the ban as the reason, with no
    // invitation to follow again.
    expect(data).toMatchObject([{ messageContent: '拒绝原因：您无法关注该圈子' }]);
  });

  // HE loads the first question, the staff changes it, and only then does his answer arrive. The
  // question travels with the answer, so the staff reads the book title below the question about
  // books, not below the one about Sunday.
  it('reads an answer below the question that it was written for', async () => {
    const communityId = await make();
    const ask = (communityApprovalQuestion: string) =>
      edit(communityId, { communityApprovalTypeId: PermissionType.AUDIT, communityApprovalQuestion });
    await ask('最近读了什么书？');
    const { data: seen } = await backEnd.as(HE, 'checkCanJoinCommunity', { communityId });
    await ask('周日下午几点能到？');
    const answer = { question: seen?.question, answer: '《活着》' };
    await backEnd.as(HE, 'followingCommunity', { communityId, follow: true, ...answer });
    const { data } = await backEnd.as(XIN, 'getQueryApplyMessage', { communityId, applyType: 1 });
    // The request is found through the staff's list, as msgId is needed to open its details.
    const msgId = data?.FOLLOW_COMMUNITY_APPLY_NOTICE?.userApplyListVOList[0]?.msgId;
    expect((await backEnd.as(XIN, 'getFollowedDetail', { communityId, msgId })).data).toMatchObject(answer);
  });

  // The answer 9 is wrong both times; only the question sent along differs. If it is still the
  // current one, the answer is called wrong. If not, the user learns that the question has
  // changed, since trying again on the old one could not help.
  it('tells whoever answers a question that was changed meanwhile that there is another one', async () => {
    const communityId = await make();
    const question = { communityApprovalQuestion: '几点集合？', communityApprovalAnswer: '8' };
    await edit(communityId, { communityApprovalTypeId: PermissionType.ANSWER, ...question });
    const refusalOf = async (question: string) =>
      (await backEnd.as(HE, 'followingCommunity', { communityId, follow: true, answer: '9', question })).msg;
    expect(await refusalOf('几点集合？')).toBe('回答错误，请重新输入');
    expect(await refusalOf('几点解散？')).toBe('圈子刚刚更换了问题，请重新回答');
  });

  it('keeps to what its form allows', async () => {
    const communityId = await make();
    // A blank name, one that is too long, one with a forbidden word, a colour that is not six hex
    // digits, consent without a question, and a question without its answer.
    const faults: Partial<CommunityEditInfo>[] = [
      { communityName: ' ' },
      { communityName: '二十一个汉字就是二十一个汉字还是太长了一点点' },
      { communityName: '违禁' },
      { communityBackgroundColor: 'red' },
      { communityApprovalTypeId: PermissionType.AUDIT },
      { communityApprovalTypeId: PermissionType.ANSWER, communityApprovalQuestion: '几点？' },
    ];
    // Each fault is sent by itself over the valid form. The name is read again afterwards to show
    // that a refused edit leaves nothing behind.
    for (const fault of faults) expect((await edit(communityId, fault)).errorCode).toBe(REFUSED);
    expect(await homeOf(communityId)).toMatchObject({ communityName: '周三跑团' });
  });

  // Feeds what the form loads straight back into saving. Whatever getCommunityDetailB gives out
  // must therefore pass the checks of updateCommunity, for the seeded communities too.
  it('can be saved as it is', async () => {
    const owners = tables.memberships.where({ membershipStatusId: MembershipStatus.OWNER });
    for (const { communityId, userId } of owners) {
      if (communityId === Club.MARKET) continue;
      const { data } = await backEnd.as(userId, 'getCommunityDetailB', { communityId });
      expect(await backEnd.as(userId, 'updateCommunity', data)).toMatchObject({ errorCode: OK });
    }
  });

  // The form carries its own copy of the tags, which may be out of date. An edit with an empty
  // communityTags must not wipe out what saveOrUpdateTags has stored in the meantime.
  it('keeps the words that were chosen since its form was opened', async () => {
    const communityId = await make();
    const { data: rowId } = await backEnd.as(XIN, 'addCommunityTagForApp', { communityId, tagName: '夜跑' });
    const { data } = await backEnd.as(XIN, 'getCommunityTagAndHotTag', { communityId });
    const hot = data.hotTag[0];
    // One word from the shared hot list and one that belongs to this community alone. The same two
    // ids are used again below for another community, where only the first may stick.
    const communityTagIdList = [hot?.rowId ?? 0, rowId];
    await backEnd.as(XIN, 'saveOrUpdateTags', { communityId, communityTagIdList });
    await edit(communityId, { communityTags: [] });
    // The tags come back in the order in which their ids were saved.
    expect((await homeOf(communityId))?.communityTags).toEqual([hot?.tagName, '夜跑']);
    // Another community's own word is none of theirs.
    await backEnd.as(ZHOU, 'saveOrUpdateTags', { communityId: Club.HIKE, communityTagIdList });
    expect((await homeOf(Club.HIKE))?.communityTags).toEqual([hot?.tagName]);
  });
});

describe('a ban', () => {
  /** Nobody has a ticket for it. */
  const COMING = 1501;
  // Bars somebody from the hiking club in ZHOU's name. The days may be text or a number, and they
  // do not matter once blackInfinityTime is true.
  const bar = (userId: number, blackAuth: number, blackDayNum: string | number, blackInfinityTime = false) =>
    backEnd.as(ZHOU, 'addBlacklistMember', {
      communityId: Club.HIKE,
      userId,
      blackAuth,
      blackDayNum,
      blackInfinityTime,
    });
  // Two answers in a fixed order: can the user open the activity, and can he open the community? A
  // ban of level 1 gives false and true, one of level 2 gives false twice.
  const sees = async (userId: number) => [
    (await backEnd.as(userId, 'getActivityBottomInfo', { activityId: COMING })).errorCode === OK,
    (await backEnd.as(userId, 'getCommunityHomeInfo', { communityId: Club.HIKE })).errorCode === OK,
  ];
  const barred = async () =>
    (await backEnd.as(ZHOU, 'selectBlacklistMembers', { communityId: Club.HIKE, page: 1 })).data.map(
      ({ userId }) => userId,
    );

  // Seven days are 10080 minutes. The ban is over when exactly that time has passed, with nobody
  // lifting it, and the member also drops off the list.
  it('holds for its days and ends by itself', async () => {
    expect(await sees(LIN)).toEqual([true, true]);
    await bar(LIN, 1, '7');
    expect(await sees(LIN)).toEqual([false, true]);
    expect(await barred()).toContain(LIN);
    await backEnd.control('age', { minutes: 7 * 24 * 60 });
    expect(await sees(LIN)).toEqual([true, true]);
    expect(await barred()).not.toContain(LIN);
  });

  // The second ban takes the place of the first, both in reach and in length, and its day count of
  // 1 has no effect. Removing the member does not end it, so following again is refused. 400 days
  // lie beyond the longest term that can be set, so only a ban without end can still hold then.
  it('goes on when its member leaves, until it is lifted', async () => {
    await bar(LIN, 1, '7');
    await bar(LIN, 2, 1, true);
    expect(await sees(LIN)).toEqual([false, false]);
    await backEnd.as(ZHOU, 'kickOutFans', { communityId: Club.HIKE, userId: LIN });
    expect(await follow(LIN, Club.HIKE)).toBeUndefined();
    await backEnd.control('age', { minutes: 400 * 24 * 60 });
    expect(await sees(LIN)).toEqual([false, false]);
    await backEnd.as(ZHOU, 'delBlacklistMember', { communityId: Club.HIKE, userId: LIN });
    // Only the community's page is checked after the ban is lifted, not the activity.
    expect((await sees(LIN))[1]).toBe(true);
  });

  // The first three rows fail because of their days: empty text turns into 0, 366 is one above the
  // limit, and a term must be whole days. The last row has a valid term and fails because of the
  // person.
  it.each([
    ['a term without days', LIN, ''],
    ['more than a year', LIN, '366'],
    ['half a day', LIN, '0.5'],
    ['the staff', XU, '7'],
  ])('is refused for %s', async (_name, userId, days) => {
    expect((await bar(userId, 1, days)).errorCode).toBe(REFUSED);
  });
});

describe("a community's fans", () => {
  // Flattens the answer into plain text: a heading row becomes its letter in brackets, a fan's row
  // the nickname, so that order and grouping can be compared together.
  const list = async (keyword = '') =>
    (
      await backEnd.as(ZHOU, 'selectCommunityFansList', { communityId: Club.HIKE, keyword, page: 1 })
    ).data.map((row) => (row.isCategory ? `[${row.categoryName}]` : row.userNick));

  it('stand under the letters of their names, those without one at the end', async () => {
    // Saving personal information takes the whole record, so it is loaded first and only the
    // nickname is replaced. Vivi is then filed under #, behind the lettered groups.
    await backEnd.as(XIN, 'updatePersonalInformation', {
      ...(await backEnd.as(XIN, 'getPersonalInformation')).data,
      userNick: 'Vivi',
    });
    await follow(XIN, Club.HIKE);
    const names = await list();
    expect(names.slice(0, 3)).toEqual(['[A]', '阿茶', '阿澈']);
    expect(names.slice(-2)).toEqual(['[#]', 'Vivi']);
    // The staff is looked after elsewhere.
    expect(names).not.toContain('陈果');
    // A keyword is looked up in the nickname, but also finds a user by his account number, as the
    // second search shows. Only headings that still have a fan below them are left.
    expect(await list('小鹿')).toEqual(['[X]', '小鹿']);
    expect(await list('fl100001')).toEqual(['[L]', '林小满']);
  });

  it('come page by page, each with all letters', async () => {
    // Without a size the whole list comes back, which serves as the measure for the pages below.
    const load = async (size?: number, page = 1) => {
      const fields = { communityId: Club.HIKE, keyword: '', page, size };
      const { data } = await backEnd.as(ZHOU, 'selectCommunityFansList', fields);
      return { letters: data.filter((row) => row.isCategory), fans: data.filter((row) => !row.isCategory) };
    };
    const all = await load();
    // Each heading carries the number of fans below it, so together they must account for the
    // whole list.
    expect(all.letters.reduce((sum, row) => sum + (row.isCategory ? row.fansNum : 0), 0)).toBe(
      all.fans.length,
    );
    const SIZE = 7;
    // The bound goes one page past the end. With 10 fans, from takes 0, 7 and 14: the third page
    // has no fans, but must still bring all the letters.
    for (let from = 0; from < all.fans.length + SIZE; from += SIZE)
      expect(await load(SIZE, from / SIZE + 1)).toEqual({
        letters: all.letters,
        fans: all.fans.slice(from, from + SIZE),
      });
  });
});

describe('figures', () => {
  const today = async () => (await backEnd.as(ZHOU, 'queryTodayData', { communityId: Club.HIKE })).data;
  const totals = async () => (await backEnd.as(ZHOU, 'queryCommunityData', { communityId: Club.HIKE })).data;

  // GAO's one look adds one view. GAO and HE join, which makes two new members; HE then unfollows
  // and GAO deletes his account, which makes two lost. Deleting an account thus counts as leaving,
  // and the total ends where it began.
  it('agree with what happened, and belong to yesterday a day later', async () => {
    const [before, sum] = [await today(), await totals()];
    await homeOf(Club.HIKE, GAO);
    await follow(GAO, Club.HIKE);
    await follow(HE, Club.HIKE);
    await backEnd.as(HE, 'followingCommunity', { communityId: Club.HIKE, follow: false, answer: '' });
    const phoneNum = '13900000011';
    // The code has to be sent before it can be read back and used for deleting the account.
    await backEnd.as(GAO, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
    await backEnd.as(GAO, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum), userId: GAO });

    const after = await today();
    expect(after).toMatchObject({
      communityViews: before.communityViews + 1,
      newMemberNumber: before.newMemberNumber + 2,
      lossMemberNumber: before.lossMemberNumber + 2,
      compareNewMemberNumber: before.compareNewMemberNumber + 2,
    });
    expect((await totals()).memberNumberStr).toBe(sum.memberNumberStr);

    // After a full day today is empty, so each comparison is 0 minus yesterday's figure, for
    // instance 0 - 2 = -2.
    await backEnd.control('age', { minutes: 24 * 60 });
    expect(await today()).toMatchObject({
      newMemberNumber: 0,
      compareNewMemberNumber: -after.newMemberNumber,
      compareViews: -after.communityViews,
    });
    const { data } = await backEnd.as(ZHOU, 'queryTrendFansNum', { communityId: Club.HIKE, isYear: false });
    // The series ends with today, so yesterday is the last point but one.
    expect(data.addFansNum.at(-2)?.fanNum).toBe(after.newMemberNumber);
  });

  it('count as fans those who have gained a role, too', async () => {
    const { data: communityId } = await backEnd.as(XIN, 'createCommunity', record);
    // Four figures: all fans, those gained and lost today, and the number on the public page. They
    // stand at 0 for a new community, because its owner is no fan, although memberNumber includes
    // him.
    const counts = async () => {
      const { memberNumberStr } = (await backEnd.as(XIN, 'queryCommunityData', { communityId })).data;
      const { newMemberNumber, lossMemberNumber } = (await backEnd.as(XIN, 'queryTodayData', { communityId }))
        .data;
      return [
        Number(memberNumberStr),
        newMemberNumber,
        lossMemberNumber,
        (await homeOf(communityId))?.allNum,
      ];
    };
    expect(await counts()).toEqual([0, 0, 0, 0]);
    for (const userId of [LIN, SU]) await follow(userId, communityId);
    // Becoming a checker must not look like leaving: both stay in the total and no loss is
    // recorded.
    await backEnd.as(XIN, 'addChecker', { communityId, userIds: [LIN, SU] });
    expect(await counts()).toEqual([2, 2, 0, 2]);
  });

  // volumeOfTrade is all that was received and refundNumber what was paid back; turnover is the
  // rest. The amounts are floating-point numbers, so they are compared with toBeCloseTo.
  it('count what was sold and what went back', async () => {
    const sales = async () => (await backEnd.as(ZHOU, 'querySalesData', { communityId: Club.HIKE })).data;
    const { volumeOfTrade, turnover, refundNumber } = await sales();
    expect(volumeOfTrade - refundNumber).toBeCloseTo(turnover);
    const held = (await backEnd.as(ZHOU, 'getCommunityFansInfo', { communityId: Club.HIKE, userId: LIN }))
      .data;
    const visits = await backEnd.as(ZHOU, 'selectJoinActivityRecordList', {
      communityId: Club.HIKE,
      userId: LIN,
      page: 1,
      size: 50,
    });
    // The count in the fan's profile must agree with the rows of the list; the page size of 50 is
    // there to get them all at once.
    expect(visits.data).toHaveLength(held.countJoinActivity ?? 0);
    await backEnd.as(ZHOU, 'dissolutionActivity', {
      activityId: visits.data[0]?.activityId ?? 0,
      communityId: Club.HIKE,
      reason: '下雨',
      topFlag: false,
    });
    const after = await sales();
    // Calling off an activity pays its tickets back. What was received stays on the books, so only
    // refunds rise and turnover falls.
    expect(after.volumeOfTrade).toBe(volumeOfTrade);
    expect(after.refundNumber).toBeGreaterThan(refundNumber);
    expect(after.turnover).toBeCloseTo(after.volumeOfTrade - after.refundNumber);
  });

  it('leave out whoever waited for a place in vain', async () => {
    const sales = async () => {
      const { data } = await backEnd.as(Who.AWKWARD, 'querySalesData', { communityId: Club.GAME });
      return [data.saleNumStr, data.orderNumStr];
    };
    const before = await sales();
    // Makes sure that somebody is waiting at all; otherwise the unchanged figures at the end would
    // prove nothing.
    expect(tables.tickets.count({ state: TicketState.WAITING })).toBeGreaterThan(0);
    await backEnd.control('age', { minutes: 60 * 24 * 365 });
    expect(tables.tickets.count({ state: TicketState.WAITING })).toBe(0);
    expect(await sales()).toEqual(before);
  });
});

// Staff and visitors get these facts from two different endpoints, which have to agree.
it('tells the staff for their poster what the community tells its visitors', async () => {
  const { data } = await backEnd.as(CHEN, 'getCommunitySwitchInfo', { communityId: Club.RUN });
  const { communityBackgroundPictureUrl, communityAnnouncement, communityTags, memberNumber } = data;
  const facts = { communityBackgroundPictureUrl, communityAnnouncement, communityTags, memberNumber };
  expect(await homeOf(Club.RUN)).toMatchObject(facts);
});

// The refusal has to be tried first, while there is still a community to dissolve. Afterwards its
// page can still be loaded and is marked as dismissed.
it('lets administrators keep everything but the community itself', async () => {
  const as = (userId: number) =>
    backEnd.as(userId, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '散了' });
  expect((await as(CHEN)).errorCode).toBe(REFUSED);
  expect((await as(ZHOU)).errorCode).toBe(OK);
  expect(await homeOf(Club.HIKE)).toMatchObject({ dismissed: 1 });
});
