import { expect, it } from 'vitest';
import {
  type ActivityParamModel,
  type ActivitySession,
  type ActivityTicket,
  TASK_HOURS,
  TaskStep,
} from '../../src/shared/api/types';
import { tables } from '../base/store';
import { TicketState } from '../base/tables';
import { runDue } from '../base/timers';
import { DAY_MS, HOUR_MS, instantText, MINUTE_MS } from '../base/times';
import { moneyOf } from '../rules/money';
import { placesLeft, queueIsOpen } from '../rules/places';
import { waitingFor } from '../rules/queue';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { otherIds } from '../seed/people';
import { random } from '../seed/random';
import { BackEnd } from '../test/backEnd';

const { ZHOU } = Who;
const { TO_USE, USED } = TicketState;
const PAID = '大梅沙海边露营';
/** Its deposit comes back for a task, for which there is time after the end. */
const CONDITIONAL = '羊台山越野训练';
const TASK_MS = TASK_HOURS * HOUR_MS;
const [RUNS, STEPS] = [5, 200];
/** How many kinds of things can happen below. */
const DEEDS = 13;

const backEnd = await BackEnd.forTests();

/** What is wrong with the places and the money of a session. */
function faultsIn(activityId: number): string[] {
  const activity = tables.activities.find({ activityId })!;
  const kinds = tables.ticketKinds.where({ activityId }).flatMap((kind) => {
    const { ticketId, ticketName, ticketNum, ticketNumberLimit } = kind;
    const held = tables.purchases.where({ ticketId, state: 0, isWaitUser: false });
    const taken =
      tables.tickets.count({ ticketId, state: TO_USE }) +
      tables.tickets.count({ ticketId, state: USED }) +
      held.reduce((sum, { number }) => sum + number, 0);
    const [next] = waitingFor(ticketId);
    return [
      !ticketNumberLimit && taken > ticketNum && `${ticketName}: ${taken} of ${ticketNum} places are taken`,
      next && next.number <= placesLeft(kind) && `${ticketName}: somebody waits although there is room`,
      next && !ticketNumberLimit && next.number > ticketNum && `${ticketName}: somebody waits in vain`,
      next && !queueIsOpen(activity) && `${ticketName}: somebody waits in a closed queue`,
    ];
  });
  const tickets = tables.tickets.where({ activityId }).map(({ rowId, joinGroupId, state }) => {
    const price = tables.purchases.find({ joinGroupId })?.priceCents ?? 0;
    const { received, paidBack } = moneyOf({ ticketRowId: rowId });
    const isGood = received === price && (paidBack === 0 || (paidBack === price && state > USED));
    return !isGood && `ticket ${rowId} in state ${state}: ${received} came, ${paidBack} went back`;
  });
  const late = tables.purchases.where({ activityId, state: 7 }).map(({ joinGroupId }) => {
    const { received, paidBack } = moneyOf({ joinGroupId });
    return received !== paidBack && `purchase ${joinGroupId} was cancelled, and its money stays`;
  });
  const tasks = tables.depositTasks.where({ activityId }).map(({ rowId, step, until }) => {
    const isGood = step === TaskStep.ANSWER && until === activity.activityFinishTime + TASK_MS;
    const [due] = tables.dues.where({ kind: 'depositTask', id: rowId });
    return !(isGood && due && Math.abs(due.at - until) < MINUTE_MS) && `task ${rowId} ends at another time`;
  });
  return [...kinds, ...tickets, ...late, ...tasks].filter((fault) => typeof fault === 'string');
}

/** People sign up, pay and give up while the organiser edits. Answers what of it was possible. */
async function play(run: number, name: string): Promise<Set<string>> {
  const done = new Set<string>();
  const pick = random(`edits ${run}`);
  const upTo = (most: number) => Math.floor(pick() * most);
  const { activityId, groupId } = activityNamed(tables, name);
  const [kind] = tables.ticketKinds.where({ activityId });
  tables.ticketKinds.change(kind!, { ticketNum: kind!.ticketNum - placesLeft(kind!) + 3 });
  const isPaid = name === PAID;
  if (isPaid) tables.ticketKinds.insert({ ...kind!, ticketId: 99_001, ticketName: '双人票', ticketNum: 5 });
  tables.activityGroups.change(tables.activityGroups.find({ groupId })!, { enableWait: true });
  const people = otherIds.slice(0, 20);
  const payments: string[] = [];

  const edit = async (
    change: (record: ActivityParamModel, session: ActivitySession, ticket: ActivityTicket) => void,
  ) => {
    const query = { activityId, communityId: Club.HIKE, isCreateAgain: false };
    const { data: record } = await backEnd.as(ZHOU, 'getActivityParamModel', query);
    const session = record.activityTimesInfo[0]!;
    change(record, session, session.activityTicketInfo[upTo(isPaid ? 2 : 1)]!);
    return backEnd.as(ZHOU, 'editActivity', record);
  };
  const deeds = {
    async order(userId: number) {
      const { ticketId } = tables.ticketKinds.where({ activityId })[upTo(isPaid ? 2 : 1)]!;
      const ticketNum = 1 + upTo(4);
      const reply = await backEnd.as(userId, 'createTicketOrder', {
        activityId,
        ticketId,
        ticketNum,
        isWaitUser: true,
      });
      if (!reply.data) return reply;
      const { joinGroupId } = reply.data;
      const payment = {
        activityId,
        joinGroupId,
        buyTicketNum: 1,
        totalMoneyYuan: 0,
        customQuestionParam: [],
      };
      const { data } = await backEnd.as(userId, 'joinActivity', { ...payment, payChannelCode: 1 });
      payments.push(data.prepayid ?? '');
      return upTo(4) === 0 ? reply : deeds.pay();
    },
    async pay() {
      const [prepayid] = payments.splice(upTo(payments.length), 1);
      if (!prepayid) return { errorCode: 0 };
      // The platform may tell of it twice.
      for (let i = 0; i < 2; i++) await backEnd.control('pay', { prepayid, result: 'success' });
      return { errorCode: 10000 };
    },
    giveUp: (userId: number) =>
      backEnd.as(userId, 'refundTicket', {
        activityId,
        ticketRowIds: tables.tickets
          .where({ userId, activityId, state: TO_USE })
          .slice(0, 1)
          // Named twice, it is still one.
          .flatMap(({ rowId }) => [rowId, rowId]),
      }),
    quit: () => {
      const [waiting] = tables.ticketKinds
        .where({ activityId })
        .flatMap(({ ticketId }) => waitingFor(ticketId));
      return backEnd.as(waiting?.userId ?? ZHOU, 'quitWaiting', { activityId });
    },
    remove: (userId: number) => backEnd.as(ZHOU, 'kickOut', { activityId, userId }),
    async letIn(userId: number) {
      const qrCode = tables.tickets.find({ userId, activityId, state: TO_USE })?.qrCodeStr;
      const { data } = await backEnd.as(ZHOU, 'checkTicket', { activityId, qrCode });
      return { errorCode: data?.checkTicketSuccess ? 10000 : 0 };
    },
    async deleteAccount(userId: number) {
      if (people.length < 10) return { errorCode: 0 };
      people.splice(people.indexOf(userId), 1);
      const phoneNum = tables.users.find({ userId })?.mobilePhone ?? '';
      await backEnd.as(userId, 'sendPhoneSmsCode', { phoneNumber: phoneNum });
      return backEnd.as(userId, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum), userId });
    },
    bar: (userId: number) => {
      const communityId = Club.HIKE;
      if (upTo(2) === 0) return backEnd.as(ZHOU, 'delBlacklistMember', { communityId, userId });
      const ban = { blackAuth: 1, blackDayNum: '1', blackInfinityTime: true };
      return backEnd.as(ZHOU, 'addBlacklistMember', { communityId, userId, ...ban });
    },
    changeNumber: () =>
      edit((_record, _session, ticket) => {
        const sold = tables.tickets.where({ ticketId: ticket.ticketId, state: TO_USE }).length;
        Object.assign(ticket, {
          ticketNum: Math.max(4, sold + upTo(5) - 1),
          ticketNumberLimit: isPaid && upTo(8) === 0,
        });
      }),
    changeShelf: () =>
      edit((_record, _session, ticket) => Object.assign(ticket, { ticketShelvesStatus: upTo(3) > 0 })),
    switchQueue: () => edit((record) => Object.assign(record, { enableWait: upTo(4) > 0 })),
    move: () =>
      edit((_record, session) => {
        const begin = Date.now() + (upTo(4) === 0 ? 0.5 * HOUR_MS : upTo(20) * DAY_MS + 2 * HOUR_MS);
        const [meet, finish] = [instantText(begin), instantText(begin + 5 * HOUR_MS)];
        Object.assign(session, {
          activityMeetDateStr: meet.slice(0, 10),
          activityMeetTimeStr: meet.slice(11),
          activityFinishDateStr: finish.slice(0, 10),
          activityFinishTimeStr: finish.slice(11),
        });
      }),
    wait: async () => {
      await backEnd.control('age', { minutes: upTo(12) });
      return { errorCode: 10000 };
    },
  };
  const names = Object.keys(deeds) as (keyof typeof deeds)[];
  const often: typeof names = ['order', 'order', 'order', 'pay', 'pay', 'pay'];
  for (let step = 0; step < STEPS; step++) {
    const deed = [...names, ...often][upTo(names.length + often.length)]!;
    const { errorCode } = await deeds[deed](people[upTo(people.length)]!);
    if (errorCode === 10000) done.add(deed);
    // It would run by itself within half a second.
    runDue();
    expect(faultsIn(activityId), `${deed}, step ${step}`).toEqual([]);
  }
  return done;
}

it('keeps places and money right while the organiser edits what people buy', async () => {
  const done: string[] = [];
  for (let run = 1; run <= RUNS; run++) {
    await backEnd.reset();
    done.push(...(await play(run, run % 2 ? PAID : CONDITIONAL)));
  }
  // Otherwise less was tried than the name of this test says.
  expect(new Set(done).size).toBe(DEEDS);
}, 60_000);
