/*
 * Checks staff decisions through the requests a client would send: refunds, answers to an
 * activity's condition, and joint applications, with an eye on what happens when two people decide
 * the same thing. The tables supply the rows to start from, and the outcome is read back through
 * requests. All tests share one back end and its data, so a decision made in one is still there
 * for the next.
 */
import { expect, it } from 'vitest';
import { ErrorCode, FILTER_TYPE } from '../../src/shared/api/types';
import { tables } from '../base/store';
import { countPendingIn } from '../rules/pending';
import { activityNamed } from '../seed/activities';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { ZHOU, CHEN, SU } = Who;
/**
 * The errorCode expected of a request that went through.
 */
const OK = 10000;

/**
 * Awaited at the top level, so the back end is ready before the first test runs.
 */
const backEnd = await BackEnd.forTests();

/**
 * Looks activities up by name, so the tests don't depend on the numbers they were given.
 */
const idOf = (name: string) => activityNamed(tables, name).activityId;

it('counts what waits for the staff the same everywhere, and each decision once', async () => {
  const counts = async (userId: number, communityId: number) => {
    const { data } = await backEnd.as(userId, 'getQueryApplyMessage', { applyType: 1, communityId });
    // The defaults cover an answer without the follow section, so that the sums below are made of
    // numbers.
    const {
      refundApplyNum = 0,
      conditionApplyNum = 0,
      joinApplyNum = 0,
    } = data.FOLLOW_COMMUNITY_APPLY_NOTICE ?? {};
    return { refundApplyNum, conditionApplyNum, joinApplyNum };
  };
  const before = await counts(ZHOU, Club.HIKE);
  // Reaches the total by a second way, from the community's groups to their sessions and then the
  // pending count of each, to compare it with what the request reports.
  const ofCommunity = tables.activityGroups
    .where({ communityId: Club.HIKE })
    .flatMap(({ groupId }) => tables.activities.where({ groupId }))
    .reduce((sum, { activityId }) => sum + countPendingIn(activityId), 0);
  expect(before.refundApplyNum + before.conditionApplyNum).toBe(ofCommunity);
  // Without this, 0 on both sides would pass and show nothing.
  expect(ofCommunity).toBeGreaterThan(0);

  const [refund] = tables.refundApplies.where({ status: 0 });
  const { stateGroupId, activityId } = refund ?? {};
  const decide = () => backEnd.as(ZHOU, 'approveRefund', { stateGroupId, activityId, agree: 1 });
  // The array is evaluated from left to right, so the second decision is sent only after the first
  // was answered. It has to be turned down although it is exactly the same.
  expect([(await decide()).errorCode, (await decide()).errorCode]).toEqual([OK, ErrorCode.DECIDED_BEFORE]);
  // Two requests were sent, but the count may fall by one only.
  expect((await counts(ZHOU, Club.HIKE)).refundApplyNum).toBe(before.refundApplyNum - 1);
});

it('keeps a decided refund at its place, so that none moves up under the finger', async () => {
  const [first] = tables.refundApplies.where({ status: 0 });
  // Stops with a clear message if the data holds no open refund, and narrows the type for the copy
  // below.
  if (!first) throw new Error('no application waits');
  const { activityId, stateGroupId } = first;
  // Adds a neighbour that differs in its number and was sent just before, so there is something
  // the decided refund could change places with.
  tables.refundApplies.insert({ ...first, stateGroupId: 99_001, sentAt: first.sentAt - 1 });
  const list = async () =>
    (await backEnd.as(ZHOU, 'getExamineList', { communityId: Club.HIKE, activityId, page: 1, size: 10 }))
      .data;
  const order = (await list()).map((apply) => apply.stateGroupId);
  // The later application stands above the earlier one. This fixes the starting order that the
  // decision must leave alone.
  expect(order.indexOf(stateGroupId)).toBeLessThan(order.indexOf(99_001));
  await backEnd.as(ZHOU, 'approveRefund', { stateGroupId, activityId, agree: 0, reason: '不符合' });
  // Compares the whole list and not just one place, so a row that vanished or moved would show.
  expect((await list()).map((apply) => apply.stateGroupId)).toEqual(order);
});

it("doesn't take a decision about one answer for the next one", async () => {
  const activityId = idOf('连续五天早起走山');
  const query = { communityId: Club.HIKE, activityId, status: FILTER_TYPE.TO_APPROVE, page: 1, size: 10 };
  // Asks afresh at each call, so the same helper shows the first answer now and its successor at
  // the end.
  const waiting = async () => (await backEnd.as(CHEN, 'selectActivityConditionApprove', query)).data[0];
  const { approveId = 0, messageId = 0 } = (await waiting()) ?? {};
  // approveId and messageId stay those of the first answer for every call, which is what lets a
  // later call act like an outdated screen.
  const decide = (userId: number, approveResult: boolean) =>
    backEnd.as(userId, 'handleConditionApprove', {
      approveId,
      messageId,
      approveResult,
      approveReason: '看不清',
    });

  expect((await decide(ZHOU, false)).errorCode).toBe(OK);
  await backEnd.as(SU, 'submitReturnCost', { activityId, contentWord: '换了照片', contentImg: [] });
  // This colleague still has the first answer on the screen.
  expect((await decide(CHEN, true)).msg).toBe('该任务已处理');
  // The refused approval left the new answer waiting: it is the second one handed in, with its own
  // text, and none remains to be submitted.
  expect(await waiting()).toMatchObject({ committedNum: 2, contentWord: '换了照片', surplusNum: 0 });
});

it('names among those who owe an answer also who has yet to come, until it is too late', async () => {
  const activityId = idOf('羊台山越野训练');
  const query = { communityId: Club.HIKE, activityId, status: FILTER_TYPE.TO_SUBMIT, page: 1, size: 50 };
  // Finds the person by nickname on each call, so the row is compared before and after time has
  // passed.
  const expected = async () => {
    const { data } = await backEnd.as(ZHOU, 'selectActivityConditionApprove', query);
    return data.find(({ userNick }) => userNick === '林小满');
  };
  const { approveId, surplusNum } = (await expected()) ?? {};
  expect(surplusNum).toBe(2);
  // Nothing has been handed in yet, so the history is an empty list and not an error.
  expect((await backEnd.as(ZHOU, 'getHistoryInfo', { approveId })).data).toEqual([]);
  // 30 * 24 * 60 makes 43200 minutes, thirty days.
  await backEnd.control('age', { minutes: 30 * 24 * 60 });
  // Expecting 0 also shows that the person is still listed, since a missing row would give
  // undefined.
  expect((await expected())?.surplusNum).toBe(0);
});

it('leads a joint application to its decision, and the activity to the new partner', async () => {
  const [invite] = tables.jointInvites.where({ messageStatus: 0 });
  const { communityId = 0 } = invite ?? {};
  const [owner] = tables.memberships.where({ communityId, membershipStatusId: 1 });
  const { userId = 0 } = owner ?? {};
  const applications = async () =>
    (await backEnd.as(userId, 'getQueryApplyMessage', { applyType: 3, communityId })).data
      .ACTIVITY_UNITE_COMMUNITY_APPLY_NOTICE?.communityApplyListVoList ?? [];
  // Takes the row as the client receives it, so the ids used from here on come from the answer and
  // not from the table.
  const row = (await applications()).find(({ applicationId }) => applicationId === invite?.applicationId);
  const { applicationId: msgId, activityId, activityName, senderId } = row ?? {};
  // Sent without agreeFlag, so this only looks and decides nothing.
  expect((await backEnd.as(userId, 'getJoinDetail', { activityId })).data).toMatchObject({ activityName });
  // The presence of agreeFlag, even as false, turns the same request into a decision.
  const decide = (agreeFlag: boolean) =>
    backEnd.as(userId, 'getJoinDetail', { activityId, msgId, senderId, communityId, agreeFlag });
  // A colleague comes a moment later.
  expect([(await decide(true)).msg, (await decide(false)).msg]).toEqual(['', '该申请已处理']);
  // Read as the invited community, whose own list must now contain the activity.
  const held = await backEnd.as(userId, 'getActivityList', { communityId, tabCode: 1 });
  expect(held.data.map((group) => group.activityName)).toContain(activityName);
  // Here lastMsgId names the entry to take away, as delFlag is set.
  await backEnd.as(userId, 'getQueryApplyMessage', {
    applyType: 3,
    communityId,
    delFlag: true,
    lastMsgId: msgId,
  });
  // Read again with a plain request, so the entry has to be gone for good and not just from the
  // answer to the removal.
  expect((await applications()).map(({ applicationId }) => applicationId)).not.toContain(msgId);
});
