import {
  buyLimitFault,
  feeFault,
  instantOf,
  longTimeFault,
  MOST_KINDS,
  NAME_BYTES,
  nameFault,
  PLACE_BYTES,
  peopleFault,
  shortTimeFault,
  TASK_BYTES,
} from '../src/services/activityRules';
import {
  type ActivityParamModel,
  type ActivitySession,
  type ActivityTicket,
  ActivityTimeType,
  ActivityVisibilityType,
  FeeMode,
} from '../src/services/api/types';
import { contactFault, MOST_CONTACTS } from '../src/services/contactRules';
import {
  hasOptions,
  isOwnQuestion,
  LEAST_OPTIONS,
  MOST_OPTIONS,
  MOST_OWN_QUESTIONS,
  questionFaults,
} from '../src/services/signUpFormRules';
import { ticketFaults } from '../src/services/ticketRules';
import { validate } from '../src/services/validate';
import { kindFacts, periodOf } from './activityRecord';
import { isForbidden } from './forbidden';
import { insuranceChosen } from './insurance';
import { refuseIf } from './refusal';
import { activityTypes, refundConditions } from './rows';
import type { Community, TicketKind } from './tables';

// What an activity must keep to. The organiser's form knows the same rules, but a draft can be old, and two people can
// edit at once: each refusal names what the organiser has to change.

const MOST_INTRODUCTION_BYTES = 3000;

const isTooLong = (text: string, bytes: number) => validate.getByteLen(text) > bytes;

/** The words of an introduction, without its tags. */
const wordsOf = (html: string) =>
  html
    .replace(/<[^<>]*>/g, '')
    .replace(/&nbsp;/g, ' ')
    .replace(/&\w+;/g, '&');

export function checkIntroduction(text: string) {
  refuseIf(isTooLong(text, MOST_INTRODUCTION_BYTES), '活动介绍最多可输入1000字');
  refuseIf(isForbidden(text), '活动介绍含有违规信息，请修改');
}

function checkName(name: string) {
  refuseIf(!name, '请填写活动名');
  refuseIf(isTooLong(name, NAME_BYTES), '活动名最多只可输入20个汉字或者60个字符');
  refuseIf(nameFault(name), nameFault(name) ?? '');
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
  const fault = questions.flatMap(questionFaults)[0];
  refuseIf(questions.filter(isOwnQuestion).length > MOST_OWN_QUESTIONS, '最多添加五个问题');
  refuseIf(fault, `报名表单：${fault?.text}`);
  refuseIf(
    questions.some(
      (row) => hasOptions(row) && !validate.range(row.option.length, [LEAST_OPTIONS, MOST_OPTIONS]),
    ),
    '报名表单：每个选择题需要2到6个选项',
  );

  const contacts = record.activityConcatInformationList;
  refuseIf(contacts.length === 0, '请填写联系方式');
  refuseIf(contacts.length > MOST_CONTACTS, `最多可添加${MOST_CONTACTS}个联系方式`);
  const wrongContact = contacts.map(contactFault).find((found) => found);
  refuseIf(wrongContact, wrongContact?.text ?? '');
}

/** How refusals call a session: only one among several needs a name. */
export const namer = (sessions: ActivitySession[]) => (place: number) =>
  sessions.length > 1 ? `场次${place + 1}：` : '';

export function checkTime(record: ActivityParamModel, session: ActivitySession, name: string) {
  const [start, end] = periodOf(session);
  const fault = () => {
    if (!record.multiStatus && record.activityTimeType === ActivityTimeType.SHORT_TIME)
      return shortTimeFault(start, end);
    if (!record.multiStatus)
      return longTimeFault(
        session.activityMeetDateStr,
        session.activityMeetTimeStr,
        session.activityFinishDateStr,
        session.activityFinishTimeStr,
      );
    const [begin, finish] = [instantOf(start), instantOf(end)];
    if (Number.isNaN(begin + finish)) return '请设置开始时间和结束时间';
    if (begin < Date.now()) return '活动开始时间不得早于当前时间';
    return finish > begin ? undefined : '活动结束时间不能早于开始时间';
  };
  const text = fault();
  refuseIf(text, `${name}${text}`);
}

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
  const refuse = (text: string | undefined) => refuseIf(text, `${name}${text}`);
  if (feeMode === FeeMode.PAID) {
    const facts = kindFacts(ticket, feeMode);
    const isPublished = known?.ticketName === facts.ticketName && known.priceCents === facts.priceCents;
    refuse(ticketFaults(ticket, { activityEnd: end, isPublished })[0]?.text);
    refuse(ticket.ticketNumberLimit || Number.isInteger(facts.ticketNum) ? undefined : '可售数量应为整数');
    refuse(Number.isNaN((facts.saleFrom ?? 0) + (facts.saleUntil ?? 0)) ? '请设置开售和停售时间' : undefined);
  } else {
    refuse(peopleFault(activitySizeType, String(ticket.ticketNum)));
    if (feeMode !== FeeMode.FREE) refuse(feeFault(ticket.ticketPrice));
    refuse(buyLimitFault(ticket.ticketBuyLimit, ticket.ticketNum));
    refuse(
      feeMode === FeeMode.CONDITIONAL && Number(ticket.ticketBuyLimit) !== 1 ? '每人仅可限购1张' : undefined,
    );
  }
  refuse(Number.isInteger(Number(ticket.ticketBuyLimit)) ? undefined : '每人限购数应为整数');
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
export function checkSession(
  record: ActivityParamModel,
  session: ActivitySession,
  feeMode: number,
  name: string,
) {
  checkTime(record, session, name);
  checkPlace(session, name);
  checkTicketCount(session, feeMode, name);
  const { activitySizeType } = session;
  const end = instantOf(periodOf(session)[1]);
  for (const ticket of session.activityTicketInfo)
    checkTicket(ticket, feeMode, { activitySizeType, end, name });
}
