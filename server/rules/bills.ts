import { CHARGE_PERCENT, RefundStatus, TaskStep } from '../../src/shared/api/types';
import { tables } from '../base/store';
import type { Activity } from '../base/tables';
import { DAY_MS } from '../base/times';
import { moneyOf, paidCents, transfersOf } from './money';

// An organiser's bills. They are worked out from the money rows, so their entries add up to them.

/** Money is settled so long after the end: until then a fee may still be asked back. */
const SETTLES_AFTER_MS = DAY_MS;

/** The amounts of a bill, by the number with which the app asks for their entries. */
const amountNames = ['settled', 'flow', 'toSettle', 'refund', 'refundApplying'] as const;
type AmountName = (typeof amountNames)[number];

export const amountNameOf = (type: number): AmountName => amountNames[type] ?? 'settled';

/** One line behind an amount. */
interface BillEntry {
  /** Unlike that of any other line of its list. */
  rowId: number;
  userId: number;
  at: number;
  cents: number;
}

/** The entries of a session's bill, the newest first, and what the platform keeps for its service. */
export function billOf({ activityId, activityFinishTime }: Activity) {
  const transfers = transfersOf(activityId);
  const kept = {
    settled: new Map<string, BillEntry>(),
    toSettle: new Map<string, BillEntry>(),
    refundApplying: new Map<string, BillEntry>(),
  };
  const asked = new Set(
    tables.refundApplies
      .where({ activityId, status: RefundStatus.WAITING })
      .flatMap((apply) => apply.ticketRowIds),
  );
  const isDue = activityFinishTime + SETTLES_AFTER_MS <= Date.now();
  const hasOpenTask = (userId: number) =>
    tables.depositTasks.where({ userId, activityId }).some(({ step }) => step !== TaskStep.FINISHED);
  let charge = 0;

  for (const ticket of tables.tickets.where({ activityId })) {
    const cents = paidCents(ticket);
    if (cents === 0) continue;
    const { rowId, userId, joinGroupId } = ticket;
    const isAsked = asked.has(rowId);
    // Rounded for each ticket: whatever becomes of the others, the sums stay right.
    const own = isAsked ? 0 : Math.round((cents * CHARGE_PERCENT) / 100);
    charge += own;
    let name: keyof typeof kept = isDue && !hasOpenTask(userId) ? 'settled' : 'toSettle';
    if (isAsked) name = 'refundApplying';
    const { createOrderDate, settledAt = createOrderDate } = tables.purchases.get({
      joinGroupId,
    });
    const entry = kept[name].get(joinGroupId) ?? {
      rowId: Number(joinGroupId),
      userId,
      at: settledAt,
      cents: 0,
    };
    kept[name].set(joinGroupId, { ...entry, cents: entry.cents + cents - own });
  }

  const newestFirst = (entries: Iterable<BillEntry>) => [...entries].sort((a, b) => b.at - a.at);
  const moved = (direction: 'received' | 'paidBack') =>
    transfers
      .filter((transfer) => transfer[direction] > 0)
      .map(({ transferId, userId, at, [direction]: cents }) => ({ rowId: transferId, userId, at, cents }));
  const entries: Record<AmountName, BillEntry[]> = {
    settled: newestFirst(kept.settled.values()),
    flow: moved('received'),
    toSettle: newestFirst(kept.toSettle.values()),
    refund: moved('paidBack'),
    refundApplying: newestFirst(kept.refundApplying.values()),
  };
  return { entries, charge };
}

export const sumOf = (entries: BillEntry[]) => entries.reduce((sum, { cents }) => sum + cents, 0);

/** What all sessions of an activity have brought in, by whether it is settled. */
export function earningsOf(sessions: Activity[]) {
  const bills = sessions
    // Most sessions never saw money.
    .filter(({ activityId }) => moneyOf({ activityId }).received > 0)
    .map((session) => billOf(session).entries);
  const total = (name: AmountName) => bills.reduce((sum, entries) => sum + sumOf(entries[name]), 0);
  return { settled: total('settled'), toSettle: total('toSettle') };
}
