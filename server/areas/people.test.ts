import { describe, expect, it } from 'vitest';
import { type CommunityRow, type EndpointName, ErrorCode, type RequestOf } from '../../src/shared/api/types';
import { tables } from '../base/store';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { otherIds } from '../seed/people';
import { BackEnd } from '../test/backEnd';

const [OK, REFUSED] = [10000, 50000];
const DAY_MINUTES = 24 * 60;
const { LIN, HE, ZHOU, CHEN, XU, SU, XIN, LUO } = Who;

const backEnd = await BackEnd.forTests();

type Step = () => Promise<number>;

/** One call in somebody's name; resolves with its code. */
const by =
  <Name extends EndpointName>(userId: number, name: Name, data: RequestOf<Name>): Step =>
  async () =>
    (await backEnd.as(userId, name, data)).errorCode;

const pass =
  (days: number): Step =>
  async () => {
    await backEnd.control('age', { minutes: days * DAY_MINUTES });
    return OK;
  };

/** The codes of all steps, one after the other. */
async function run(steps: Step[]) {
  const codes: number[] = [];
  for (const step of steps) codes.push(await step());
  return codes;
}

describe('a profile', () => {
  const long = (characters: number) => '满'.repeat(characters);
  it.each<[string, RequestOf<'updatePersonalInformation'>, number]>([
    ['15 characters as a name', { userNick: long(15) }, OK],
    ['16 characters as a name', { userNick: long(16) }, REFUSED],
    ['21 characters about oneself', { slogan: long(21) }, REFUSED],
    ['a company that nobody could read', { company: long(600) }, REFUSED],
    ['a home that is on the map', { province: '广东省', city: '广州市' }, OK],
    ['a home that is on no map', { province: '广东省', city: '大人国' }, REFUSED],
    ['a day that no month has', { userBirthday: '1999/02/30' }, REFUSED],
    ['a birthday without numbers', { userBirthday: 'NaN/NaN/NaN' }, REFUSED],
    [
      'a birthday, whose star sign it knows by itself',
      { userBirthday: '1999/03/08', userConstellation: '蛇夫座' },
      OK,
    ],
  ])('is sent %s', async (_name, changes, code) => {
    expect((await backEnd.as(LIN, 'updatePersonalInformation', changes)).errorCode).toBe(code);
    const { data } = await backEnd.as(LIN, 'getPersonalInformation');
    if (changes.userConstellation) expect(data.userConstellation).toBe('双鱼座');
  });
});

describe('two people', () => {
  const [STRANGER, ASKED, FRIEND, EXPIRED] = [0, 1, 2, 4];
  const ask = (from: number, to: number) => by(from, 'addFriend', { userId: to });
  const agree = (userId: number, to: number) =>
    by(userId, 'agreeFriendShipApply', { userId: to, followedFlag: true, delFlag: false });
  const remove = (userId: number, to: number) =>
    by(userId, 'agreeFriendShipApply', { userId: to, followedFlag: false, delFlag: true });
  const part = (userId: number, from: number) =>
    by(userId, 'delFriend', { userId: from, followedFlag: true });

  it.each<[string, Step[], codes: number[], relations: [xinToSu: number, suToXin: number]]>([
    ['one asks', [ask(XIN, SU)], [OK], [ASKED, STRANGER]],
    ['the other agrees', [ask(XIN, SU), agree(SU, XIN)], [OK, OK], [FRIEND, FRIEND]],
    ['both ask', [ask(XIN, SU), ask(SU, XIN)], [OK, OK], [FRIEND, FRIEND]],
    ['the other asks too late', [ask(XIN, SU), pass(8), ask(SU, XIN)], [OK, OK, OK], [EXPIRED, ASKED]],
    ['nobody asked', [agree(SU, XIN)], [REFUSED], [STRANGER, STRANGER]],
    ['a second agreement', [ask(XIN, SU), agree(SU, XIN), agree(SU, XIN)], [OK, OK, OK], [FRIEND, FRIEND]],
    ['a request is deleted', [ask(XIN, SU), remove(SU, XIN)], [OK, OK], [STRANGER, STRANGER]],
    ['a request grows old', [ask(XIN, SU), pass(8), agree(SU, XIN)], [OK, OK, REFUSED], [EXPIRED, STRANGER]],
    [
      'one asks anew',
      [ask(XIN, SU), pass(8), ask(XIN, SU), agree(SU, XIN)],
      [OK, OK, OK, OK],
      [FRIEND, FRIEND],
    ],
    [
      'they part, and once more after the answer got lost',
      [ask(XIN, SU), agree(SU, XIN), part(XIN, SU), part(XIN, SU)],
      [OK, OK, OK, OK],
      [STRANGER, STRANGER],
    ],
    ['friends ask again', [ask(XIN, SU), agree(SU, XIN), ask(XIN, SU)], [OK, OK, REFUSED], [FRIEND, FRIEND]],
    ['somebody asks themselves', [ask(XIN, XIN)], [REFUSED], [STRANGER, STRANGER]],
  ])('%s', async (_name, steps, codes, relations) => {
    expect(await run(steps)).toEqual(codes);
    const relation = async (from: number, to: number) =>
      (await backEnd.as(from, 'refUserFriend', { userId: to })).data;
    expect([await relation(XIN, SU), await relation(SU, XIN)]).toEqual(relations);
  });

  it('keep a remark and a hidden list to themselves', async () => {
    await backEnd.as(LIN, 'setUserRemark', { userId: SU, remarkName: ' 晴晴 ' });
    const seenBy = async (userId: number) =>
      (await backEnd.as(userId, 'getOtherUserInfo', { userId: SU })).data;
    expect([(await seenBy(LIN)).remarkName, (await seenBy(HE)).remarkName]).toEqual(['晴晴', '']);

    await backEnd.as(SU, 'updateJurisdiction', { showFollowing: 0 });
    const list = (userId: number) =>
      backEnd.as(userId, 'getFollowedCommunityList', { otherUserId: SU, page: 1 });
    expect([(await list(LIN)).errorCode, (await list(SU)).errorCode]).toEqual([REFUSED, OK]);
  });

  it('can be parted by the one who is left when the other has deleted their account', async () => {
    const phoneNum = '13900000005';
    await backEnd.as(SU, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
    await backEnd.as(SU, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum), userId: SU });
    const follow = (status: boolean) => by(LIN, 'followOrUnfollowUser', { followedUserId: SU, status });
    expect(await run([follow(false), follow(true)])).toEqual([OK, REFUSED]);
  });

  it('see as many collected activities as are counted', async () => {
    await backEnd.as(ZHOU, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '' });
    for (const viewer of [LIN, SU, LUO]) {
      const { interestNumber } = (await backEnd.as(viewer, 'getOtherUserInfo', { userId: LIN })).data;
      const { data } = await backEnd.as(viewer, 'userInterestList', { otherUserId: LIN, page: 1, size: 50 });
      expect(data).toHaveLength(interestNumber);
    }
  });

  it('see where the other has been, and not where they are going', async () => {
    const joined = async () => {
      const { attendActivityNumber } = (await backEnd.as(HE, 'getOtherUserInfo', { userId: LIN })).data;
      const { data } = await backEnd.as(HE, 'getAttendActivity', { otherUserId: LIN, page: 1, size: 50 });
      expect(data).toHaveLength(attendActivityNumber);
      return data;
    };
    const before = await joined();
    expect(before.filter(({ activityStatus }) => activityStatus === 0)).toEqual([]);
    await pass(30)();
    expect((await joined()).length).toBeGreaterThan(before.length);
  });

  it.each([
    ['was let in', LIN, true],
    ['missed what others were let in to', CHEN, false],
    ['had a place where nobody checked', undefined, true],
  ])('see where the other has been: somebody who %s', async (_name, letIn, wasThere) => {
    const { activityId } = activityNamed(tables, '梧桐山日出徒步');
    if (letIn) {
      const { qrCodeStr: qrCode } = tables.tickets.get({ activityId, userId: letIn });
      await backEnd.as(Who.XU, 'checkTicket', { activityId, qrCode });
    }
    await pass(30)();
    const { data } = await backEnd.as(HE, 'getAttendActivity', { otherUserId: LIN, page: 1, size: 50 });
    expect(data.some((activity) => activity.activityId === activityId)).toBe(wasThere);
  });
});

describe('a community', () => {
  const [NONE, OWNER, FOLLOWER, APPLYING, ADMIN, CHECKER, UNSEEN] = [0, 1, 2, 3, 10, 16, undefined];
  const follow = (userId: number, communityId: number, answer = '') =>
    by(userId, 'followingCommunity', { communityId, follow: true, answer });
  const leave = (userId: number, communityId: number) =>
    by(userId, 'followingCommunity', { communityId, follow: false, answer: '' });
  const decide = (userId: number, applicant: number, agreeFlag: boolean) =>
    by(userId, 'agreeFriendShipApply', { isB: true, communityId: Club.READ, userId: applicant, agreeFlag });
  const appoint = (userId: number, ...adminIds: number[]) =>
    by(userId, 'addCommunityAdmin', { communityId: Club.HIKE, adminIds });
  const addChecker = (userId: number, ...userIds: number[]) =>
    by(userId, 'addChecker', { communityId: Club.HIKE, userIds });
  const dismiss = (userId: number, adminId: number) =>
    by(userId, 'delCommunityAdmin', { communityId: Club.HIKE, adminId });
  const bar = (userId: number, otherId: number) =>
    by(userId, 'addBlacklistMember', {
      communityId: Club.READ,
      userId: otherId,
      blackAuth: 2,
      blackInfinityTime: true,
      blackDayNum: '',
    });
  const kickOut = (userId: number, fanId: number) =>
    by(userId, 'kickOutFans', { communityId: Club.HIKE, userId: fanId });
  const dissolve = (userId: number) =>
    by(userId, 'dissolutionCommunity', { communityId: Club.HIKE, reason: '' });

  const names: Record<number, string> = {
    [Club.HIKE]: '山野徒步社',
    [Club.RUN]: '夜跑南山',
    [Club.READ]: '周末读书会',
  };
  const roleIn = async (communityId: number, userId: number) => {
    const { data } = await backEnd.as(userId, 'searchByType', { type: 2, keyword: names[communityId] });
    return (data.resultList[0] as CommunityRow | undefined)?.membershipStatusId;
  };

  it.each<[string, Step[], codes: number[], [club: number, userId: number, role: number | undefined]]>([
    ['open to all', [follow(XIN, Club.HIKE)], [OK], [Club.HIKE, XIN, FOLLOWER]],
    ['left again', [follow(XIN, Club.HIKE), leave(XIN, Club.HIKE)], [OK, OK], [Club.HIKE, XIN, NONE]],
    ['with a right answer', [follow(XIN, Club.RUN, ' 8 ')], [OK], [Club.RUN, XIN, FOLLOWER]],
    ['with a wrong answer', [follow(XIN, Club.RUN, '9')], [REFUSED], [Club.RUN, XIN, NONE]],
    ['without an answer', [follow(XIN, Club.RUN)], [REFUSED], [Club.RUN, XIN, NONE]],
    ['after a review', [follow(XIN, Club.READ, '书')], [OK], [Club.READ, XIN, APPLYING]],
    ['review passed', [follow(XIN, Club.READ), decide(SU, XIN, true)], [OK, OK], [Club.READ, XIN, FOLLOWER]],
    ['review refused', [follow(XIN, Club.READ), decide(SU, XIN, false)], [OK, OK], [Club.READ, XIN, NONE]],
    [
      'reviewed twice',
      [decide(SU, HE, false), decide(SU, HE, true)],
      [OK, ErrorCode.DECIDED_BEFORE],
      [Club.READ, HE, NONE],
    ],
    ['reviewed by a stranger', [decide(LIN, HE, true)], [REFUSED], [Club.READ, HE, APPLYING]],
    ['barred before the review', [bar(SU, HE), decide(SU, HE, true)], [OK, REFUSED], [Club.READ, HE, UNSEEN]],
    ['an application taken back', [leave(HE, Club.READ)], [OK], [Club.READ, HE, NONE]],
    ['barred from everything', [follow(LUO, Club.READ)], [REFUSED], [Club.READ, LUO, UNSEEN]],
    ['barred from activities alone', [follow(LUO, Club.HIKE)], [OK], [Club.HIKE, LUO, FOLLOWER]],

    // Whoever asks again hasn't heard the answer, or another one of the staff was quicker.
    [
      'an administrator named twice',
      [appoint(ZHOU, LIN), appoint(ZHOU, LIN)],
      [OK, OK],
      [Club.HIKE, LIN, ADMIN],
    ],
    ['appointed by an administrator', [appoint(CHEN, LIN)], [REFUSED], [Club.HIKE, LIN, FOLLOWER]],
    ['a stranger appointed', [appoint(ZHOU, XIN)], [ErrorCode.CHOICE_OUTDATED], [Club.HIKE, XIN, NONE]],
    [
      'more administrators than five',
      [appoint(ZHOU, LIN, ...otherIds.slice(0, 4))],
      [REFUSED],
      [Club.HIKE, LIN, FOLLOWER],
    ],
    ['a checker by an administrator', [addChecker(CHEN, LIN)], [OK], [Club.HIKE, LIN, CHECKER]],
    ['a checker by a checker', [addChecker(XU, LIN)], [REFUSED], [Club.HIKE, LIN, FOLLOWER]],
    [
      'an administrator dismissed twice',
      [dismiss(ZHOU, CHEN), dismiss(ZHOU, CHEN)],
      [OK, OK],
      [Club.HIKE, CHEN, FOLLOWER],
    ],
    ['a checker dismissed as an administrator', [dismiss(ZHOU, XU)], [REFUSED], [Club.HIKE, XU, CHECKER]],
    ['staff that wants to leave', [leave(CHEN, Club.HIKE)], [REFUSED], [Club.HIKE, CHEN, ADMIN]],
    ['an owner who wants to leave', [leave(ZHOU, Club.HIKE)], [REFUSED], [Club.HIKE, ZHOU, OWNER]],
    ['a follower put out twice', [kickOut(CHEN, LIN), kickOut(ZHOU, LIN)], [OK, OK], [Club.HIKE, LIN, NONE]],
    ['staff put out', [kickOut(ZHOU, CHEN)], [REFUSED], [Club.HIKE, CHEN, ADMIN]],
    [
      'dissolved',
      [dissolve(CHEN), dissolve(ZHOU), dissolve(ZHOU), follow(XIN, Club.HIKE)],
      [REFUSED, OK, OK, REFUSED],
      [Club.HIKE, XIN, UNSEEN],
    ],
  ])('%s', async (_name, steps, codes, [communityId, userId, role]) => {
    expect(await run(steps)).toEqual(codes);
    expect(await roleIn(communityId, userId)).toBe(role);
  });

  it('counts what waits for its staff, and nothing for its ticket checkers', async () => {
    await backEnd.as(XIN, 'followingCommunity', { communityId: Club.HIKE, follow: true });
    const counts = async (userId: number) => {
      const query = { communityId: Club.HIKE, applyType: 1, page: 1, size: 1 };
      return (await backEnd.as(userId, 'getQueryApplyMessage', query)).data.FOLLOW_COMMUNITY_APPLY_NOTICE
        ?.fansNum;
    };
    const before = await counts(ZHOU);
    expect([before, await counts(XU)]).toEqual([5, 0]);
    const fans = await backEnd.as(ZHOU, 'getQueryFansList', { communityId: Club.HIKE, page: 1, size: 20 });
    expect(fans.data[0]).toMatchObject({ userNick: '新月' });
    expect([await counts(ZHOU), await counts(CHEN)]).toEqual([0, 5]);
  });
});
