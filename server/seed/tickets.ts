import type { Activity, Tables, TicketKind } from '../tables';
import { DAY_MS } from '../times';
import { random } from './random';

const FREE = 10;
const FIRST_KIND_ID = 20_001;
const FIRST_ROW_ID = 30_001;
const prices: Record<number, number[]> = { 10: [0], 20: [3900, 6800, 9900, 12_800], 30: [2000], 31: [5000] };

/** Puts a kind of ticket on sale. */
export function addKind(
  tables: Tables,
  { activityId, groupId }: Activity,
  facts: Partial<TicketKind> = {},
): TicketKind {
  const mode = tables.activityGroups.find({ groupId })?.activityCategory ?? FREE;
  const cents = prices[mode] ?? [0];
  const kind: TicketKind = {
    ticketId: FIRST_KIND_ID + tables.ticketKinds.size,
    activityId,
    ticketName: mode === FREE ? '免费报名' : '标准票',
    priceCents: cents[activityId % cents.length] ?? 0,
    ticketNum: 60,
    ticketNumberLimit: false,
    ticketBuyLimit: mode === 20 || mode === 30 ? 4 : 1,
    isOnShelf: true,
    ...facts,
  };
  tables.ticketKinds.insert(kind);
  return kind;
}

/** Somebody who signed up some days ago, paid, and was checked in if the session is over. */
export function signUp(tables: Tables, activity: Activity, kind: TicketKind, userId: number, number = 1) {
  const { activityId, activityFinishTime, activityMeetTime } = activity;
  const { ticketId, priceCents } = kind;
  const place = tables.purchases.size + 1;
  const pick = random(`purchase ${place}`);
  const createOrderDate = Math.min(Date.now(), activityMeetTime) - Math.floor((0.5 + pick() * 6) * DAY_MS);
  const joinGroupId = `G${10_000 + place}`;
  tables.purchases.insert({
    joinGroupId,
    orderId: `FL${20_260_000 + place}`,
    userId,
    activityId,
    ticketId,
    number,
    priceCents,
    state: 2,
    isWaitUser: false,
    createOrderDate,
    paidAt: createOrderDate + 60_000,
    invitedByCommunityId: tables.activityGroups.find({ groupId: activity.groupId })?.communityId ?? 0,
    answers: [],
    boughtInsuranceNum: 0,
  });
  for (let i = 0; i < number; i++) {
    const rowId = FIRST_ROW_ID + tables.tickets.size;
    tables.tickets.insert({
      rowId,
      joinGroupId,
      userId,
      activityId,
      ticketId,
      ticketNumber: String(700_000 + rowId),
      qrCodeStr: Array.from({ length: 32 }, () => Math.floor(pick() * 36).toString(36)).join(''),
      state: activityFinishTime < Date.now() ? 4 : 2,
      participantType: 1,
      checkedAt: activityFinishTime < Date.now() ? activityMeetTime : undefined,
    });
  }
}
