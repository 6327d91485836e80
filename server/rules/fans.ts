import {
  type ActivityListItem,
  ActivityStatus,
  type FanListItem,
  type FanPersonal,
  type FanRow,
  MembershipStatus,
} from '../../src/shared/api/types';
import { byPinyin, pinyinLetter, pinyinLetters } from '../base/pinyin';
import { groupOf, roleOf, tables } from '../base/store';
import { type Activity, type Community, type Ticket, TicketState, type User } from '../base/tables';
import { instantText } from '../base/times';
import { moneyOf, paidCents, yuan } from './money';
import { activityRow, holdsPlace, soonestFirst, statusOf, userRow } from './rows';
import { paidFor } from './signUps';
import { blackAuthOf } from './visibility';

// What those who run a community see of its fans.

const OTHERS = '#';

export function fanRow(user: User): FanRow {
  const { userId, userNick, userAvatarUrl, userSex, verified, fenloCode } = userRow(user, 0);
  return { userId, userNick, userAvatarUrl, userSex, verified, fenloCode };
}

/** By a part of the nickname or of the ID that stands below it. */
export function isNamed({ userNick, fenloCode }: Pick<User, 'userNick' | 'fenloCode'>, keyword: string) {
  const word = keyword.trim().toLowerCase();
  return userNick.toLowerCase().includes(word) || fenloCode.toLowerCase().includes(word);
}

/** The letter under which a name is filed. Lists have none for I, U and V. */
function letterOf([first = '']: string): string {
  const letter = /[a-z]/i.test(first) ? first.toUpperCase() : pinyinLetter(first);
  return pinyinLetters.includes(letter) ? letter : OTHERS;
}

interface FanPage {
  page?: number | null;
  /** Without it, one page holds everybody. */
  size?: number | null;
}

/** The letters under which a community's followers stand, and those of one page under theirs. */
export function fanList({ communityId }: Community, keyword: string, { page, size }: FanPage): FanListItem[] {
  const groups = new Map<string, User[]>([...pinyinLetters, OTHERS].map((letter) => [letter, []]));
  for (const { userId } of tables.memberships.where({
    communityId,
    membershipStatusId: MembershipStatus.FOLLOWER,
  })) {
    const user = tables.users.get({ userId });
    if (isNamed(user, keyword)) groups.get(letterOf(user.userNick))?.push(user);
  }
  const most = size || Infinity;
  /** Where the page begins and ends, counted from the first fan of each letter. */
  let begin = ((page || 1) - 1) * (size || 0);
  return [...groups].flatMap(([categoryName, fans]) => {
    if (fans.length === 0) return [];
    const letter: FanListItem = { isCategory: true, categoryName, fansNum: fans.length };
    const [from, to] = [Math.max(0, begin), begin + most];
    begin -= fans.length;
    // Most letters lie outside the page: to put thousands of names in order takes its time.
    if (from >= fans.length || to <= 0) return [letter];
    fans.sort((a, b) => byPinyin(a.userNick, b.userNick) || a.userId - b.userId);
    return [letter, ...fans.slice(from, to).map(fanRow)];
  });
}

/** The tickets that somebody has or had for a community's activities. */
const ticketsOf = (communityId: number, userId: number): Ticket[] =>
  tables.tickets
    .where({ userId })
    .filter(({ activityId }) => groupOf(tables.activities.get({ activityId })).communityId === communityId);

interface Visit {
  activity: Activity;
  tickets: Ticket[];
}

/** The community's activities for which somebody has a place, the last one first. */
function visitsOf(communityId: number, userId: number): Visit[] {
  const visits = new Map<number, Visit>();
  for (const ticket of ticketsOf(communityId, userId).filter(holdsPlace)) {
    const activity = tables.activities.get({ activityId: ticket.activityId });
    if (activity.isDissolved) continue;
    const known = visits.get(ticket.activityId);
    if (known) known.tickets.push(ticket);
    else visits.set(ticket.activityId, { activity, tickets: [ticket] });
  }
  return [...visits.values()].sort((a, b) => -soonestFirst(a.activity, b.activity));
}

/** What somebody has paid: for each visit as the lists say it, and whatever else was kept. */
function totalOf(communityId: number, userId: number): number {
  const visited = new Set(visitsOf(communityId, userId).flatMap(({ tickets }) => tickets));
  const cents = ticketsOf(communityId, userId).map((ticket) =>
    visited.has(ticket) ? moneyOf({ ticketRowId: ticket.rowId }).received : paidCents(ticket),
  );
  return yuan(cents.reduce((sum, amount) => sum + amount, 0));
}

const hasBegun = ({ activity }: Visit) => statusOf(activity) > ActivityStatus.NOT_BEGUN;

/** How many places somebody has for what is to come, and had for what is over. */
export function ticketHistory({ communityId }: Community, userId: number) {
  const visits = visitsOf(communityId, userId);
  const count = (isOver: boolean) =>
    visits
      .filter(({ activity }) => statusOf(activity) >= ActivityStatus.ENDED === isOver)
      .reduce((sum, { tickets }) => sum + tickets.length, 0);
  return { nowTicketCount: count(false), historyTicketCount: count(true) };
}

type VisitRow = ActivityListItem & { number: number; amount: number };

/** What somebody went to, or is going to, with the number of tickets and their price. */
export const visitRows = ({ communityId }: Community, userId: number, viewerId: number): VisitRow[] =>
  visitsOf(communityId, userId).map(({ activity, tickets }) => ({
    ...activityRow(activity, viewerId),
    number: tickets.length,
    amount: paidFor(tickets),
  }));

export function fanPersonal({ communityId }: Community, user: User, viewerId: number): FanPersonal {
  const { userId } = user;
  const visits = visitsOf(communityId, userId);
  const lastVisit = visits.find(hasBegun);
  const membership = tables.memberships.find({ communityId, userId });
  return {
    ...userRow(user, viewerId),
    slogan: user.slogan,
    city: user.city,
    joinCommunityTime: membership ? instantText(membership.joinedAt) : '',
    lastJoinActivityTime: lastVisit ? instantText(lastVisit.activity.activityMeetTime) : null,
    countJoinActivity: visits.length,
    countCompleteActivity: visits.filter(({ tickets }) =>
      tickets.some(({ state }) => state === TicketState.USED),
    ).length,
    countPayAmount: totalOf(communityId, userId),
    communityBlackInfo: { status: blackAuthOf(userId, communityId) > 0 },
    isCommunityAdmin: [MembershipStatus.OWNER, MembershipStatus.ADMINISTRATOR].some(
      (role) => role === roleOf(userId, communityId),
    ),
    communityId,
    isFollowed: !!membership,
  };
}
