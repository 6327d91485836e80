import { describe, expect, it } from 'vitest';
import {
  type ActivityParamModel,
  type ActivitySession,
  type ActivityTicket,
  ErrorCode,
} from '../../src/shared/api/types';
import { groupOf, tables } from '../base/store';
import { DAY_MS, HOUR_MS, instantText } from '../base/times';
import { recordOf } from '../rules/activityRecord';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { LIN, SU, XIN, ZHOU, CHEN, XU } = Who;
const OK = 10000;

const backEnd = await BackEnd.forTests();

const textIn = (ms: number) => instantText(Date.now() + ms);
const daysOf = (from: number, hours: number) => {
  const [meet, finish] = [textIn(from), textIn(from + hours * HOUR_MS)];
  return {
    activityMeetDateStr: meet.slice(0, 10),
    activityMeetTimeStr: meet.slice(11),
    activityFinishDateStr: finish.slice(0, 10),
    activityFinishTimeStr: finish.slice(11),
  };
};

const ticket = (facts: Partial<ActivityTicket> = {}): ActivityTicket => ({
  activityId: 0,
  ticketId: 0,
  ticketName: '早鸟票',
  ticketPrice: '88.5',
  ticketNum: '30',
  ticketNumberLimit: false,
  ticketBuyLimit: 2,
  ticketHasCode: true,
  ticketCode: '0042',
  ticketShelvesStatus: true,
  ticketStartDateType: 1,
  ticketStartDate: textIn(-HOUR_MS),
  ticketDeadDateType: 1,
  ticketDeadDate: textIn(DAY_MS),
  isSoldTicket: false,
  ...facts,
});

const session = (days: number, facts: Partial<ActivitySession> = {}): ActivitySession => ({
  activityId: 0,
  ...daysOf(days * DAY_MS, 3),
  activityMeetLocation: '莲花山公园',
  activityMeetCity: '深圳市',
  activityMeetDistrict: '福田区',
  activityMeetLongitude: 114.055,
  activityMeetLatitude: 22.551,
  activityMeetPoint: '南门，地铁口出来左转',
  activitySizeType: 0,
  activityTicketInfo: [
    ticket(),
    ticket({ ticketName: '双人票', ticketNumberLimit: true, ticketHasCode: false, ticketCode: '' }),
  ],
  ...facts,
});

/** An activity with every field set. */
const whole = (facts: Partial<ActivityParamModel> = {}): ActivityParamModel => ({
  activityCommunityId: Club.HIKE,
  activityName: '城市观星夜',
  activityPosterUrl: '/picture/camp/cover.png',
  activityPaymentType: 20,
  activityType: 1,
  activityIntroduction: `<p style="text-align: center">${'带上望远镜。'.repeat(160)}</p><p><img src="/picture/camp/a.png"></p>`,
  multiStatus: true,
  activityTimeType: 0,
  activityTimesInfo: [
    session(3),
    session(10, { activityMeetLocation: '东山口咖啡街区', activityMeetCity: '广州市' }),
  ],
  activitySizeType: 0,
  activityRefundConditionType: 3,
  preChargeQuestion: '',
  activityVisibilityType: 2,
  activityVisibilityUser: [Who.SU],
  enableWait: true,
  customQuestion: [
    { id: 7, type: 1, title: '手机号', option: [{ content: '', id: 1, selected: false }] },
    {
      id: 8,
      type: 6,
      title: '怎么来？',
      option: ['地铁', '自驾'].map((content, i) => ({ content, id: i + 1, selected: false })),
    },
  ],
  activityConcatInformationList: [
    { concatNum: '13900000002', concatType: 0, isOrganizer: true, remark: '活动主办方' },
    { concatNum: '0755-86001234', concatType: 1, isOrganizer: false, remark: '前台' },
  ],
  uniteActivity: true,
  uniteCommunityInfo: [
    {
      communityId: Club.READ,
      communityName: '周末读书会',
      communityProfilePictureUrl: '/picture/shelves/club.png',
      officalCommunityFlag: false,
    },
  ],
  enablePurchaseInsurance: true,
  insuranceActivityTypeId: 2,
  insuranceId: 3,
  ...{ fieldOfALaterApp: { colour: 'blue' } },
  ...facts,
});

const create = (record: ActivityParamModel) => backEnd.as(ZHOU, 'createActivity', record);
const load = async (activityId: number, userId: number = ZHOU) =>
  (
    await backEnd.as(userId, 'getActivityParamModel', {
      activityId,
      communityId: Club.HIKE,
      isCreateAgain: false,
    })
  ).data;
/** Without the server's own marks, and with what was typed as numbers. */
const comparable = (record: ActivityParamModel) =>
  JSON.parse(JSON.stringify(record).replaceAll(backEnd.url, ''), (name, value) => {
    if (
      /^(activityId|ticketId|activityStatusId|activityMeetTime|activityFinishTime|inviteStatus|revision)$/.test(
        name,
      )
    )
      return undefined;
    return /^ticket(Price|Num|BuyLimit)$/.test(name) ? Number(value) : value;
  });

it('publishes a whole record, gives it back as it was sent, and sells it', async () => {
  const sent = whole();
  const { data, msg } = await create(sent);
  expect(msg).toBe('');
  const record = await load(data.activityId);
  expect(comparable(record)).toEqual(comparable(sent));
  expect(record.uniteCommunityInfo[0]?.inviteStatus).toBe(0);

  // Everybody sees it but the one who was taken out.
  const { activityId } = data;
  expect((await backEnd.as(SU, 'getActivityInfo', { activityId })).errorCode).toBe(50000);
  const { data: shown } = await backEnd.as(LIN, 'getActivityInfo', { activityId });
  expect(shown).toMatchObject({ activityName: '城市观星夜', isMultiple: true, uniteActivity: false });
  const { data: kinds } = await backEnd.as(LIN, 'getActivitySaleTicketList', { activityId });
  const ticketId = kinds[0]?.ticketId ?? 0;
  const wish = { activityId, ticketId, ticketNum: 2, isWaitUser: false, ticketCode: '0042' };
  expect((await backEnd.as(LIN, 'createTicketOrder', wish)).data.orderTotalAmount).toBe(177);
});

it('publishes once what is sent again after a lost answer, and keeps a draft once', async () => {
  const [record, groups] = [whole(), tables.activityGroups.size];
  const [first, second] = [await create(record), await create(record)];
  expect([second.data, tables.activityGroups.size]).toEqual([first.data, groups + 1]);

  const count = async () => (await backEnd.as(CHEN, 'getDraftCount', { communityId: Club.HIKE })).data;
  const former = await count();
  const written = whole({ formKey: 'form 0' });
  await backEnd.as(ZHOU, 'saveDraft', written);
  await create(written);
  const renamed = { ...written, activityName: '改了名' };
  expect((await create(renamed)).msg).toContain('已发布成功');
  expect((await backEnd.as(ZHOU, 'saveDraft', renamed)).msg).toContain('已发布成功');
  expect(await count()).toBe(former);

  const draft = {
    ...record,
    activityIntroduction: '<p>草稿</p><img src=x onerror="alert(1)">',
    activityName: '',
    formKey: 'form 1',
  };
  for (const activityName of ['', '观星']) await backEnd.as(ZHOU, 'saveDraft', { ...draft, activityName });
  expect(await count()).toBe(former + 1);
  const { data: rows } = await backEnd.as(CHEN, 'getDraftBoxList', {
    communityId: Club.HIKE,
    page: 1,
    size: 10,
  });
  const draftId = rows[0]?.draftId ?? 0;
  const { data: opened } = await backEnd.as(CHEN, 'getDraft', { draftId });
  expect(opened).toMatchObject({
    draftId,
    activityIntroduction: '<p>草稿</p><img>',
    customQuestion: draft.customQuestion,
  });
  await backEnd.as(CHEN, 'saveDraft', { ...opened, activityName: '改好了', formKey: 'form 2' });
  expect((await backEnd.as(ZHOU, 'getDraft', { draftId })).data.activityName).toBe('改好了');
  expect((await backEnd.as(XU, 'delDraft', { draftId })).errorCode).toBe(50000);

  // Somebody who had opened it before doesn't know what became of it: his own stands beside it.
  await backEnd.as(ZHOU, 'saveDraft', { ...opened, activityName: '也改了', formKey: 'form 3' });
  expect((await backEnd.as(ZHOU, 'getDraft', { draftId })).data.activityName).toBe('改好了');
  expect(await count()).toBe(former + 2);
  const publishDraft = (userId: number, formKey: string) =>
    backEnd.as(userId, 'createActivity', { ...written, draftId, formKey });
  expect((await publishDraft(ZHOU, 'form 3')).msg).toBe('');
  expect((await publishDraft(CHEN, 'form 4')).msg).toContain('已发布成功');
  expect((await backEnd.as(CHEN, 'delDraft', { draftId })).msg).toBe('');
  expect(await count()).toBe(former);
});

const withTicket = (facts: Partial<ActivityTicket>) =>
  whole({ activityTimesInfo: [session(3), session(4, { activityTicketInfo: [ticket(facts)] })] });
const single = (activityPaymentType: number, facts: Partial<ActivitySession> = {}, more = {}) =>
  whole({
    activityPaymentType,
    multiStatus: false,
    activityTimesInfo: [session(3, { activityTicketInfo: [ticket({ ticketNum: 20 })], ...facts })],
    ...more,
  });

it.each<[refusal: string, record: () => ActivityParamModel]>([
  ['只有官V圈子才可以创建防鸽、付费活动', () => whole({ activityCommunityId: Club.RUN })],
  ['请设置退款政策', () => whole({ activityRefundConditionType: -2 })],
  ['活动名仅支持中英文数字、标点符号', () => whole({ activityName: '观星🌟' })],
  ['请选择活动类型', () => whole({ activityType: 0 })],
  ['活动介绍最多可输入1000字', () => whole({ activityIntroduction: '长'.repeat(1001) })],
  ['请选择可见成员', () => whole({ activityVisibilityUser: [] })],
  ['请选择保险项目类型', () => whole({ insuranceActivityTypeId: null })],
  [
    '手机号不可为空',
    () =>
      whole({
        activityConcatInformationList: [{ ...whole().activityConcatInformationList[0]!, concatNum: '' }],
      }),
  ],
  [
    '不能邀请自己的圈子联名',
    () => whole({ uniteCommunityInfo: [{ ...whole().uniteCommunityInfo[0]!, communityId: Club.HIKE }] }),
  ],
  ['请完善场次管理', () => whole({ activityTimesInfo: [session(3)] })],
  ['场次2：活动开始时间不得早于当前时间', () => whole({ activityTimesInfo: [session(3), session(-1)] })],
  ['场次2：费用范围为1~99999元', () => withTicket({ ticketPrice: '100000' })],
  ['场次2：请输入正确金额，且小数点后最多两位', () => withTicket({ ticketPrice: '1,000' })],
  ['场次2：可售数量不能小于每人限购', () => withTicket({ ticketNum: '9', ticketBuyLimit: '10' })],
  ['场次2：邀请码只能含数字', () => withTicket({ ticketCode: '12a4' })],
  ['不能设置间隔小于10分钟的活动', () => single(10, daysOf(DAY_MS, 0.1))],
  ['活动人数范围为200-10000人', () => single(10, { activitySizeType: 1 })],
  [
    '报名费用不可为0元',
    () => single(30, { activityTicketInfo: [ticket({ ticketPrice: 0, ticketNum: 20 })] }),
  ],
  [
    '请设置开售和停售时间',
    () => single(10, { activityTicketInfo: [ticket({ ticketNum: 20, ticketDeadDate: 'x' })] }),
  ],
  ['请填写有条件防鸽问题', () => single(31)],
  ['每人仅可限购1张', () => single(31, {}, { preChargeQuestion: '晒出照片' })],
])('refuses to publish: %s', async (refusal, record) => {
  expect((await create(record())).msg).toBe(refusal);
});

describe('a published activity', () => {
  it('can be saved as it is, whatever it holds and however far it is', async () => {
    // Begins and ends no longer lie on a whole minute.
    await backEnd.control('age', { minutes: 0.5 });
    const failed: string[] = [];
    for (const group of tables.activityGroups.all()) {
      const [activity] = tables.activities.where({ groupId: group.groupId, isDissolved: false });
      if (!activity) continue;
      const owner = tables.memberships.find({ communityId: group.communityId, membershipStatusId: 1 });
      const former = JSON.stringify(recordOf(group));
      const record = await load(activity.activityId, owner?.userId);
      const { msg } = await backEnd.as(owner?.userId ?? 0, 'editActivity', record);
      const isSame = JSON.stringify(recordOf(group)) === former;
      if (msg || !isSame) failed.push(`${group.activityName}: ${msg}`);
    }
    expect(failed).toEqual([]);
  });

  it('starts anew as a copy without anything that is published, begun or sold', async () => {
    const { activityId } = activityNamed(tables, '七娘山海岸线穿越');
    const query = { activityId, communityId: Club.HIKE, isCreateAgain: true };
    const { data } = await backEnd.as(ZHOU, 'getActivityParamModel', query);
    expect(data.activityTimesInfo).toMatchObject([
      { activityId: 0, activityStatusId: 0, activityTicketInfo: [{ ticketId: 0, isSoldTicket: false }] },
    ]);
  });

  type Change = (record: ActivityParamModel) => void;
  const first = (record: ActivityParamModel) => record.activityTimesInfo[0] as ActivitySession;
  const firstTicket = (record: ActivityParamModel) => first(record).activityTicketInfo[0] as ActivityTicket;
  it.each<[name: string, activity: string, change: Change, refusal: string]>([
    [
      'sold more',
      '大梅沙海边露营',
      (record) => Object.assign(firstTicket(record), { ticketNum: 4 }),
      '可售数量不能小于已售数量',
    ],
    [
      'sold at its price',
      '大梅沙海边露营',
      (record) => Object.assign(firstTicket(record), { ticketPrice: 5 }),
      '已有人报名，不能修改',
    ],
    [
      'sold this kind',
      '大梅沙海边露营',
      (record) => Object.assign(first(record), { activityTicketInfo: [ticket()] }),
      '已有人报名，不能删除',
    ],
    ['has sessions', '梧桐山日出徒步', (record) => record.activityTimesInfo.pop(), '已发布的场次不能删除'],
    [
      'has begun',
      '莲花山定向寻宝',
      (record) => Object.assign(record, { activityName: '改名' }),
      '活动已开始，不能再修改活动名',
    ],
    [
      'has begun there',
      '莲花山定向寻宝',
      (record) => Object.assign(first(record), { activityMeetLocation: '别处' }),
      '不能再修改时间和地点',
    ],
    [
      'has ended',
      '七娘山海岸线穿越',
      (record) => Object.assign(record, { activityIntroduction: '改' }),
      '不能再修改活动介绍',
    ],
  ])('that %s refuses a change with the reason', async (_name, activity, change, refusal) => {
    const { activityId } = activityNamed(tables, activity);
    const record = await load(activityId);
    change(record);
    expect((await backEnd.as(ZHOU, 'editActivity', record)).msg).toContain(refusal);
  });

  it('moves to a later day only with tickets that can still be bought', async () => {
    const { activityId } = activityNamed(tables, '大梅沙海边露营');
    for (const kind of tables.ticketKinds.where({ activityId }))
      tables.ticketKinds.change(kind, { saleUntil: Date.now() - HOUR_MS });
    const save = async (change: (record: ActivityParamModel) => void) => {
      const record = await load(activityId);
      change(record);
      return (await backEnd.as(ZHOU, 'editActivity', record)).msg;
    };
    const postpone = (record: ActivityParamModel) => Object.assign(first(record), daysOf(20 * DAY_MS, 4));
    expect(await save(postpone)).toContain('停售时间已过');
    // Other things can still be changed, and so can the number of a kind whose sale has ended.
    expect(await save((record) => Object.assign(firstTicket(record), { ticketNum: 90 }))).toBe('');
    const past = { ticketDeadDate: textIn(-DAY_MS) };
    expect(await save((record) => Object.assign(firstTicket(record), past))).toContain('不能早于当前时间');
    const later = { ticketDeadDate: textIn(19 * DAY_MS) };
    const both = (record: ActivityParamModel) =>
      Object.assign(firstTicket(postpone(record) && record), later);
    expect(await save(both)).toBe('');
  });

  it('moves to an earlier day only with tickets that are on sale before its end', async () => {
    const { activityId, activityFinishTime } = activityNamed(tables, '大梅沙海边露营');
    for (const kind of tables.ticketKinds.where({ activityId }))
      tables.ticketKinds.change(kind, { saleFrom: activityFinishTime - HOUR_MS });
    const record = await load(activityId);
    const save = async () => (await backEnd.as(ZHOU, 'editActivity', record)).msg;
    Object.assign(first(record), daysOf(DAY_MS, 4));
    expect(await save()).toContain('开售时间晚于活动结束时间');
    Object.assign(firstTicket(record), { ticketStartDate: textIn(HOUR_MS) });
    expect(await save()).toBe('');
  });

  it('tells its participants of another time, keeps its deposit, and takes new sessions and partners', async () => {
    const { activityId, groupId } = activityNamed(tables, '马峦山瀑布溯溪');
    const record = await load(activityId);
    const time = daysOf(5 * DAY_MS, 4);
    Object.assign(first(record), time);
    Object.assign(firstTicket(record), { ticketPrice: 1, ticketBuyLimit: 3 });
    Object.assign(record, { uniteCommunityInfo: whole().uniteCommunityInfo, activityPaymentType: 10 });
    expect((await backEnd.as(ZHOU, 'editActivity', record)).msg).toBe('');
    const saved = await load(activityId);
    expect(first(saved)).toMatchObject(time);
    expect(firstTicket(saved)).toMatchObject({ ticketPrice: 20, ticketBuyLimit: 3 });
    expect([saved.activityPaymentType, saved.uniteCommunityInfo.length]).toEqual([30, 1]);
    expect(tables.notices.where({ userId: LIN }).at(-1)?.messageTitle).toBe('活动时间或地点有变更');

    const [asked] = tables.jointInvites.where({ groupId });
    const decide = (agreeFlag: boolean) =>
      backEnd.as(SU, 'getJoinDetail', {
        activityId,
        communityId: Club.READ,
        msgId: asked?.applicationId,
        senderId: ZHOU,
        agreeFlag,
      });
    expect([(await decide(true)).errorCode, (await decide(false)).errorCode]).toEqual([
      OK,
      ErrorCode.DECIDED_BEFORE,
    ]);
    expect((await load(activityId)).uniteCommunityInfo[0]?.inviteStatus).toBe(1);
    const partners = async () =>
      (await backEnd.as(LIN, 'getActivityCommunityInfo', { activityId })).data.communityUniteList.length;
    expect(await partners()).toBe(2);
    await backEnd.as(SU, 'dissolutionCommunity', { communityId: Club.READ, reason: '' });
    expect(await partners()).toBe(0);
  });

  it('is changed once though the answer gets lost, and not by who has missed a change', async () => {
    const { activityId } = activityNamed(tables, '梧桐山日出徒步');
    const known = await load(activityId);
    const changed = { ...known, activityTimesInfo: [...known.activityTimesInfo, session(12)] };
    const answers = [];
    for (let i = 0; i < 2; i++) answers.push(await backEnd.as(ZHOU, 'editActivity', changed));
    expect(answers.map(({ msg }) => msg)).toEqual(['', '']);
    expect((await load(activityId)).activityTimesInfo).toHaveLength(known.activityTimesInfo.length + 1);

    const missed = await backEnd.as(CHEN, 'editActivity', { ...known, activityName: '看日出' });
    expect(missed.errorCode).toBe(51372);
    const latest = await load(activityId, CHEN);
    expect((await backEnd.as(CHEN, 'editActivity', { ...latest, activityName: '看日出' })).msg).toBe('');
  });

  it('opens for nobody once it is called off, but can be held again', async () => {
    const { activityId } = activityNamed(tables, '大梅沙海边露营');
    const communityId = Club.HIKE;
    const open = async (isCreateAgain: boolean) =>
      (await backEnd.as(CHEN, 'getActivityParamModel', { activityId, communityId, isCreateAgain })).msg;
    const body = { communityId, activityId, reason: '', topFlag: false };
    expect((await backEnd.as(ZHOU, 'dissolutionActivity', body)).msg).toBe('');
    expect([await open(false), await open(true)]).toEqual(['活动已解散', '']);
  });

  it('keeps one session, also when a colleague has called off the only one that stays', async () => {
    const sessions = ['a', 'b'].map((formKey) => session(3, { formKey }));
    const { data } = await create(whole({ activityTimesInfo: sessions }));
    const record = await load(data.activityId);
    const end = { activityId: data.activityId, communityId: Club.HIKE, reason: '', topFlag: false };
    await backEnd.as(CHEN, 'dissolutionActivity', end);
    const activityTimesInfo = record.activityTimesInfo.slice(0, 1);
    const { msg } = await backEnd.as(ZHOU, 'editActivity', { ...record, activityTimesInfo });
    expect(msg).toBe('请至少保留一个场次，如需取消请解散活动');
    expect((await load(data.activityId)).activityTimesInfo).toHaveLength(1);
  });

  it('never takes the answers to a removed question for those to a new one', async () => {
    const { activityId } = activityNamed(tables, '梧桐山日出徒步');
    const numbers = [];
    for (const { id: _, ...question } of whole().customQuestion) {
      const record = { ...(await load(activityId)), customQuestion: [question] };
      expect((await backEnd.as(ZHOU, 'editActivity', record)).msg).toBe('');
      numbers.push((await load(activityId)).customQuestion[0]?.id);
    }
    expect(new Set(numbers).size).toBe(numbers.length);
  });

  it('takes from a form what it has undone or changed since an answer that got lost', async () => {
    const { activityId } = activityNamed(tables, '梧桐山日出徒步');
    const known = { ...(await load(activityId)), formKey: 'form' };
    const save = async (facts: Partial<ActivityParamModel>) => {
      expect((await backEnd.as(ZHOU, 'editActivity', { ...known, ...facts })).msg).toBe('');
      return load(activityId);
    };
    const added = (name: string, ...kinds: string[]) => ({
      ...session(12, { activityTicketInfo: kinds.map((formKey) => ticket({ formKey })) }),
      formKey: name,
    });
    const withSessions = (...sessions: ActivitySession[]) => ({
      activityTimesInfo: [...known.activityTimesInfo, ...sessions],
    });
    const former = comparable(known);
    const first = await save({ activityName: '看日出', ...withSessions(added('a', 'x'), added('b', 'y')) });
    const second = await save(withSessions(added('b', 'y', 'z')));
    expect(second.activityTimesInfo.at(-1)).toMatchObject({
      activityId: first.activityTimesInfo.at(-1)?.activityId,
      activityTicketInfo: [first.activityTimesInfo.at(-1)?.activityTicketInfo[0], { formKey: 'z' }],
    });
    expect(comparable({ ...(await save({})), formKey: 'form' })).toEqual(former);
  });

  it('gives two added places to those who wait, and everybody their money when its queue is closed', async () => {
    const { activityId } = activityNamed(tables, '卡坦岛八人赛');
    const record = await load(activityId, Who.AWKWARD);
    const waiting = () => tables.tickets.where({ activityId }).filter(({ state }) => state === 1).length;
    expect(waiting()).toBe(3);
    firstTicket(record).ticketNum = Number(firstTicket(record).ticketNum) + 2;
    expect((await backEnd.as(Who.AWKWARD, 'editActivity', record)).msg).toBe('');
    expect(waiting()).toBe(1);
    const saved = await load(activityId, Who.AWKWARD);
    await backEnd.as(Who.AWKWARD, 'editActivity', { ...saved, enableWait: false });
    expect(waiting()).toBe(0);
    const own = tables.tickets.find({ activityId, userId: LIN })?.rowId;
    expect(tables.money.where({ ticketRowId: own }).reduce((sum, { cents }) => sum + cents, 0)).toBe(0);
    expect(groupOf({ groupId: activityNamed(tables, '卡坦岛八人赛').groupId }).enableWait).toBe(false);
  });

  it('has one of its kinds changed or taken off by itself', async () => {
    const { activityId } = activityNamed(tables, '民谣与诗的夜晚');
    const [, invited] = tables.ticketKinds.where({ activityId });
    const { data } = await backEnd.as(SU, 'getActivityTicketSaleList', { activityId, isOnlineTicket: true });
    const row = data.find(({ ticketId }) => ticketId === invited?.ticketId)!;
    const change = (facts: object) =>
      backEnd.as(SU, 'editActivityTicket', {
        ...row,
        ticketStartDate: row.ticketStartDateStr,
        ticketDeadDate: row.ticketDeadDateStr,
        ticketStartTime: 0,
        ticketDeadTime: 0,
        ...facts,
      });
    expect((await change({ ticketNum: '12', ticketShelvesStatus: false })).msg).toBe('');
    expect(invited).toMatchObject({ ticketNum: 12, isOnShelf: false, ticketCode: '1234' });
    expect((await backEnd.as(XIN, 'editActivityTicket', row as never)).errorCode).toBe(50000);
  });
});
