import { MembershipStatus, ParticipantType } from '../../src/shared/api/types';
import { tables } from '../base/store';
import {
  type Activity,
  type Community,
  type Purchase,
  PurchaseState,
  TicketState,
  type User,
} from '../base/tables';
import { dayOf, MINUTE_MS } from '../base/times';
import { type Transfer, transfersOf, yuan } from './money';

// What a community's figures are counted from. Each call counts anew, so that they always agree with what happened.

const DAYS = 30;
const MONTHS = 7;

/** A day or a month, and what stands below its point in a chart. */
export interface Period {
  from: number;
  to: number;
  createTime: string;
}

const startOfDay = (daysAgo: number) => {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo);
};
const startOfMonth = (monthsAgo: number) => {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth() - monthsAgo, 1);
};

/** A day by how long ago it is, today being 0. */
export function day(daysAgo: number): Period {
  const from = startOfDay(daysAgo);
  const createTime = `${from.getMonth() + 1}.${from.getDate()}`;
  return { from: from.getTime(), to: startOfDay(daysAgo - 1).getTime(), createTime };
}

function month(monthsAgo: number): Period {
  const from = startOfMonth(monthsAgo);
  const createTime = `${from.getFullYear()}.${from.getMonth() + 1}`;
  return { from: from.getTime(), to: startOfMonth(monthsAgo - 1).getTime(), createTime };
}

/** The points of a chart, oldest first: the days up to today, or the months before this one. */
export const periods = (isYear: boolean): Period[] =>
  isYear
    ? Array.from({ length: MONTHS }, (_, i) => month(MONTHS - i))
    : Array.from({ length: DAYS }, (_, i) => day(DAYS - 1 - i));

const within = ({ from, to }: Period, at: number) => at >= from && at < to;

/** What happened in a period. */
export const during = <Row extends { at: number }>(rows: Row[], period: Period) =>
  rows.filter(({ at }) => within(period, at));

const sum = <Row>(rows: Row[], amount: (row: Row) => number) =>
  rows.reduce((total, row) => total + amount(row), 0);

// ── Page views

/** Whoever asks again within this time still looks at it, or has only been away for a moment, to pay for instance. */
const VISIT_MS = 30 * MINUTE_MS;

export const isNewVisit = (known?: { lastAt: number }) => !known || Date.now() - known.lastAt >= VISIT_MS;

/** Each visit of a community's page counts once, however often the app asks for it. */
export function countView({ communityId }: Community, { userId }: User) {
  const lastAt = Date.now();
  const known = tables.communityVisits.find({ communityId, userId });
  const isNew = isNewVisit(known);
  if (known) tables.communityVisits.change(known, { lastAt });
  else tables.communityVisits.insert({ communityId, userId, lastAt });
  if (!isNew) return;
  const last = tables.dayViews.where({ communityId }).at(-1);
  if (last && dayOf(last.at) === dayOf(Date.now())) tables.dayViews.change(last, { views: last.views + 1 });
  else tables.dayViews.insert({ communityId, at: Date.now(), views: 1 });
}

export const viewsOf = (communityId: number, period?: Period): number => {
  const days = tables.dayViews.where({ communityId });
  return sum(period ? during(days, period) : days, ({ views }) => views);
};

// ── Fans

/** Who gains a role in a community still follows it; its owner has never come as a fan. */
export const countFans = (communityId: number) =>
  tables.memberships
    .where({ communityId })
    .filter(({ membershipStatusId }) => membershipStatusId !== MembershipStatus.OWNER).length;

/** How many fans came and how many left. */
export function movesOf(communityId: number, period: Period) {
  const moves = during(tables.memberMoves.where({ communityId }), period);
  const joined = moves.filter(({ isJoin }) => isJoin).length;
  return { joined, left: moves.length - joined };
}

// ── Sales

/** What somebody bought at once. */
interface Sale {
  userId: number;
  at: number;
  number: number;
  /** All of it was given back. */
  isReturned: boolean;
}

const sessionsOf = (communityId: number): Activity[] =>
  tables.activityGroups.where({ communityId }).flatMap(({ groupId }) => tables.activities.where({ groupId }));

function saleOf({ joinGroupId, userId, isWaitUser, settledAt = 0 }: Purchase): Sale | undefined {
  const tickets = tables.tickets.where({ joinGroupId });
  // Places without a fee are given, not sold; whoever waits may go without.
  const isSold =
    !isWaitUser && tickets.some(({ participantType }) => participantType === ParticipantType.SIGNED_UP);
  const isReturned = tickets.every(({ state }) => state === TicketState.GIVEN_UP);
  return isSold ? { userId, at: settledAt, number: tickets.length, isReturned } : undefined;
}

/** What one session has sold. */
export const salesIn = ({ activityId }: Pick<Activity, 'activityId'>) =>
  tables.purchases
    .where({ activityId, state: PurchaseState.SETTLED })
    .map(saleOf)
    .filter((sale) => !!sale);

/** What a community's own activities have sold, and the money that came and went back. */
export const salesOf = (communityId: number) => ({
  sales: sessionsOf(communityId).flatMap(salesIn),
  transfers: sessionsOf(communityId).flatMap(({ activityId }) => transfersOf(activityId)),
});

export const ticketsIn = (sales: Sale[]) => sum(sales, ({ number }) => number);
export const buyersIn = (sales: Sale[]) => new Set(sales.map(({ userId }) => userId)).size;

/** In yuan: what came in, what went back, and what is left of it. */
export function amountsIn(transfers: Transfer[]) {
  const received = sum(transfers, (transfer) => transfer.received);
  const paidBack = sum(transfers, (transfer) => transfer.paidBack);
  return { received: yuan(received), paidBack: yuan(paidBack), kept: yuan(received - paidBack) };
}

// ── In words

const TEN_THOUSAND = 10_000;

export const countText = (count: number) =>
  count < TEN_THOUSAND ? String(count) : `${Math.floor(count / (TEN_THOUSAND / 10)) / 10}万`;

export const amountText = (amount: number) => `¥ ${amount}`;
