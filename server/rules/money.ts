import { groupBy } from 'es-toolkit';
import { RefundStatus } from '../../src/shared/api/types';
import { newId, tables } from '../base/store';
import type { MoneyEntry, Purchase, Ticket } from '../base/tables';

// Money that came and went back: only `book` writes it. Every figure of sales, flow and bills is a sum of these rows.

/** As the app reads money. */
export const yuan = (cents: number) => cents / 100;

/** In whole cents, both above zero. */
interface Sums {
  received: number;
  paidBack: number;
}

const add = (entries: MoneyEntry[]): Sums => {
  const sums = { received: 0, paidBack: 0 };
  for (const { cents } of entries)
    if (cents > 0) sums.received += cents;
    else sums.paidBack -= cents;
  return sums;
};

/** What came in and went back for an activity's session, a kind of ticket, a purchase or one ticket. */
export const moneyOf = (
  of: Partial<Pick<MoneyEntry, 'activityId' | 'ticketId' | 'joinGroupId' | 'ticketRowId'>>,
): Sums => add(tables.money.where(of));

/** What was paid for a ticket and hasn't gone back. */
export const paidCents = ({ rowId }: Pick<Ticket, 'rowId'>) =>
  tables.money.where({ ticketRowId: rowId }).reduce((sum, { cents }) => sum + cents, 0);

/** Who has paid for any of these tickets, and could still have it back. */
export const payersOf = (tickets: Ticket[]) =>
  new Set(tickets.filter((ticket) => paidCents(ticket) > 0).map(({ userId }) => userId));

/** Whether something was paid for a ticket, and all of it has gone back. */
export const isPaidBack = ({ rowId }: Pick<Ticket, 'rowId'>) =>
  tables.money.has({ ticketRowId: rowId }) && paidCents({ rowId }) === 0;

/** One payment, or one repayment. */
export interface Transfer extends Sums {
  transferId: number;
  userId: number;
  joinGroupId: string;
  ticketId: number;
  at: number;
}

/** The payments and repayments of a session, the newest first. */
export function transfersOf(activityId: number): Transfer[] {
  const parts = new Map<number, MoneyEntry[]>();
  for (const entry of tables.money.where({ activityId })) {
    const known = parts.get(entry.transferId);
    if (known) known.push(entry);
    else parts.set(entry.transferId, [entry]);
  }
  const transfers = [...parts.values()].map((entries) => {
    const { transferId, joinGroupId, ticketId, at } = entries[0] as MoneyEntry;
    const { userId } = tables.purchases.get({ joinGroupId });
    return { transferId, joinGroupId, ticketId, at, userId, ...add(entries) };
  });
  return transfers.sort((a, b) => b.at - a.at || b.transferId - a.transferId);
}

type Paid = Pick<Purchase, 'joinGroupId' | 'activityId' | 'ticketId'>;

/** Writes what came or went at once for one purchase, for each of its tickets. */
export function book(
  { joinGroupId, activityId, ticketId }: Paid,
  parts: { ticketRowId?: number; cents: number }[],
) {
  const [transferId, at] = [newId(), Date.now()];
  for (const part of parts)
    if (part.cents !== 0) tables.money.insert({ transferId, joinGroupId, activityId, ticketId, at, ...part });
}

/** Money goes back once: a second time there is nothing left, also for an application that asked for it. */
export function payBack(tickets: Ticket[]) {
  for (const own of Object.values(groupBy(tickets, (row) => row.joinGroupId))) {
    const parts = own.map((ticket) => ({ ticketRowId: ticket.rowId, cents: -paidCents(ticket) }));
    book(own[0] as Ticket, parts);
  }
  const userIds = new Set(tickets.map((row) => row.userId));
  for (const activityId of new Set(tickets.map((row) => row.activityId)))
    for (const apply of tables.refundApplies.where({ activityId, status: RefundStatus.WAITING }))
      if (userIds.has(apply.userId) && apply.ticketRowIds.every((rowId) => paidCents({ rowId }) === 0))
        tables.refundApplies.change(apply, { status: RefundStatus.AGREEED });
}
