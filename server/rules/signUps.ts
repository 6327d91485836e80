import {
  type ActivityInnerInfo,
  type CustomQuestion,
  ParticipantType,
  QuestionType,
  type RegistrationItem,
  type TicketPurchaseInfo,
} from '../../src/shared/api/types';
import { communityOf, groupOf, tables } from '../base/store';
import { type Activity, type Purchase, type Ticket, TicketState, type User } from '../base/tables';
import { DAY_MS, dayOf, instantText } from '../base/times';
import { moneyOf, yuan } from './money';
import { waitingFor } from './queue';
import { avatarOf, holdsPlace, isVerified, partnersOf } from './rows';

// Who signed up for a session, as its organiser sees them.

/** Somebody with a place, or with several. */
interface Participant {
  user: User;
  tickets: Ticket[];
}

/** Everybody who takes part, in the order of signing up: whoever comes later stands on a later page. */
export function participantsIn(activityId: number): Participant[] {
  const byUser = new Map<number, Ticket[]>();
  for (const ticket of tables.tickets.where({ activityId })) {
    if (!holdsPlace(ticket)) continue;
    const known = byUser.get(ticket.userId);
    if (known) known.push(ticket);
    else byUser.set(ticket.userId, [ticket]);
  }
  return [...byUser].map(([userId, tickets]) => ({ user: tables.users.get({ userId }), tickets }));
}

/** Whether a search by a name or by a ticket's number finds somebody. */
export const isFound = ({ user, tickets }: Participant, word: string) =>
  !word ||
  user.userNick.toLowerCase().includes(word.toLowerCase()) ||
  tickets.some(({ ticketNumber }) => ticketNumber.includes(word));

/** What was paid for these tickets, in yuan; also what has gone back since, as a deposit does. */
export const paidFor = (tickets: Ticket[]) =>
  yuan(tickets.reduce((cents, { rowId }) => cents + moneyOf({ ticketRowId: rowId }).received, 0));

export const personRow = ({ user, tickets }: Participant, rank: number): RegistrationItem => ({
  userId: user.userId,
  userNick: user.userNick,
  userAvatarUrl: avatarOf(user),
  userSex: user.userSex,
  verified: isVerified(user),
  ticketCount: tickets.length,
  ticketPrice: paidFor(tickets),
  rank,
});

/** Who waits for one kind of ticket, with their places in the queue. Somebody who waits twice keeps the better one. */
export function queueFor(ticketId: number): (Participant & { rank: number })[] {
  const byUser = new Map<number, Participant & { rank: number }>();
  for (const [index, { userId, joinGroupId }] of waitingFor(ticketId).entries()) {
    const tickets = tables.tickets.where({ joinGroupId, state: TicketState.WAITING });
    const known = byUser.get(userId);
    if (known) known.tickets.push(...tickets);
    else byUser.set(userId, { user: tables.users.get({ userId }), tickets, rank: index + 1 });
  }
  return [...byUser.values()];
}

/** Somebody's tickets by what they signed up for at once. */
export function purchasesOf(tickets: Ticket[]): { purchase: Purchase; tickets: Ticket[] }[] {
  const joinGroupIds = [...new Set(tickets.map(({ joinGroupId }) => joinGroupId))];
  return joinGroupIds.map((joinGroupId) => ({
    purchase: tables.purchases.get({ joinGroupId }),
    tickets: tickets.filter((ticket) => ticket.joinGroupId === joinGroupId),
  }));
}

/** What somebody has answered in a sign-up form, with the addresses of its pictures as `change` gives them. */
export const withPictures = (answers: CustomQuestion[], change: (address: string) => string) =>
  answers.map((answer) =>
    answer.type === QuestionType.PICTURES
      ? { ...answer, option: answer.option.map((each) => ({ ...each, content: change(each.content) })) }
      : answer,
  );

export const kindName = (ticketId: number) => tables.ticketKinds.find({ ticketId })?.ticketName ?? '';

export function purchaseRow({
  purchase,
  tickets,
}: ReturnType<typeof purchasesOf>[number]): TicketPurchaseInfo {
  const participantType = tickets[0]?.participantType ?? ParticipantType.SIGNED_UP;
  const isFree = participantType === ParticipantType.FREE_MEMBER;
  return {
    ticketName: kindName(purchase.ticketId),
    ticketCount: tickets.length,
    createTimeStr: instantText(purchase.createOrderDate),
    invitedByUser: isFree ? '主办方' : '无',
    participantType,
    participantTypeStr: isFree ? '免费成员' : '报名成员',
    invitedCommunityName: communityOf(purchase.invitedByCommunityId)?.communityName ?? '',
    groupId: purchase.joinGroupId,
  };
}

/** How many people came through a partner, and how many tickets they have. */
export function broughtBy(people: Participant[], communityId: number) {
  const counts = people.map(
    ({ tickets }) =>
      tickets.filter(
        ({ joinGroupId }) => tables.purchases.find({ joinGroupId })?.invitedByCommunityId === communityId,
      ).length,
  );
  return {
    uniteRegistrationCount: counts.filter((count) => count > 0).length,
    uniteTicketCount: counts.reduce((sum, count) => sum + count, 0),
  };
}

// ── In charts

const DAYS = 7;
/** Each group of ages ends below this one. */
const ageGroups: [below: number, name: string][] = [
  [20, '20岁以下'],
  [30, '20-29岁'],
  [40, '30-39岁'],
  [Infinity, '40岁以上'],
];

const ageOf = ({ userBirthday }: User) =>
  (Date.now() - Date.parse(userBirthday.replaceAll('/', '-'))) / (365.25 * DAY_MS);

/** The days up to today, or up to the last one of a session that is over. */
function lastDays(publishedAt: number, activityFinishTime: number) {
  const end = new Date(Math.min(Date.now(), activityFinishTime));
  return Array.from({ length: DAYS }, (_, i) => {
    const day = new Date(end.getFullYear(), end.getMonth(), end.getDate() - (DAYS - 1 - i)).getTime();
    return {
      day: dayOf(day),
      name: dayOf(day).slice(5).replace('-', '.'),
      isStartDate: dayOf(day) === dayOf(publishedAt),
      isFinishDate: dayOf(day) === dayOf(activityFinishTime),
    };
  });
}

/** Who takes part, by day, age, sex and the partner that has brought them. */
export function chartsOf(
  activity: Activity,
  people: Participant[],
): Pick<ActivityInnerInfo, 'applyChartData' | 'ageChartData' | 'sexChartData' | 'unitSaleStatisticsData'> {
  const group = groupOf(activity);
  const joinedOn = people.map(({ tickets }) => {
    const purchase = tables.purchases.find({ joinGroupId: tickets[0]?.joinGroupId ?? '' });
    return dayOf(purchase?.settledAt ?? purchase?.createOrderDate ?? 0);
  });
  const ages = people.map(({ user }) => ageOf(user));
  const women = people.filter(({ user }) => user.userSex === 'F').length;
  const men = people.filter(({ user }) => user.userSex === 'M').length;
  const womenShare = Math.round((women * 100) / Math.max(1, women + men));
  return {
    applyChartData: lastDays(group.publishedAt, activity.activityFinishTime).map(({ day, ...point }) => ({
      ...point,
      value: joinedOn.filter((joined) => joined === day).length,
    })),
    ageChartData: ageGroups
      .map(([below, name], i) => ({
        name,
        value: ages.filter((age) => age < below && age >= (ageGroups[i - 1]?.[0] ?? -Infinity)).length,
      }))
      .filter(({ value }) => value > 0),
    sexChartData:
      women + men === 0
        ? []
        : [
            { name: '男', value: 100 - womenShare },
            { name: '女', value: womenShare },
          ],
    unitSaleStatisticsData: partnersOf(group).map(({ communityId, communityName }) => ({
      communityName,
      saleCount: broughtBy(people, communityId).uniteTicketCount,
    })),
  };
}
