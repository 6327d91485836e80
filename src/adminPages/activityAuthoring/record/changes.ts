import { guid } from '@/services/guid';
import { buyLimitFault, namer } from '@/shared/activityRules';
import type { ActivityParamModel, ActivitySession, ActivityTicket } from '@/shared/api/types';

/** Gives one session other fields. */
export const changeSession =
  (place: number, change: (session: ActivitySession) => Partial<ActivitySession>) =>
  ({ activityTimesInfo }: ActivityParamModel) => ({
    activityTimesInfo: activityTimesInfo.map((session, i) =>
      i === place ? { ...session, ...change(session) } : session,
    ),
  });

/** Gives every kind of ticket of every session the same fields: the deposit and its limit hold for the whole activity. */
export const changeTickets =
  (fields: Partial<ActivityTicket>) =>
  ({ activityTimesInfo }: ActivityParamModel) => ({
    activityTimesInfo: activityTimesInfo.map((session) => ({
      ...session,
      activityTicketInfo: session.activityTicketInfo.map((ticket) => ({ ...ticket, ...fields })),
    })),
  });

const named = <Row extends ActivitySession | ActivityTicket>(row: Row, id: number | undefined): Row =>
  id || row.formKey ? row : { ...row, formKey: guid() };

/** Names the sessions and kinds of tickets that are new, so that they are known again if they come back saved. */
export const nameAdded = ({ activityTimesInfo }: ActivityParamModel) => ({
  activityTimesInfo: activityTimesInfo.map((session) => ({
    ...named(session, session.activityId),
    activityTicketInfo: session.activityTicketInfo.map((ticket) => named(ticket, ticket.ticketId)),
  })),
});

/** How many people fit into the smallest session: nobody may take more places than that. */
export const fewestPeople = ({ activityTimesInfo }: ActivityParamModel) =>
  Math.min(
    ...activityTimesInfo
      .map(({ activityTicketInfo: [ticket] }) => Number(ticket?.ticketNum))
      .filter((people) => people > 0),
  );

/** The kind that holds a session's number of people, and the deposit. */
export const firstTicketOf = ({ activityTimesInfo }: ActivityParamModel) =>
  activityTimesInfo[0]?.activityTicketInfo[0];

/** What is wrong with the places that one person may take, and in which session. */
export function limitFaultOf(record: ActivityParamModel) {
  const { activityTimesInfo: sessions } = record;
  const limit = firstTicketOf(record)?.ticketBuyLimit;
  const faults = sessions.map(({ activityTicketInfo: [ticket] }) => buyLimitFault(limit, ticket?.ticketNum));
  const place = faults.findIndex(Boolean);
  return buyLimitFault(limit) ?? (faults[place] && namer(sessions)(place) + faults[place]);
}
