import { type ActivitySession, FeeMode } from '@/shared/api/types';
import { blankSession } from '../record/blank';

/** One more session. The deposit and the number of places that one person may take are those of the other sessions. */
export function newSession(
  sessions: readonly ActivitySession[],
  activityPaymentType: number,
): ActivitySession {
  const { activityId: _, ...session } = blankSession();
  const [blankTicket] = session.activityTicketInfo;
  const firstTicket = sessions[0]?.activityTicketInfo[0];
  const hasDeposit = activityPaymentType === FeeMode.DEPOSIT || activityPaymentType === FeeMode.CONDITIONAL;
  if (!hasDeposit || !firstTicket || !blankTicket) return session;
  const { ticketPrice, ticketBuyLimit } = firstTicket;
  return { ...session, activityTicketInfo: [{ ...blankTicket, ticketPrice, ticketBuyLimit }] };
}
