import { CheckStatus, type TicketCheckInfo } from '../../src/shared/api/types';
import { atomically } from '../base/atomic';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { groupOf, paged, tables } from '../base/store';
import { type Ticket, TicketState, type User } from '../base/tables';
import { momentText } from '../base/times';
import { checkIn } from '../rules/deposits';
import { activityForStaff } from '../rules/rights';
import { activityRow, avatarOf, isVerified } from '../rules/rows';

const { TO_USE, USED } = TicketState;

/** What the checker sees after a scan. */
function checkInfo(ticket: Ticket, viewerId: number, outcome: Partial<TicketCheckInfo>): TicketCheckInfo {
  const { userId, activityId, ticketNumber } = ticket;
  const { activityName, activityTimeStr, activityMeetLocation, activityPosterUrl, activityCategory } =
    activityRow(tables.activities.get({ activityId }), viewerId);
  const holder = tables.users.get({ userId });
  const checked = tables.tickets.where({ userId, activityId, state: USED }).length;
  return {
    checkTicketSuccess: false,
    isForceCheck: false,
    failMsg: '',
    activityBase: {
      activityName,
      activityTimeStr,
      activityMeetLocation,
      activityPosterUrl,
      activityCategory,
    },
    userNick: holder.userNick,
    userAvatarUrl: avatarOf(holder),
    verified: isVerified(holder),
    ticketNumber,
    currentTicketNum: checked,
    totalTicketNum: checked + tables.tickets.where({ userId, activityId, state: TO_USE }).length,
    ...outcome,
  };
}

/** The app names no size here. People who are let in meanwhile would shift the next page, so that most lists need none. */
const HOLDERS_A_PAGE = 100;

/** The tickets of a session that were checked, the last one first, or those that weren't yet: by their holders. */
function holdersAtDoor(activityId: number, isChecked: boolean): { holder: User; tickets: Ticket[] }[] {
  const tickets = tables.tickets.where({ activityId, state: isChecked ? USED : TO_USE });
  if (isChecked) tickets.sort((a, b) => (b.checkedAt ?? 0) - (a.checkedAt ?? 0) || b.rowId - a.rowId);
  const byHolder = new Map<number, Ticket[]>();
  for (const ticket of tickets) {
    const known = byHolder.get(ticket.userId);
    if (known) known.push(ticket);
    else byHolder.set(ticket.userId, [ticket]);
  }
  return [...byHolder].map(([userId, own]) => ({ holder: tables.users.get({ userId }), tickets: own }));
}

export const door: Handlers<'checkTicket' | 'checkTicketInfoNum' | 'checkTicketInfoList'> = {
  checkTicket(caller, { activityId, qrCode, isForceCheck, attemptId }) {
    const activity = activityForStaff(caller, activityId, 'checker');
    const { userId } = caller.user;
    const ticket = tables.tickets.find({ qrCodeStr: qrCode ?? '' });
    if (!ticket) throw new Refusal('无效的票码');
    const own = tables.activities.get({ activityId: ticket.activityId });
    refuseIf(groupOf(own).communityId !== groupOf(activity).communityId, '该票不属于本圈子的活动');
    // Whoever was let in by an attempt whose answer got lost isn't turned away by the next one.
    if (attemptId && ticket.attemptId === attemptId)
      return checkInfo(ticket, userId, { checkTicketSuccess: true });
    if (own !== activity && !isForceCheck) return checkInfo(ticket, userId, { isForceCheck: true });
    try {
      atomically(() => checkIn(ticket, own));
      tables.tickets.change(ticket, { attemptId: attemptId ?? undefined });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const since = ticket.checkedAt ? `（${momentText(ticket.checkedAt)}已验票）` : '';
      return checkInfo(ticket, userId, { failMsg: `${error.message}${since}` });
    }
    return checkInfo(ticket, userId, { checkTicketSuccess: true });
  },
  checkTicketInfoNum(caller, data) {
    const { activityId } = activityForStaff(caller, data.activityId, 'checker');
    return {
      notChecked: tables.tickets.where({ activityId, state: TO_USE }).length,
      checked: tables.tickets.where({ activityId, state: USED }).length,
    };
  },
  checkTicketInfoList(caller, { activityId, statusTabCode, keyword, page }) {
    const activity = activityForStaff(caller, activityId, 'checker');
    const word = keyword?.trim().toLowerCase() ?? '';
    const found = holdersAtDoor(activity.activityId, statusTabCode === CheckStatus.LET_IN).filter(
      ({ holder, tickets }) =>
        holder.userNick.toLowerCase().includes(word) ||
        tickets.some(({ ticketNumber }) => ticketNumber.includes(word)),
    );
    return paged(found, { page, size: HOLDERS_A_PAGE }).map(({ holder, tickets }) => ({
      userNick: holder.userNick,
      userAvatarUrl: avatarOf(holder),
      verified: isVerified(holder),
      ticketList: tickets.map(({ ticketId, ticketNumber }) => ({
        ticketName: tables.ticketKinds.find({ ticketId })?.ticketName ?? '',
        ticketNumber,
      })),
    }));
  },
};
