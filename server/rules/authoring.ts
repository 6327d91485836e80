import { isDeepStrictEqual } from 'node:util';
import { MOST_PARTNERS, MOST_SESSIONS, namer } from '../../src/shared/activityRules';
import {
  type ActivityParamModel,
  type ActivitySession,
  ActivityStatus,
  type ActivityTicket,
  ApplyStatus,
  ErrorCode,
  FeeMode,
} from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { activityOf, communityOf, newId, tables } from '../base/store';
import type { Activity, ActivityGroup, Community, TicketKind, User } from '../base/tables';
import {
  checkAdvanced,
  checkFee,
  checkGroup,
  checkPlace,
  checkPostponed,
  checkSession,
  checkTicket,
  checkTicketCount,
  checkTime,
} from './activityChecks';
import {
  groupFacts,
  kindFacts,
  recordOf,
  sessionFacts,
  sessionOf,
  sessionsOf,
  ticketOf,
} from './activityRecord';
import { invite, invitesOf, withdraw } from './joint';
import { yuan } from './money';
import { callOff, changeKind, moveSession, removeKind, tellOfMoves } from './published';
import { closeQueues } from './queue';
import { isAllOver, statusOf } from './rows';

// How an activity is published, and edited while people buy.

function addSession(group: ActivityGroup, session: ActivitySession): Activity {
  const activityId = newId();
  const { groupId, activityCategory } = group;
  const { formKey } = session;
  const activity = {
    ...sessionFacts(session),
    activityId,
    groupId,
    formKey,
    isDissolved: false,
    viewNum: 0,
  };
  tables.activities.insert(activity);
  for (const ticket of session.activityTicketInfo) addKind(activity, ticket, activityCategory);
  return activity;
}

const addKind = ({ activityId }: Activity, ticket: ActivityTicket, feeMode: number) =>
  tables.ticketKinds.insert({
    ...kindFacts(ticket, feeMode),
    activityId,
    ticketId: newId(),
    formKey: ticket.formKey,
  });

/**
 * Whoever didn't hear that a form's activity is published must not publish it again with other words, nor a colleague who
 * has opened the same draft.
 */
export function refusePublished(
  communityId: number,
  { formKey, draftId }: Pick<ActivityParamModel, 'formKey' | 'draftId'>,
) {
  const isPublished = tables.activityGroups
    .where({ communityId })
    .some((known) => (formKey && known.formKey === formKey) || (draftId && known.draftId === draftId));
  refuseIf(isPublished, '活动刚才已发布成功，如需修改请前往活动管理');
}

/** Publishes an activity; answers its first session. */
export function publish(user: User, community: Community, record: ActivityParamModel): Activity {
  const { communityId } = community;
  refusePublished(communityId, record);
  checkFee(record, community);
  refuseIf(!record.activityPosterUrl, '请上传活动封面');
  checkGroup(record);
  const { activityTimesInfo: sessions, activityPaymentType: feeMode } = record;
  refuseIf(record.multiStatus ? sessions.length < 2 : sessions.length !== 1, '请完善场次管理');
  refuseIf(sessions.length > MOST_SESSIONS, `场次最多不超过${MOST_SESSIONS}场`);
  const nameOf = namer(sessions);
  sessions.forEach((session, i) => {
    checkSession(record, session, nameOf(i));
  });
  const deposits = sessions.map(({ activityTicketInfo: [ticket] }) => Number(ticket?.ticketPrice));
  refuseIf(feeMode !== FeeMode.PAID && new Set(deposits).size > 1, '各场次的报名费用须一致');

  const group: ActivityGroup = {
    ...groupFacts(record),
    groupId: newId(),
    communityId,
    formKey: record.formKey,
    draftId: record.draftId,
    publisherId: user.userId,
    publishedAt: Date.now(),
    isPinned: false,
  };
  tables.activityGroups.insert(group);
  const activities = sessions.map((session) => addSession(group, session));
  invitePartners(group, record, user);
  return activities[0] as Activity;
}

/** Asks communities that were added to the list, and parts with those that were taken out. */
function invitePartners(
  group: ActivityGroup,
  { uniteCommunityInfo: wanted }: ActivityParamModel,
  user: User,
) {
  const known = invitesOf(group);
  for (const asked of known)
    if (!wanted.some(({ communityId }) => communityId === asked.communityId)) withdraw(asked);
  // One that was asked before comes with its answer, also when it has left meanwhile. Chosen anew, it has none.
  const added = wanted.filter(
    ({ communityId, inviteStatus }) =>
      inviteStatus === undefined &&
      !known.some((asked) => asked.communityId === communityId && asked.messageStatus < ApplyStatus.REFUSED),
  );
  if (added.length === 0) return;
  refuseIf(wanted.length > MOST_PARTNERS, `最多可选${MOST_PARTNERS}个圈子联名`);
  refuseIf(!communityOf(group.communityId)?.officialCommunityFlag, '只有官V圈子才可以发起联名');
  for (const communityId of new Set(added.map((row) => row.communityId))) {
    const partner = communityOf(communityId);
    refuseIf(!partner || partner.isDismissed, '有联名圈子已解散，请移除后重试');
    refuseIf(communityId === group.communityId, '不能邀请自己的圈子联名');
    for (const former of known) if (former.communityId === communityId) withdraw(former);
    invite(group, communityId, user);
  }
}

// ── Changes of what is published

/**
 * What differs from the facts of the record as the organiser's app was given it. The rows themselves can say more: an
 * instant has seconds, its text has none.
 */
const changesOf = <Facts extends object>(given: Facts, facts: Facts): Partial<Facts> =>
  Object.fromEntries(
    Object.entries(facts).filter(([name, value]) => !isDeepStrictEqual(value, given[name as keyof Facts])),
  ) as Partial<Facts>;

/** Counts a change of an activity, unless everything is as before. */
function counted<Result>(group: ActivityGroup, change: () => Result, editKey?: string): Result {
  const former = recordOf(group);
  const result = change();
  if (!isDeepStrictEqual(recordOf(group), former))
    tables.activityGroups.change(group, { revision: (group.revision ?? 0) + 1, editKey });
  return result;
}

const isNothing = (changes: object) => Object.keys(changes).length === 0;

/** What stays as it is once a session has begun … */
const closedByBegin: Partial<Record<keyof ActivityGroup, string>> = {
  activityPosterUrl: '活动封面',
  activityName: '活动名',
  enableWait: '活动候补',
};
/** … and once one has ended. */
const closedByEnd: typeof closedByBegin = {
  ...closedByBegin,
  activityIntroduction: '活动介绍',
  activityType: '活动类型',
  activityVisibilityType: '可见成员',
  activityVisibilityUser: '可见成员',
  customQuestions: '报名表单',
  contacts: '联系方式',
};

const insurance = ['enablePurchaseInsurance', 'insuranceActivityTypeId', 'insuranceId'] as const;

function editGroup(group: ActivityGroup, record: ActivityParamModel, progress: number) {
  const {
    // How people pay, and how they get it back, is what they have agreed to.
    activityCategory,
    activityRefundConditionType,
    preChargeQuestion,
    ...changes
  } = changesOf(groupFacts(recordOf(group)), groupFacts(record));
  const [closed, reason] =
    progress === ActivityStatus.ENDED ? [closedByEnd, '活动已有场次结束'] : [closedByBegin, '活动已开始'];
  if (progress > ActivityStatus.NOT_BEGUN)
    for (const name of Object.keys(changes) as (keyof ActivityGroup)[])
      refuseIf(closed[name], `${reason}，不能再修改${closed[name]}`);
  refuseIf(isAllOver(group) && insurance.some((name) => name in changes), '活动已结束');
  refuseIf(
    group.insuranceActivityTypeId && insurance.slice(1).some((name) => name in changes),
    '保险项目类型发布后不能修改',
  );
  tables.activityGroups.change(group, changes);
  if (changes.enableWait === false) closeQueues(group);
}

const whenAndWhere = [
  'activityMeetTime',
  'activityFinishTime',
  'activityMeetLocation',
  'activityMeetPoint',
  'longitude',
  'latitude',
  'city',
  'district',
] as const;

/** Saves a session but for its tickets; tells whether it takes place at another time or place now. */
function editSession(
  activity: Activity,
  session: ActivitySession,
  record: ActivityParamModel,
  { user, name }: { user: User; name: string },
): boolean {
  const changes = changesOf(sessionFacts(sessionOf(activity)), sessionFacts(session));
  const hasMoved = whenAndWhere.some((field) => field in changes);
  if (hasMoved) {
    refuseIf(statusOf(activity) > ActivityStatus.NOT_BEGUN, `${name}活动已开始，不能再修改时间和地点`);
    if ('activityMeetTime' in changes || 'activityFinishTime' in changes) checkTime(record, session, name);
    if (record.activityPaymentType === FeeMode.PAID) {
      const { activityMeetTime = 0, activityFinishTime = Number.POSITIVE_INFINITY } = changes;
      if (activityMeetTime > activity.activityMeetTime) checkPostponed(session, name);
      checkAdvanced(session, activityFinishTime, name);
    }
    checkPlace(session, name);
    moveSession(activity, changes, user.userId);
  } else if (!isNothing(changes)) tables.activities.change(activity, changes);
  return hasMoved;
}

/** Saves the kinds of tickets that a session sells: new ones, changed ones, and those that were taken out. */
function editKinds(activity: Activity, session: ActivitySession, feeMode: number, name: string) {
  checkTicketCount(session, feeMode, name);
  const kinds = tables.ticketKinds.where({ activityId: activity.activityId });
  const kindOf = (ticket: ActivityTicket) =>
    feeMode === FeeMode.PAID
      ? kinds.find((kind) => kind.ticketId === ticket.ticketId || isAddedAs(kind, ticket))
      : kinds[0];
  const isOver = statusOf(activity) === ActivityStatus.ENDED;
  const refuseOver = () => refuseIf(isOver, `${name}活动已结束，不能再修改票种`);
  const { activitySizeType, activityFinishTime: end } = activity;
  for (const ticket of session.activityTicketInfo) {
    const kind = kindOf(ticket);
    if (kind && isNothing(kindChanges(kind, ticket, feeMode))) continue;
    refuseOver();
    checkTicket(ticket, feeMode, { activitySizeType, end, name }, kind);
    if (kind) changeKind(kind, kindChanges(kind, ticket, feeMode));
    else addKind(activity, ticket, feeMode);
  }
  const kept = new Set(session.activityTicketInfo.map(kindOf));
  for (const kind of kinds)
    if (!kept.has(kind)) {
      refuseOver();
      removeKind(kind);
    }
}

/** The only kind of an activity that sells no kinds keeps its name, and its deposit. */
function kindChanges(kind: TicketKind, ticket: ActivityTicket, feeMode: number): Partial<TicketKind> {
  const changes = changesOf(kindFacts(ticketOf(kind), feeMode), kindFacts(ticket, feeMode));
  const { ticketName, priceCents, ...others } = changes;
  return feeMode === FeeMode.PAID ? changes : others;
}

/** A deposit is the same in all sessions. */
function withDeposit(session: ActivitySession, { activityId }: Activity, feeMode: number): ActivitySession {
  const kind = tables.ticketKinds.find({ activityId });
  if (!kind || feeMode === FeeMode.PAID) return session;
  const ticketPrice = yuan(kind.priceCents);
  return {
    ...session,
    activityTicketInfo: session.activityTicketInfo.map((ticket) => ({ ...ticket, ticketPrice })),
  };
}

/** Whether a row is what a form has added, which sends it without an id as long as it hasn't heard of that. */
const isAddedAs = (row: Activity | TicketKind, { formKey }: ActivitySession | ActivityTicket) =>
  !!formKey && row.formKey === formKey;

function firstOf(group: ActivityGroup): Activity {
  const [first] = sessionsOf(group);
  if (!first) throw new Refusal('请至少保留一个场次，如需取消请解散活动');
  return first;
}

/** Saves an edited activity; answers its first session. */
export function edit(user: User, group: ActivityGroup, record: ActivityParamModel): Activity {
  const { revision = 0, editKey } = group;
  // A form whose last answer got lost knows all the same what it has saved.
  const isOwn = !!editKey && record.formKey === editKey;
  const isOutdated = (record.revision ?? revision) !== revision && !isOwn;
  refuseIf(isOutdated, '活动刚刚被修改过，请重新打开后再编辑', ErrorCode.EDITED_MEANWHILE);
  return counted(group, () => editAll(user, group, record), record.formKey);
}

function editAll(user: User, group: ActivityGroup, record: ActivityParamModel): Activity {
  const open = sessionsOf(group);
  refuseIf(open.length === 0, '活动已解散');
  const progress = Math.max(...open.map(statusOf));
  const feeMode = group.activityCategory;
  checkGroup({ ...record, activityPaymentType: feeMode }, group.activityName);

  // A colleague may have dissolved one of them meanwhile.
  const sessions = record.activityTimesInfo.filter(({ activityId }) => !activityOf(activityId)?.isDissolved);
  const nameOf = namer(sessions);
  const isSame = (activity: Activity, session: ActivitySession) =>
    activity.activityId === session.activityId || isAddedAs(activity, session);
  const removed = open.filter((activity) => !sessions.some((session) => isSame(activity, session)));
  // Whoever hasn't heard that an added session is published could still take it out.
  for (const { activityId, formKey } of removed)
    refuseIf(!formKey || tables.purchases.has({ activityId }), '已发布的场次不能删除，如需取消请解散该场次');
  callOff(group, removed, '', user.userId);
  refuseIf(sessions.length > MOST_SESSIONS, `场次最多不超过${MOST_SESSIONS}场`);
  const isMultiple = tables.activities.count({ groupId: group.groupId }) > 1;
  refuseIf(!isMultiple && sessions.length > 1, '单场次活动不能添加场次');

  editGroup(group, record, progress);
  const known = { ...record, activityPaymentType: feeMode, multiStatus: isMultiple };
  const moved: Activity[] = [];
  sessions.forEach((session, i) => {
    const name = nameOf(i);
    const activity = open.find((each) => isSame(each, session));
    if (activity) {
      if (editSession(activity, session, known, { user, name })) moved.push(activity);
      editKinds(activity, session, feeMode, name);
    } else {
      refuseIf(session.activityId, `${name}场次不存在，请重新打开编辑页`);
      refuseIf(progress === ActivityStatus.ENDED, '活动已有场次结束，不能再添加场次');
      checkSession(known, session, name);
      addSession(group, withDeposit(session, open[0] as Activity, feeMode));
    }
  });
  if (moved.length > 0) tellOfMoves(group, moved);
  const partners = invitesOf(group).map(({ communityId }) => communityId);
  const wanted = record.uniteCommunityInfo.map(({ communityId }) => communityId);
  refuseIf(
    progress === ActivityStatus.ENDED && !isDeepStrictEqual(new Set(partners), new Set(wanted)),
    '活动已有场次结束，不能再修改联名圈子',
  );
  invitePartners(group, record, user);
  return firstOf(group);
}

/** Saves one kind of ticket of a published activity. */
export function editTicket(activity: Activity, group: ActivityGroup, ticket: ActivityTicket) {
  const kind = tables.ticketKinds.find({ ticketId: ticket.ticketId ?? 0, activityId: activity.activityId });
  if (!kind) throw new Refusal('该票种已删除');
  refuseIf(statusOf(activity) >= ActivityStatus.ENDED, '活动已结束，不能再修改票种');
  const feeMode = group.activityCategory;
  const { activitySizeType, activityFinishTime: end } = activity;
  checkTicket(ticket, feeMode, { activitySizeType, end }, kind);
  counted(group, () => changeKind(kind, kindChanges(kind, { ...kind.more, ...ticket }, feeMode)));
}
