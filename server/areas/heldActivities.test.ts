import { expect, it } from 'vitest';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const { ZHOU, CHEN, SU } = Who;
const [CURRENT, PAST] = [1, 2];

const backEnd = await BackEnd.forTests();

const listOf = async (userId: number, communityId: number, tabCode = CURRENT) =>
  (await backEnd.as(userId, 'getActivityList', { communityId, tabCode })).data;

it('keeps one activity at the top, for the community that organises it', async () => {
  const [first, second] = await listOf(ZHOU, Club.HIKE);
  expect([first?.toppingStatus, second?.toppingStatus]).toEqual([1, 0]);
  const pin = (groupId = 0, topFlag = true) =>
    backEnd.as(ZHOU, 'toppingActivity', { communityId: Club.HIKE, groupId, topFlag });
  await pin(second?.groupId);
  const pinned = async () => (await listOf(ZHOU, Club.HIKE)).filter(({ toppingStatus }) => toppingStatus);
  expect(await pinned()).toMatchObject([{ groupId: second?.groupId }]);
  expect((await listOf(ZHOU, Club.HIKE))[0]?.groupId).toBe(second?.groupId);
  await pin(second?.groupId, false);
  expect(await pinned()).toEqual([]);
});

it('lists what it counts: for the organiser, for partners, and as time passes', async () => {
  const agreed = async (userId: number, communityId: number) => {
    const { data } = await backEnd.as(userId, 'getActivityCount', { communityId });
    const lists = [await listOf(userId, communityId), await listOf(userId, communityId, PAST)];
    expect(lists.map(({ length }) => length)).toEqual([data.currentNum, data.historyNum]);
    return lists;
  };
  const [current = []] = await agreed(ZHOU, Club.HIKE);
  const [held = []] = await agreed(SU, Club.READ);
  expect(held.filter(({ isSponsor, uniteActivity }) => !isSponsor && uniteActivity)).toHaveLength(1);
  await backEnd.control('age', { minutes: 60 * 24 * 365 });
  const [none, past = []] = await agreed(ZHOU, Club.HIKE);
  expect(none).toEqual([]);
  expect(past.length).toBeGreaterThan(current.length);
});

it('puts a pinned activity among the others once it is over', async () => {
  const isAnyOnTop = async () => {
    const query = { communityId: Club.HIKE, page: 1, size: 50 };
    const { data } = await backEnd.as(CHEN, 'getCommunityActivityList', query);
    return data.some(({ toppingStatus }) => toppingStatus);
  };
  expect(await isAnyOnTop()).toBe(true);
  await backEnd.control('age', { minutes: 60 * 24 * 365 });
  expect(await isAnyOnTop()).toBe(false);
});

it('tells somebody who has lost the role, by a code of its own', async () => {
  const ask = () => backEnd.as(CHEN, 'getActivityList', { communityId: Club.HIKE, tabCode: CURRENT });
  expect((await ask()).errorCode).toBe(10000);
  await backEnd.as(ZHOU, 'delCommunityAdmin', { communityId: Club.HIKE, adminId: CHEN });
  expect((await ask()).errorCode).toBe(51355);
});
