/*
 * Checks the plain functions that build, change, merge and describe an activity, without drawing
 * any form. Records start from blankActivity and blankSession and get only the fields that a case
 * is about, so an expected value can be read off the case itself. The merge cases play two
 * organisers: a shared former state, one's own changes and the state that came back from the
 * server. Two cases reach into the neighbouring edit and tickets folders, because their rules work
 * on the same sessions.
 */
import { expect, it, vi } from 'vitest';
import { type ActivitySession, type InsuranceVO, TICKET_DEAD_DATE } from '@/shared/api/types';
import { progressOf } from '../edit/openness';
import { newTicketsFault } from '../tickets/SessionTickets';
import { blankActivity, blankSession, copyForAgain, emptyTicket } from './blank';
import { changeSession, changeTickets, fewestPeople, limitFaultOf, nameAdded } from './changes';
import { currentInsurance, getInsuranceVOListByName } from './insurance';
import { merged } from './merged';
import { parseDate } from './texts';

/**
 * The hours are the same on each day, 09:00 to 11:00. The sale test below relies on that 11:00
 * end.
 */
const days = (activityMeetDateStr: string, activityFinishDateStr: string): ActivitySession => ({
  ...blankSession(),
  activityMeetDateStr,
  activityFinishDateStr,
  activityMeetTimeStr: '09:00',
  activityFinishTimeStr: '11:00',
});

// 5 May 2024 is a Sunday, hence 周日. The one-day text ends in a space and the longer one does not;
// toBe compares these spaces too.
it.each([
  ['2024-05-05', '2024-05-05', '05.05  周日 09:00 - 11:00 '],
  ['2024-05-01', '2024-06-30', '05.01 - 06.30  09:00 - 11:00'],
])('tells when a session from %s to %s takes place', (from, to, text) =>
  expect(parseDate(days(from, to))).toBe(text),
);

it('says that a session now ends before the sale of its tickets', () => {
  // Months count from zero, so this is 1 May 2024, before both sessions and the end of the sale.
  // Only Date is faked; timers keep running as usual.
  vi.useFakeTimers({ now: new Date(2024, 4, 1), toFake: ['Date'] });
  const ticket = {
    ...emptyTicket,
    ticketName: '早鸟票',
    ticketNum: 20,
    ticketDeadDateType: TICKET_DEAD_DATE.CUSTOMER,
    ticketDeadDate: '2024-05-05 12:00',
  };
  // The sale ends on 5 May at 12:00. A session on 6 May ends after that, at 11:00 the next day;
  // one on 5 May ends an hour before it and is refused.
  const session = (day: string) => ({ ...days(day, day), activityTicketInfo: [ticket] });
  expect(newTicketsFault(session('2024-05-06'))).toBeUndefined();
  expect(newTicketsFault(session('2024-05-05'))).toBe('停售时间不能晚于活动结束时间');
  vi.useRealTimers();
});

it('finds an insurance in every group, by its ids and by its names', () => {
  // Each entry has insuranceId 7, so only the type id can tell them apart. 徒步 stands in both
  // groups, so a name needs its group's name beside it.
  const entry = (insuranceActivityTypeId: number, insuranceActivityTypeName: string) =>
    ({ insuranceActivityTypeId, insuranceId: 7, insuranceActivityTypeName }) as InsuranceVO;
  const groups = [
    { insuranceActivityTypeName: '低风险', insuranceVOList: [entry(1, '徒步')] },
    { insuranceActivityTypeName: '高风险', insuranceVOList: [entry(2, '徒步'), entry(3, '攀岩')] },
  ];
  const found = currentInsurance(groups, { insuranceActivityTypeId: 2, insuranceId: 7 });
  expect(found?.names).toEqual(['高风险', '徒步']);
  expect(getInsuranceVOListByName(groups, found?.names ?? [])).toBe(found?.entry);
  // Number(null) is 0, and no entry here has the type id 0, so an activity without insurance finds
  // nothing.
  expect(currentInsurance(groups, { insuranceActivityTypeId: null, insuranceId: null })).toBeUndefined();
});

it('copies a past activity without its dates, codes and sales, and leaves the original alone', () => {
  const past = { ...blankActivity(1, 20), activityName: '露营', enableWait: true };
  const [session] = past.activityTimesInfo;
  // Writes into the ticket that past holds. emptyTicket keeps its values, since blankSession
  // spreads it into a new object.
  Object.assign(session!.activityTicketInfo[0]!, {
    ticketPrice: 30,
    ticketHasCode: true,
    ticketCode: '1234',
  });
  const sold = { ...past, activityTimesInfo: [{ ...session!, activityMeetDateStr: '2024-05-05' }] };
  // A deep copy, because sold shares its tickets with past: a reference would change along with
  // any write and hide it.
  const before = structuredClone(sold);
  const copy = copyForAgain(sold);
  expect(sold).toEqual(before);
  expect(copy).toMatchObject({ activityName: '露营', enableWait: false });
  expect(copy.activityTimesInfo[0]).toMatchObject({
    activityMeetDateStr: '',
    activityTicketInfo: [{ ticketPrice: 30, ticketHasCode: false, ticketCode: '' }],
  });
});

it('gives a deposit to every session, and a place to one of them', () => {
  const record = { ...blankActivity(1, 30), activityTimesInfo: [blankSession(), blankSession()] };
  // The price goes in as text and comes out as text; changeTickets converts nothing.
  const { activityTimesInfo: paid } = changeTickets({ ticketPrice: '25' })(record);
  expect(paid.map(({ activityTicketInfo }) => activityTicketInfo[0]?.ticketPrice)).toEqual(['25', '25']);
  // Places count from zero, so 1 is the second session. Both changes start from the same record,
  // which neither of them alters.
  const { activityTimesInfo: moved } = changeSession(1, () => ({ activityMeetLocation: '东门' }))(record);
  expect(moved.map(({ activityMeetLocation }) => activityMeetLocation)).toEqual(['', '东门']);
});

it('limits what one person may take to the smallest session, of those that have a number, and names it', () => {
  // Numbers of people may be text, as a field gives them, or 0 while unset. fewestPeople converts
  // '20' and drops the 0, which leaves 3 as the smallest.
  const sessions = ['20', 3, 0].map((ticketNum) => ({
    ...blankSession(),
    activityTicketInfo: [{ ...emptyTicket, ticketNum }],
  }));
  const record = { ...blankActivity(1, 30), activityTimesInfo: sessions };
  expect(fewestPeople(record)).toBe(3);
  const faultOf = (ticketBuyLimit: number) =>
    limitFaultOf({ ...record, ...changeTickets({ ticketBuyLimit })(record) });
  // A limit of 0 fails before any session is looked at. 3 just fits the second session; 4 exceeds
  // it, and its index 1 is named 场次2.
  expect([0, 3, 4].map(faultOf)).toEqual(['请设置限购数量', undefined, '场次2：每人限购不能大于活动人数']);
});

it('brings together what two organisers have changed', () => {
  const session = (activityId: number, fields = {}) => ({ ...blankSession(), activityId, ...fields });
  const base = { ...blankActivity(1), activityTimesInfo: [session(1), session(2), session(3)] };
  // Here session 1 has a new meeting point, session 2 is removed, and a session without an id is
  // added.
  const own = {
    ...base,
    activityName: '我的名字',
    activityTimesInfo: [session(1, { activityMeetPoint: '南门' }), session(3), session(0)],
  };
  const latest = {
    ...base,
    activityName: '别人的名字',
    enableWait: true,
    activityTimesInfo: [session(1, { activitySizeType: 1 }), session(2), session(3), session(4)],
  };
  // Session 1 takes one field from each side. Session 2 goes, as it was removed here and left
  // unchanged there. The order is that of latest, with one's own additions last. Both changed the
  // name, so one's own wins; enableWait was changed only there, so that value comes through.
  expect(merged(base, own, latest)).toEqual({
    ...base,
    activityName: '我的名字',
    enableWait: true,
    activityTimesInfo: [
      session(1, { activityMeetPoint: '南门', activitySizeType: 1 }),
      session(3),
      session(4),
      session(0),
    ],
  });
});

it('knows what it has added again, though nobody heard that it was saved', () => {
  const base = { ...blankActivity(1, 20), activityTimesInfo: [{ ...blankSession(), activityId: 1 }] };
  const [former] = base.activityTimesInfo;
  // nameAdded gives the new session and its ticket a formKey, the only thing by which merged can
  // match them while their ids are 0.
  const sent = { ...base, ...nameAdded({ ...base, activityTimesInfo: [former!, blankSession()] }) };
  const [, added] = sent.activityTimesInfo;
  const [ticket] = added!.activityTicketInfo;
  // The server's version keeps the formKey and adds ids and a sale.
  const saved = {
    ...added!,
    activityId: 2,
    activityTicketInfo: [{ ...ticket!, ticketId: 3, isSoldTicket: true }],
  };
  const latest = { ...sent, activityTimesInfo: [former!, saved] };

  const changed = {
    ...added!,
    activityMeetPoint: '南门',
    activityTicketInfo: [
      { ...ticket!, ticketNum: 9 },
      { ...emptyTicket, ticketName: '双人票' },
    ],
  };
  // Naming again leaves present keys alone and gives one only to the new 双人票. A fresh key for the
  // session would make it appear twice after merging.
  const own = { ...sent, ...nameAdded({ ...sent, activityTimesInfo: [former!, changed] }) };
  expect(merged(base, own, latest).activityTimesInfo).toMatchObject([
    { activityId: 1 },
    {
      activityId: 2,
      activityMeetPoint: '南门',
      activityTicketInfo: [{ ticketId: 3, ticketNum: 9, isSoldTicket: true }, { ticketName: '双人票' }],
    },
  ]);
});

// In the last row the furthest session stands in the middle, so neither the first nor the last one
// can decide the result.
it.each([
  [[0, 0], 0],
  [[0, 1], 1],
  [[1, 2, 0], 2],
])('is as far as the furthest of its sessions: %j', (states, progress) =>
  expect(progressOf(states.map((activityStatusId) => ({ ...blankSession(), activityStatusId })))).toBe(
    progress,
  ),
);
