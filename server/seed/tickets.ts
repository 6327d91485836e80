import { FeeMode, PAY_MS, ParticipantType } from '../../src/shared/api/types';
import { type Activity, type Tables, type TicketKind, TicketState } from '../base/tables';
import { DAY_MS, MINUTE_MS } from '../base/times';
import { random } from './random';

const FIRST_KIND_ID = 20_001;
const FIRST_ROW_ID = 30_001;
const FIRST_TRANSFER_ID = 60_000;
const prices: Record<number, number[]> = {
  [FeeMode.FREE]: [0],
  [FeeMode.PAID]: [3900, 6800, 9900, 12_800],
  [FeeMode.DEPOSIT]: [2000],
  [FeeMode.CONDITIONAL]: [5000],
};

/** Puts a kind of ticket on sale. */
export function addKind(
  tables: Tables,
  { activityId, groupId }: Activity,
  facts: Partial<TicketKind> = {},
): TicketKind {
  const mode = tables.activityGroups.find({ groupId })?.activityCategory ?? FeeMode.FREE;
  const cents = prices[mode] ?? [0];
  const kind: TicketKind = {
    ticketId: FIRST_KIND_ID + tables.ticketKinds.size,
    activityId,
    ticketName: mode === FeeMode.FREE ? '免费报名' : '标准票',
    priceCents: cents[activityId % cents.length] ?? 0,
    ticketNum: 60,
    ticketNumberLimit: false,
    ticketBuyLimit: mode === FeeMode.PAID || mode === FeeMode.DEPOSIT ? 4 : 1,
    isOnShelf: true,
    ...facts,
  };
  tables.ticketKinds.insert(kind);
  return kind;
}

interface Facts {
  number?: number;
  /** What became of the tickets; they are to use, or used once the session is over. */
  state?: number;
  /** 0 leaves the purchase unpaid, 7 cancelled: it has no tickets then. */
  purchaseState?: number;
  daysAgo?: number;
  isPaidBack?: boolean;
}

/** Somebody who signed up some days ago and paid, unless told otherwise. Answers the ids of the tickets. */
export function signUp(
  tables: Tables,
  activity: Activity,
  kind: TicketKind,
  userId: number,
  { number = 1, state, purchaseState = 2, daysAgo, isPaidBack = false }: Facts = {},
): number[] {
  const { activityId, activityFinishTime, activityMeetTime } = activity;
  const { ticketId, priceCents } = kind;
  const place = tables.purchases.size + 1;
  const pick = random(`purchase ${place}`);
  const group = tables.activityGroups.find({ groupId: activity.groupId });
  const latest = Math.min(Date.now(), activityMeetTime);
  const daysSincePublished = (latest - (group?.publishedAt ?? 0)) / DAY_MS;
  const daysBefore = daysAgo ?? Math.min(0.5 + pick() * 6, 0.9 * daysSincePublished);
  const createOrderDate = latest - Math.floor(daysBefore * DAY_MS);
  const joinGroupId = String(10_000 + place);
  tables.purchases.insert({
    joinGroupId,
    orderId: `FL${20_260_000 + place}`,
    userId,
    activityId,
    ticketId,
    number,
    priceCents,
    state: purchaseState,
    isWaitUser: state === TicketState.WAITING,
    createOrderDate,
    settledAt: purchaseState === 2 ? createOrderDate + 60_000 : undefined,
    invitedByCommunityId: group?.communityId ?? 0,
    answers: [],
    boughtInsuranceNum: 0,
  });
  const rowIds: number[] = [];
  if (purchaseState === 0)
    tables.dues.insert({
      kind: 'unpaid',
      id: Number(joinGroupId),
      at: createOrderDate + PAY_MS,
    });
  for (let i = 0; purchaseState === 2 && i < number; i++) {
    const rowId = FIRST_ROW_ID + tables.tickets.size;
    rowIds.push(rowId);
    tables.tickets.insert({
      rowId,
      joinGroupId,
      userId,
      activityId,
      ticketId,
      ticketNumber: String(700_000 + rowId),
      qrCodeStr: Array.from({ length: 32 }, () => Math.floor(pick() * 36).toString(36)).join(''),
      state: state ?? (activityFinishTime < Date.now() ? TicketState.USED : TicketState.TO_USE),
      participantType: ParticipantType.SIGNED_UP,
      checkedAt: activityFinishTime < Date.now() ? activityMeetTime : undefined,
    });
    const part = { joinGroupId, ticketRowId: rowId, activityId, ticketId };
    const [paidId, paidBackId] = [FIRST_TRANSFER_ID + 2 * place, FIRST_TRANSFER_ID + 2 * place + 1];
    const paidAt = createOrderDate + MINUTE_MS;
    if (priceCents > 0) tables.money.insert({ ...part, transferId: paidId, cents: priceCents, at: paidAt });
    if (isPaidBack && priceCents > 0)
      tables.money.insert({ ...part, transferId: paidBackId, cents: -priceCents, at: paidAt + DAY_MS / 4 });
  }
  return rowIds;
}
