import { beforeEach, expect, it } from 'vitest';
import { ApplymentState, MembershipStatus, OrganizationType } from '../../src/shared/api/types';
import { tables } from '../base/store';
import { billOf, sumOf } from '../rules/bills';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { ZHOU, CHEN, SU, AWKWARD } = Who;
const { NEED_SIGN, FINISH, REJECTED, ACCOUNT_NEED_VERIFY, CHECKING } = ApplymentState;
const PHONE = '13800112233';

const backEnd = await BackEnd.forTests();
beforeEach(() => backEnd.control<void>('hold', { kind: 'applyment', on: true }));

/** An application of 苏晴's, after the one that another community has sent. */
function recordFor(communityId: number) {
  const [known] = tables.applyments.where({ communityId: Club.GAME });
  if (!known) throw new Error('the seed has an application to copy');
  const { record } = known;
  return {
    ...record,
    communityId,
    smsPhone: PHONE,
    idCardInfo: { ...record.idCardInfo, mobilePhone: PHONE },
  };
}

async function provePhone(userId: number) {
  await backEnd.as(userId, 'sendPhoneSmsCode', { phoneNumber: PHONE });
  const smsCode = await backEnd.smsCode(PHONE);
  await backEnd.as(userId, 'verifySmsCodeV2', { phone: PHONE, smsCode, smsType: 8 });
}

const standing = async (userId: number, communityId: number) => {
  const { data } = await backEnd.as(userId, 'canApply', { communityId });
  return [data.applymentsAble, data.hadApplyments, data.certified];
};
const decide = (pass: boolean, more: object = {}) =>
  backEnd.control('review', { kind: 'applyment', id: Club.READ, pass, ...more });
const stateOf = async () =>
  (await backEnd.as(SU, 'clientQueryApplymentStatus', { communityId: Club.READ })).data;

/** What an administrator is told, who can neither sign nor prove the account. */
async function seenByColleague() {
  const fan = tables.memberships.find({ communityId: Club.READ, userId: Who.LIN });
  if (fan) tables.memberships.change(fan, { membershipStatusId: MembershipStatus.ADMINISTRATOR });
  return (await backEnd.as(Who.LIN, 'clientQueryApplymentStatus', { communityId: Club.READ })).data;
}

it('takes an application once, and only with a number that was proven here', async () => {
  const record = recordFor(Club.READ);
  const send = async (userId: number = SU) =>
    (await backEnd.as(userId, 'applyForManualVerifying', record)).msg;
  expect(await send()).toBe('请重新验证手机号码');
  await provePhone(SU);
  expect(await send(ZHOU)).toBe('只有圈子主可以操作');
  // The second time stands for an answer that was lost on its way.
  expect([await send(), await send()]).toEqual(['', '']);
  expect(tables.applyments.count({ communityId: Club.READ })).toBe(1);
  const other = { ...record, mediaAccount: '微博:读书会' };
  expect((await backEnd.as(SU, 'applyForManualVerifying', other)).errorCode).toBe(50000);
  expect((await stateOf()).applymentState).toBe(CHECKING);
  // So it does once the review has gone on.
  await decide(true);
  expect([await send(), tables.applyments.count({ communityId: Club.READ })]).toEqual(['', 1]);
});

/** Makes the owner of a refused community found another one. */
async function foundAnother(): Promise<number> {
  const { data: owned } = await backEnd.as(AWKWARD, 'getCommunityDetailB', { communityId: Club.GAME });
  const another = { ...owned, communityId: 0, communityName: '新圈子' };
  return (await backEnd.as(AWKWARD, 'createCommunity', another)).data;
}

it('lets nobody apply again whose other community has become official since the refusal', async () => {
  await provePhone(AWKWARD);
  const other = tables.communities.find({ communityId: await foundAnother() });
  if (other) tables.communities.change(other, { officialCommunityFlag: true });
  expect(await standing(AWKWARD, Club.GAME)).toEqual([false, true, 0]);
  const again = await backEnd.as(AWKWARD, 'applyForManualVerifying', recordFor(Club.GAME));
  expect(again.msg).toContain('已有一个官V圈子');
});

it('lets nobody apply for a second community while the first is under review', async () => {
  await provePhone(AWKWARD);
  const communityId = await foundAnother();
  const apply = async (id: number) =>
    (await backEnd.as(AWKWARD, 'applyForManualVerifying', recordFor(id))).msg;
  expect([await apply(Club.GAME), await apply(communityId)]).toEqual([
    '',
    '你已有一个在申请中的官V圈子，不能再次申请',
  ]);
  expect(await standing(AWKWARD, communityId)).toEqual([false, true, 1]);
});

it('sends nobody for another code who would get none', async () => {
  await backEnd.as(SU, 'sendPhoneSmsCode', { phoneNumber: PHONE });
  const smsCode = (await backEnd.smsCode(PHONE)) === '0000' ? '1111' : '0000';
  const prove = async () =>
    (await backEnd.as(SU, 'verifySmsCodeV2', { phone: PHONE, smsCode, smsType: 8 })).msg;
  for (let i = 0; i < 10; i++) expect(await prove()).toBe('验证码错误');
  const another = await backEnd.as(SU, 'sendPhoneSmsCode', { phoneNumber: PHONE });
  expect([await prove(), another.msg]).toEqual(Array(2).fill('验证码错误次数过多，请明天再试'));
});

it('leads from a refusal to a new application, the signing, and the right to take money', async () => {
  await provePhone(SU);
  const record = recordFor(Club.READ);
  const apply = () => backEnd.as(SU, 'applyForManualVerifying', record);
  await apply();
  await decide(false, { reason: '照片不清晰\n户名不一致' });
  const refused = await stateOf();
  expect([refused.applymentState, refused.auditDetail.map(({ rejectReason }) => rejectReason)]).toEqual([
    REJECTED,
    ['照片不清晰', '户名不一致'],
  ]);
  expect(await standing(SU, Club.READ)).toEqual([true, true, 3]);
  await apply();
  await decide(true, { state: ACCOUNT_NEED_VERIFY });
  expect((await stateOf()).accountValidation?.accountNo).toMatch(/^\*+\d{4}$/);
  expect((await seenByColleague()).accountValidation).toBeUndefined();
  await decide(true, { state: NEED_SIGN });
  const { signUrl } = await stateOf();
  expect((await seenByColleague()).signUrl).toBe('');
  expect(tables.communities.find({ communityId: Club.READ })?.officialCommunityFlag).toBe(false);
  const sign = async () => (await fetch(signUrl, { method: 'POST' })).status;
  expect([await sign(), await sign()]).toEqual([200, 404]);

  const { applymentState, subMchid, rowId } = await stateOf();
  expect(applymentState).toBe(FINISH);
  const card = await backEnd.as(SU, 'querySettlementBySubMchid', [{ communityId: Club.READ, subMchid }]);
  expect(card.data).toMatchObject({ accountNumber: '************3006', accountType: 'ACCOUNT_TYPE_PRIVATE' });
  await backEnd.as(SU, 'readApplymentStatus', { rowId });
  expect((await stateOf()).applymentStateDesc).toBe('已读申请单，不再显示');
});

it.each<[string, number, number, [boolean, boolean, number]]>([
  ['has never asked', SU, Club.READ, [true, false, 2]],
  ['was refused', AWKWARD, Club.GAME, [true, true, 3]],
  ['is official', ZHOU, Club.HIKE, [false, true, 3]],
  ['has an owner with another official community', ZHOU, Club.RUN, [false, true, 0]],
  ["isn't the caller's own", CHEN, Club.RUN, [false, false, 0]],
])('tells what may be done for a community that %s', async (_name, userId, communityId, answer) => {
  expect(await standing(userId, communityId)).toEqual(answer);
});

it('gives a refused application back to its owner alone, with pictures that load', async () => {
  const last = { communityId: Club.GAME, organizationType: OrganizationType.PERSON };
  const { data } = await backEnd.as(AWKWARD, 'queryRecentApplymentRecord', last);
  expect((await fetch(data.idCardInfo.idCardUrlDesc ?? '')).status).toBe(200);
  expect((await backEnd.as(AWKWARD, 'asyncCacheApplyInfoEcho', data)).data).toEqual(data);
  expect((await backEnd.as(AWKWARD, 'asyncCacheApplyInfoEcho', {})).errorCode).toBe(10000);
  expect((await backEnd.as(SU, 'queryRecentApplymentRecord', last)).errorCode).toBe(50000);
  const enterprise = { ...last, organizationType: OrganizationType.ENTERPRISE };
  expect((await backEnd.as(AWKWARD, 'queryRecentApplymentRecord', enterprise)).data).toBeUndefined();
});

it('changes the bank card once the bank has agreed', async () => {
  await backEnd.control('hold', { kind: 'bankCard', on: true });
  const merchant = { communityId: Club.HIKE, subMchid: '1900000001' };
  const card = async () => (await backEnd.as(ZHOU, 'querySettlementBySubMchid', [merchant])).data;
  const ask = async (userId: number) =>
    (await backEnd.as(userId, 'checkAbleModifySettlement', merchant)).data;
  const wanted = {
    accountBank: '工商银行',
    accountNumber: '6222020000004321',
    bankAddress: '广东省-深圳市-南山区',
  };
  const change = async (other = {}) =>
    (await backEnd.as(ZHOU, 'modifySettlement', { ...merchant, ...wanted, accountType: '', ...other }))
      .errorCode;
  const decideCard = (pass: boolean) =>
    backEnd.control('review', { kind: 'bankCard', id: Club.HIKE, pass, reason: '账号有误' });

  expect([await ask(ZHOU), await ask(CHEN)]).toEqual(['OK', '只有圈子主可以修改收款银行卡']);
  // The same one again counts once; another one has to wait.
  expect([await change(), await change(), await change({ accountBank: '建设银行' })]).toEqual([
    10000, 10000, 50000,
  ]);
  expect(await card()).toMatchObject({ accountBank: '招商银行', modifyStateNotify: true });
  await decideCard(false);
  expect(await card()).toMatchObject({ accountBank: '招商银行', modifyStateNotify: false });
  await change();
  await decideCard(true);
  expect(await card()).toMatchObject({ accountBank: '工商银行', accountNumber: '************4321' });
});

it('writes bills whose entries add up to their amounts, and these to the turnover', async () => {
  const sessions = tables.activities.all();
  const amounts = { settled: 0, toSettle: 0, refund: 0, refundApplying: 0, charge: 0 };
  for (const session of sessions) {
    const { entries, charge } = billOf(session);
    const { flow, ...parts } = entries;
    const sums = Object.entries(parts).map(([name, list]) => [name, sumOf(list)] as const);
    expect(sums.reduce((sum, [, cents]) => sum + cents, charge)).toBe(sumOf(flow));
    for (const [name, cents] of [...sums, ['charge', charge] as const])
      amounts[name as keyof typeof amounts] += cents;
  }
  // Each kind occurs, so that none is right only for want of money.
  expect(Object.values(amounts).every((cents) => cents > 0)).toBe(true);
});

it('shows a bill as its entries say, to the staff alone', async () => {
  const { data: bills } = await backEnd.as(CHEN, 'queryActivityBill', {
    communityId: Club.HIKE,
    page: 1,
    size: 100,
  });
  const paid = bills.filter(({ totalFee, isMultiple }) => Number(totalFee) > 0 && !isMultiple);
  const kinds = new Set<string>();
  for (const { activityId, totalFee } of paid) {
    const { data: detail } = await backEnd.as(CHEN, 'queryActivityBillDetail', { activityId });
    // What isn't settled yet counts as well.
    expect(Number(totalFee)).toBeCloseTo(Number(detail.totalFee) + detail.toSettle);
    kinds.add(detail.toSettle > 0 ? 'open' : 'settled');
    const of = { activityId, type: 0, page: 1, size: 100 };
    const { data: entries } = await backEnd.as(CHEN, 'queryAmountTab', of);
    expect(entries.reduce((sum, { amount }) => sum + amount, 0)).toBeCloseTo(Number(detail.totalFee));
    expect((await backEnd.as(SU, 'queryAmountTab', of)).errorCode).toBe(50000);
  }
  expect([...kinds].sort()).toEqual(['open', 'settled']);
});
