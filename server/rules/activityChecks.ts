import {
  buyLimitFault,
  feeFault,
  INTRODUCTION_BYTES,
  instantOf,
  MOST_KINDS,
  NAME_BYTES,
  nameFault,
  PLACE_BYTES,
  peopleFault,
  TASK_BYTES,
  timeFault,
} from '../../src/shared/activityRules';
import {
  type ActivityParamModel,
  type ActivitySession,
  type ActivityTicket,
  ActivityVisibilityType,
  FeeMode,
} from '../../src/shared/api/types';
import { contactFault, MOST_CONTACTS } from '../../src/shared/contactRules';
import {
  hasOptions,
  isOwnQuestion,
  LEAST_OPTIONS,
  MOST_OPTIONS,
  MOST_OWN_QUESTIONS,
  questionFaults,
} from '../../src/shared/signUpFormRules';
import { advancedFault, postponedFault, ticketFaults } from '../../src/shared/ticketRules';
import { validate } from '../../src/shared/validate';
import { Refusal, refuseIf } from '../base/refusal';
import type { Community, TicketKind } from '../base/tables';
import { kindFacts, periodOf, ticketOf } from './activityRecord';
import { isForbidden } from './forbidden';
import { insuranceChosen } from './insurance';
import { activityTypes, refundConditions } from './rows';

// What an activity must keep to. The organiser's form knows the same rules, but a draft can be old, and two people can
// edit at once: each refusal names what the organiser has to change.

/** Refuses for the reason that a rule gives, if it gives one. */
function refuse(fault: string | undefined, about = '') {
  if (fault) throw new Refusal(about + fault);
}

const isTooLong = (text: string, bytes: number) => validate.getByteLen(text) > bytes;

/** The words of an introduction, without its tags. */
const wordsOf = (html: string) =>
  html
    .replace(/<[^<>]*>/g, '')
    .replace(/&nbsp;/g, ' ')
    .replace(/&\w+;/g, '&');

export function checkIntroduction(text: string) {
  refuseIf(isTooLong(text, INTRODUCTION_BYTES), '活动介绍最多可输入1000字');
  refuseIf(isForbidden(text), '活动介绍含有违规信息，请修改');
}

function checkName(name: string) {
  refuseIf(!name, '请填写活动名');
  refuseIf(isTooLong(name, NAME_BYTES), '活动名最多只可输入20个汉字或者60个字符');
  refuse(nameFault(name));
  refuseIf(isForbidden(name), '活动名含有违规信息，请修改');
}

/** What holds for an activity as a whole, whenever it is saved. */
export function checkGroup(record: ActivityParamModel, publishedName?: string) {
  const name = record.activityName.trim();
  if (name !== publishedName) checkName(name);
  refuseIf(!activityTypes.some(({ value }) => value === String(record.activityType)), '请选择活动类型');
  checkIntroduction(wordsOf(record.activityIntroduction));

  const isForChosen =
    record.activityVisibilityType === ActivityVisibilityType.ACCESS_PART ||
    record.activityVisibilityType === ActivityVisibilityType.NOT_ACCESS_PART;
  const isKnown = Object.values<number>(ActivityVisibilityType).includes(record.activityVisibilityType);
  refuseIf(!isKnown || (isForChosen && record.activityVisibilityUser.length === 0), '请选择可见成员');

  const isInsured = record.enablePurchaseInsurance && record.activityPaymentType !== FeeMode.FREE;
  refuseIf(isInsured && !insuranceChosen(record), '请选择保险项目类型');

  const questions = record.customQuestion;
  refuseIf(questions.filter(isOwnQuestion).length > MOST_OWN_QUESTIONS, '最多添加五个问题');
  refuse(questions.flatMap(questionFaults)[0]?.text, '报名表单：');
  refuseIf(
    questions.some(
      (row) => hasOptions(row) && !validate.range(row.option.length, [LEAST_OPTIONS, MOST_OPTIONS]),
    ),
    '报名表单：每个选择题需要2到6个选项',
  );

  const contacts = record.activityConcatInformationList;
  refuseIf(contacts.length === 0, '请填写联系方式');
  refuseIf(contacts.length > MOST_CONTACTS, `最多可添加${MOST_CONTACTS}个联系方式`);
  for (const contact of contacts) refuse(contactFault(contact)?.text);
}

export const checkTime = (record: ActivityParamModel, session: ActivitySession, name: string) =>
  refuse(timeFault(record, session), name);

/** Whoever moves a session to a later time still wants to sell tickets, unless he has withdrawn them. */
export const checkPostponed = (session: ActivitySession, name: string) =>
  refuse(postponedFault(session.activityTicketInfo), name);

/** The same for a session that takes place sooner. */
export const checkAdvanced = (session: ActivitySession, activityEnd: number, name: string) =>
  refuse(advancedFault(session.activityTicketInfo, activityEnd), name);

export function checkPlace(session: ActivitySession, name: string) {
  refuseIf(!session.activityMeetLocation.trim(), `${name}请选择活动地点`);
  refuseIf(
    isTooLong(session.activityMeetPoint, PLACE_BYTES),
    `${name}详细地址最多只可输入20个汉字或者60个字符`,
  );
}

/** What is wrong with a kind of ticket; one whose name and price stand already keeps them. */
export function checkTicket(
  ticket: ActivityTicket,
  feeMode: number,
  { activitySizeType, end, name = '' }: { activitySizeType?: number; end: number; name?: string },
  known?: TicketKind,
) {
  const buyLimit = Number(ticket.ticketBuyLimit);
  const { ticketName, priceCents, ticketNum, saleFrom = 0, saleUntil = 0 } = kindFacts(ticket, feeMode);
  if (feeMode === FeeMode.PAID) {
    const isPublished = known?.ticketName === ticketName && known.priceCents === priceCents;
    const publishedDeadDate = known && ticketOf(known).ticketDeadDate;
    refuse(ticketFaults(ticket, { activityEnd: end, isPublished, publishedDeadDate })[0]?.text, name);
    refuseIf(!ticket.ticketNumberLimit && !Number.isInteger(ticketNum), `${name}可售数量应为整数`);
  } else {
    refuse(peopleFault(activitySizeType, String(ticket.ticketNum)), name);
    if (feeMode !== FeeMode.FREE) refuse(feeFault(ticket.ticketPrice), name);
    refuse(buyLimitFault(buyLimit, ticket.ticketNum), name);
    refuseIf(feeMode === FeeMode.CONDITIONAL && buyLimit !== 1, `${name}每人仅可限购1张`);
  }
  refuseIf(!Number.isInteger(buyLimit), `${name}每人限购数应为整数`);
  refuseIf(Number.isNaN(saleFrom + saleUntil), `${name}请设置开售和停售时间`);
}

export function checkTicketCount(
  { activityTicketInfo: tickets }: ActivitySession,
  feeMode: number,
  name: string,
) {
  refuseIf(tickets.length === 0, `${name}请完善票种信息`);
  const most = feeMode === FeeMode.PAID ? MOST_KINDS : 1;
  refuseIf(tickets.length > most, `${name}最多可设置${most}种票种`);
}

/** Only an official community that may receive money charges anything. */
export function checkFee(
  record: ActivityParamModel,
  { officialCommunityFlag, subMchid, isFrozen }: Community,
) {
  const feeMode = record.activityPaymentType;
  refuseIf(!Object.values<number>(FeeMode).includes(feeMode), '请选择活动类型');
  if (feeMode === FeeMode.FREE) return;
  refuseIf(!officialCommunityFlag || !subMchid, '只有官V圈子才可以创建防鸽、付费活动');
  refuseIf(isFrozen, '圈子收款已被冻结，暂时无法创建防鸽、付费活动');
  const isKnown = refundConditions.some(({ code }) => code === record.activityRefundConditionType);
  refuseIf(!isKnown, '请设置退款政策');
  if (feeMode !== FeeMode.CONDITIONAL) return;
  refuseIf(!record.preChargeQuestion, '请填写有条件防鸽问题');
  refuseIf(
    isTooLong(record.preChargeQuestion, TASK_BYTES),
    '有条件防鸽问题最多只可输入50个汉字或者150个字符',
  );
}

/** A session that is new. */
export function checkSession(record: ActivityParamModel, session: ActivitySession, name: string) {
  const feeMode = record.activityPaymentType;
  checkTime(record, session, name);
  checkPlace(session, name);
  checkTicketCount(session, feeMode, name);
  const { activitySizeType } = session;
  const end = instantOf(periodOf(session)[1]);
  for (const ticket of session.activityTicketInfo)
    checkTicket(ticket, feeMode, { activitySizeType, end, name });
}
