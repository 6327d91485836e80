import type { TicketCheckInfo } from '../../src/services/api/types';
import { atomically } from '../atomic';
import type { Handlers } from '../caller';
import { tell } from '../notify';
import { checkIn, decideRefund, decideTask } from '../orders';
import { Refusal, refuseIf } from '../refusal';
import { activityForStaff } from '../rights';
import { activityRow, avatarOf, userRow } from '../rows';
import { activityOf, groupOf, tables, userOf } from '../store';
import { type Activity, type Ticket, TicketState, type User } from '../tables';

const noTicket = { verified: false, userNick: '', userAvatarUrl: '', ticketNumber: '' };

/** What the checker sees after a scan. */
function checkInfo(
  activity: Activity,
  viewerId: number,
  ticket: Ticket | undefined,
  outcome: Partial<TicketCheckInfo>,
): TicketCheckInfo {
  const { activityName, activityTimeStr, activityMeetLocation, activityPosterUrl, activityCategory } =
    activityRow(activity, viewerId);
  const own = ticket ? tables.tickets.where({ userId: ticket.userId, activityId: ticket.activityId }) : [];
  const live = own.filter(({ state }) => state === TicketState.TO_USE || state === TicketState.USED);
  const holder = ticket && (userOf(ticket.userId) as User);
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
    ...noTicket,
    ...(holder && {
      userNick: userRow(holder, viewerId).userNick,
      userAvatarUrl: avatarOf(holder),
      verified: holder.certifiedStatus === 3,
      ticketNumber: ticket.ticketNumber,
    }),
    currentTicketNum: live.filter(({ state }) => state === TicketState.USED).length,
    totalTicketNum: live.length,
    ...outcome,
  };
}

export const door: Handlers<
  'checkTicket' | 'approveRefund' | 'handleConditionApprove' | 'addActivityFreeUser'
> = {
  checkTicket(caller, { activityId, qrCode, isForceCheck }) {
    const activity = activityForStaff(caller, activityId, 'checker');
    const { userId } = caller.user;
    const ticket = tables.tickets.find({ qrCodeStr: qrCode ?? '' });
    if (!ticket) return checkInfo(activity, userId, undefined, { failMsg: '无效的票券' });
    const own = activityOf(ticket.activityId) as Activity;
    const isElsewhere = own.activityId !== activity.activityId;
    const isOurs = groupOf(own).communityId === groupOf(activity).communityId;
    if (isElsewhere && !isOurs)
      return checkInfo(activity, userId, undefined, { failMsg: '该票不属于本活动' });
    if (isElsewhere && !isForceCheck)
      return checkInfo(own, userId, ticket, { isForceCheck: true, failMsg: '该票属于本圈子的其他活动' });
    try {
      atomically(() => checkIn(ticket, own));
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return checkInfo(own, userId, ticket, { failMsg: error.message });
    }
    return checkInfo(own, userId, ticket, { checkTicketSuccess: true });
  },
  approveRefund(caller, { stateGroupId, activityId, agree, reason }) {
    activityForStaff(caller, activityId, 'staff');
    decideRefund(stateGroupId ?? 0, activityId ?? 0, agree === 1, reason?.trim() ?? '');
  },
  handleConditionApprove(caller, { approveId, approveResult, approveReason }) {
    const task = tables.depositTasks.find({ rowId: approveId });
    if (!task) throw new Refusal('该任务已处理');
    activityForStaff(caller, task.activityId, 'staff');
    decideTask(approveId, approveResult, approveReason?.trim() ?? '');
  },
  addActivityFreeUser(caller, { activityId, ticketId, userIdList }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    refuseIf(!tables.ticketKinds.has({ ticketId, activityId: activity.activityId }), '请选择票种');
    for (const userId of new Set(userIdList)) {
      const user = userOf(userId);
      if (!user || tables.freeInvites.has({ ticketId, userId, messageStatus: 0 })) continue;
      tables.freeInvites.insert({
        ticketId,
        activityId: activity.activityId,
        userId,
        messageStatus: 0,
        sentAt: Date.now(),
      });
      tell(user, {
        kind: 'activity',
        roomId: activity.activityId,
        ticketId,
        messageTitle: '邀请您免费参加活动',
        messageContent: `${groupOf(activity).activityName}为您保留了一个名额`,
        actorId: caller.user.userId,
      });
    }
  },
};
