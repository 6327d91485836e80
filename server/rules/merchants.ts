import { randomBytes } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import {
  type ApplymentRecord,
  ApplymentState,
  type ApplymentStatusInfo,
  BankAccountType,
  MembershipStatus,
  type SettlementInfo,
} from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { communityOf, newId, roleOf, tables } from '../base/store';
import type { Applyment, Community, Settlement, User } from '../base/tables';
import { schedule, unschedule, whenDue } from '../base/timers';
import { DAY_MS, dayOf } from '../base/times';
import { absolute } from '../base/urls';
import { bankLogo, masked } from './banks';
import { isForbidden } from './forbidden';
import { tell } from './notify';

// The way of a community to its money: the application, the signing, the bank card. The payment platform and the bank
// are played here; what they decide comes by time or by a control call.

const { CHECKING, AUDITING, MANUAL_VERIFYING, ACCOUNT_NEED_VERIFY, NEED_SIGN, FINISH } = ApplymentState;
const { REJECTED, MANUAL_REJECTED, FROZEN } = ApplymentState;

const REVIEW_MS = 10_000;
const PHONE_PROOF_MS = DAY_MS;
/** How long the transfer that proves an account is waited for. */
const TRANSFER_DAYS = 10;

// ── The application

/** The step after each state, as long as all is well. */
const nextStates: Partial<Record<ApplymentState, ApplymentState>> = {
  CHECKING: AUDITING,
  AUDITING: NEED_SIGN,
  MANUAL_VERIFYING: NEED_SIGN,
  ACCOUNT_NEED_VERIFY: AUDITING,
  NEED_SIGN: FINISH,
  FROZEN: FINISH,
};
const passingByItself: readonly ApplymentState[] = [CHECKING, AUDITING, MANUAL_VERIFYING];
const refused: readonly ApplymentState[] = [REJECTED, MANUAL_REJECTED];

/** The manager's page shows these texts alone, the result page those of a refusal behind "官V认证资料审核". */
const descriptions: Record<ApplymentState, string> = {
  CHECKING: '官V认证资料已提交，正在审核',
  AUDITING: '官V认证资料正在审核',
  MANUAL_VERIFYING: '官V认证资料正在审核',
  ACCOUNT_NEED_VERIFY: '官V认证需要验证收款账户，请按要求汇款',
  NEED_SIGN: '官V认证资料审核已通过，请完成签约',
  FINISH: '恭喜，圈子已获得官V认证',
  REJECTED: '未通过，请重新申请官V',
  MANUAL_REJECTED: '未通过，请重新申请官V',
  FROZEN: '已冻结，请联系客服',
};
const ALREADY_READ = '已读申请单，不再显示';

/** What the applicant hears of; the steps between two reviews are no news. */
const news: Partial<Record<ApplymentState, string>> = {
  ACCOUNT_NEED_VERIFY: '请在【管理-官V认证】查看汇款信息，完成收款账户验证',
  NEED_SIGN: '最后一步，请使用认证人的微信进行签约',
  FINISH: '圈子现在可以发布付费活动和防鸽活动',
  REJECTED: '请在【管理-官V认证】查看原因，修改后可以重新申请',
  MANUAL_REJECTED: '请在【管理-官V认证】查看原因，修改后可以重新申请',
  FROZEN: '圈子的收款功能已冻结，请联系客服',
};

export const applymentOf = (communityId: number) => tables.applyments.where({ communityId }).at(-1);

/** What the user may do about the community's verification. */
export function standingOf({ userId }: User, { communityId }: Community) {
  const answer = (applymentsAble: boolean, hadApplyments: boolean, certified: number) => ({
    applymentsAble,
    hadApplyments,
    certified,
  });
  const isOwner = (id: number) => roleOf(userId, id) === MembershipStatus.OWNER;
  if (!isOwner(communityId)) return answer(false, false, 0);
  const own = applymentOf(communityId);
  if (own && !refused.includes(own.applymentState)) return answer(false, true, 3);
  const others = tables.memberships
    .where({ userId, membershipStatusId: MembershipStatus.OWNER })
    .map((row) => communityOf(row.communityId))
    .filter((community) => !!community && !community.isDismissed);
  if (others.some((community) => community?.officialCommunityFlag)) return answer(false, true, 0);
  const isUnderWay = others.some((community) => {
    const state = applymentOf(community?.communityId ?? 0)?.applymentState;
    return state && !refused.includes(state);
  });
  if (isUnderWay) return answer(false, true, 1);
  return own ? answer(true, true, 3) : answer(true, false, 2);
}

/** Remembers that somebody has read a code that was sent to this number. */
export function provePhone({ userId }: User, phone: string) {
  tables.phoneProofs.removeWhere({ userId, phone });
  tables.phoneProofs.insert({ userId, phone, provenAt: Date.now() });
}

/** Takes an application; the same one sent again after a lost answer counts once. */
export function apply(user: User, community: Community, record: ApplymentRecord) {
  const { communityId } = community;
  const { userId } = user;
  const known = applymentOf(communityId);
  if (known && !refused.includes(known.applymentState) && isDeepStrictEqual(known.record, record)) return;
  const { applymentsAble, certified } = standingOf(user, community);
  const reasons = ['你已有一个官V圈子，不能再次申请', '你已有一个在申请中的官V圈子，不能再次申请'];
  refuseIf(!applymentsAble, reasons[certified] ?? '官V认证审核中，请勿重复提交');
  const proof = tables.phoneProofs.find({ userId, phone: record.smsPhone });
  const isProven = record.smsPhone === record.idCardInfo.mobilePhone && !!proof;
  refuseIf(!isProven || Date.now() - proof.provenAt > PHONE_PROOF_MS, '请重新验证手机号码');
  const rowId = newId();
  tables.applyments.insert({
    rowId,
    communityId,
    applicantId: userId,
    record,
    applymentState: CHECKING,
    auditDetail: [],
    signKey: randomBytes(16).toString('hex'),
    isRead: false,
  });
  schedule('applyment', rowId, REVIEW_MS);
}

const subMchidOf = ({ rowId }: Applyment) => `19${String(rowId).padStart(8, '0')}`;

/** Moves an application to a state, with all that follows from it. */
function enter(applyment: Applyment, state: ApplymentState, reasons: string[] = []) {
  const { rowId, communityId, applicantId, record } = applyment;
  const community = tables.communities.get({ communityId });
  const auditDetail = reasons.map((rejectReason) => ({ paramName: '', rejectReason }));
  tables.applyments.change(applyment, { applymentState: state, auditDetail, isRead: false });
  unschedule('applyment', rowId);
  if (passingByItself.includes(state)) schedule('applyment', rowId, REVIEW_MS);
  if (state === FROZEN) tables.communities.change(community, { isFrozen: true });
  if (state === FINISH) {
    const subMchid = community.subMchid || subMchidOf(applyment);
    tables.communities.change(community, { officialCommunityFlag: true, subMchid, isFrozen: false });
    if (!tables.settlements.has({ communityId }))
      tables.settlements.insert(settlementFrom(communityId, record));
  }
  const messageContent = news[state];
  if (!messageContent) return;
  const messageTitle = refused.includes(state) ? '官V认证资料审核未通过' : descriptions[state];
  tell({ userId: applicantId, communityId }, { kind: 'staffSystem', messageTitle, messageContent });
}

/** A review has ended, or another thing outside this system has moved an application on. */
export function decideApplyment(
  communityId: number,
  isPassed: boolean,
  reason: string,
  state?: ApplymentState,
) {
  const applyment = applymentOf(communityId);
  const next = state ?? (isPassed ? nextStates[applyment?.applymentState ?? REJECTED] : REJECTED);
  if (!applyment || !next) throw new Refusal('没有待审核的官V认证');
  enter(applyment, next, reason ? reason.split('\n') : []);
}

whenDue('applyment', (rowId) => {
  const applyment = tables.applyments.find({ rowId });
  if (!applyment) return;
  const { communityId, record } = applyment;
  const isBad = isForbidden(record.circleIntroduction) || isForbidden(record.salesSceneInfo.storeName);
  decideApplyment(communityId, !isBad, isBad ? '圈子介绍或名称含有违规内容' : '');
});

/** Whose application is signed on the page with this key. */
export const toSign = (signKey: string) => tables.applyments.find({ signKey, applymentState: NEED_SIGN });

export function statusOf(applyment: Applyment, { userId }: User): ApplymentStatusInfo {
  const { rowId, communityId, applymentState, auditDetail, signKey, isRead, record } = applyment;
  const { communityName, subMchid } = tables.communities.get({ communityId });
  const { accountName, accountNumber } = record.accountInfo;
  const isCommunityOwner = roleOf(userId, communityId) === MembershipStatus.OWNER;
  return {
    rowId,
    applymentState,
    applymentStateDesc: applymentState === FINISH && isRead ? ALREADY_READ : descriptions[applymentState],
    auditDetail,
    // Whoever has the link can sign, and the transfer names the owner's account.
    signUrl: isCommunityOwner && applymentState === NEED_SIGN ? absolute(`/sign/${signKey}`) : '',
    ...(isCommunityOwner &&
      applymentState === ACCOUNT_NEED_VERIFY && {
        accountValidation: {
          accountName,
          accountNo: masked(accountNumber),
          payAmount: ((1 + (rowId % 99)) / 100).toFixed(2),
          destinationAccountName: '支付平台商户验证专户',
          destinationAccountNumber: `7559${String(rowId).padStart(12, '0')}`,
          destinationAccountBank: '招商银行深圳分行',
          remark: `FL${rowId}`,
          deadline: dayOf(Date.now() + TRANSFER_DAYS * DAY_MS),
          city: '深圳市',
        },
      }),
    applymentId: String(rowId),
    outRequestNo: `FL${rowId}`,
    subMchid,
    legalValidationUrl: '',
    communityId,
    communityName,
    isCommunityOwner,
  };
}

// ── The bank card

/** Money goes at first to the account that the application names. */
export const settlementFrom = (communityId: number, { accountInfo }: ApplymentRecord): Settlement => ({
  communityId,
  accountBank: accountInfo.accountBank,
  accountNumber: accountInfo.accountNumber,
  accountType:
    accountInfo.bankAccountType === BankAccountType.PERSON ? 'ACCOUNT_TYPE_PRIVATE' : 'ACCOUNT_TYPE_BUSINESS',
  principalName: accountInfo.accountName,
});

export const settlementInfo = (settlement: Settlement): SettlementInfo => ({
  accountBank: settlement.accountBank,
  accountNumber: masked(settlement.accountNumber),
  accountType: settlement.accountType,
  principalName: settlement.principalName,
  iconUrl: absolute(bankLogo(settlement.accountBank)),
  modifyStateNotify: !!settlement.wanted,
});

export function settlementOf({ communityId }: Community): Settlement {
  const settlement = tables.settlements.find({ communityId });
  if (!settlement) throw new Refusal('圈子还没有收款银行卡');
  return settlement;
}

/** Why the card can't be changed now; nothing when it can. */
export function whyFixed(settlement: Settlement, { isFrozen }: Community): string {
  if (settlement.wanted) return '银行卡信息修改正在审核中，请耐心等待';
  return isFrozen ? '圈子的收款功能已冻结，请联系客服' : '';
}

export function changeCard(settlement: Settlement, wanted: NonNullable<Settlement['wanted']>) {
  tables.settlements.change(settlement, { wanted });
  schedule('bankCard', settlement.communityId, REVIEW_MS);
}

/** The bank has answered whether the card is right. */
export function decideCard(communityId: number, isPassed: boolean, reason: string) {
  const settlement = tables.settlements.find({ communityId });
  if (!settlement?.wanted) throw new Refusal('没有待审核的银行卡');
  const { accountBank, accountNumber } = settlement.wanted;
  unschedule('bankCard', communityId);
  tables.settlements.change(settlement, {
    wanted: undefined,
    ...(isPassed && { accountBank, accountNumber }),
  });
  const owner = tables.memberships.find({ communityId, membershipStatusId: MembershipStatus.OWNER });
  if (!owner) return;
  const messageContent = isPassed ? `收款将结算至尾号${accountNumber.slice(-4)}的银行卡` : reason;
  tell(
    { userId: owner.userId, communityId },
    {
      kind: 'staffSystem',
      messageTitle: isPassed ? '收款银行卡已更换' : '收款银行卡更换未通过',
      messageContent,
    },
  );
}

whenDue('bankCard', (communityId) => decideCard(communityId, true, ''));
