/*
 * Runs the hook against a reply that the test holds back, so that the shown community can change
 * between question and answer. Each row names the reply, the community shown when it lands, what
 * the store must hold afterwards and how often the user is told of a lost role. The real store is
 * used; the request and the dialog are replaced.
 */
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import type { ApiResult, CommunitySwitchInfo, CommunityToB } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useRefreshCommunity } from './useRefreshCommunity';

/**
 * `vi.mock` is moved above the imports, so the function it uses has to be hoisted as well; a plain
 * constant wouldn't be set yet.
 */
const { kickOut } = vi.hoisted(() => ({ kickOut: vi.fn() }));
vi.mock('./useKickOut', () => ({ useKickOut: () => kickOut }));
beforeEach(async () => {
  // Clears the calls counted so far, as `kickOut` is shared by the rows and each expects its own
  // number.
  vi.clearAllMocks();
  // No other token comes: the one at hand stays.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  appStore.set(globalAtoms.Token, 'token');
  // An hour ahead, so the token counts as valid throughout the test.
  appStore.set(globalAtoms.TokenTimeout, Date.now() + 3_600_000);
  await appStore.set(globalAtoms.UserType, UserType.MANAGE);
});

const [HIKERS, RUNNERS] = [1, 2];
const known = { communityId: HIKERS, userIdentity: '管理员', officialCommunityFlag: false, subMchid: '' };
/**
 * Without data the reply carries an error code, the one that has to end in `kickOut` while the
 * community is still shown.
 */
const answer = (data?: Partial<CommunityToB>) =>
  ({ errorCode: data ? 10000 : 51355, msg: '', data }) as ApiResult<CommunitySwitchInfo>;
const official = { ...known, officialCommunityFlag: true, subMchid: '19' };
/**
 * Differs from `known` in the name alone, so its row fails if the hook stops comparing names.
 */
const renamed = { ...known, communityName: '山海徒步社' };

it.each([
  ['takes over that the community may take money now', answer(official), HIKERS, official, 0],
  ['speaks in the name that a colleague has given it', answer(renamed), HIKERS, renamed, 0],
  ['tells who has lost the role', answer(), HIKERS, known, 1],
  ['says nothing of a community that was left meanwhile', answer(), RUNNERS, { communityId: RUNNERS }, 0],
])('%s', async (_name, reply, shownId, expected, told) => {
  await appStore.set(globalAtoms.CommunityToB, known);
  let arrive = (_reply: typeof reply) => {};
  vi.spyOn(apiCatalogue, 'getCommunitySwitchInfo').mockReturnValue(
    new Promise((resolve) => {
      // Keeps the promise open until the test calls `arrive`; the empty function above only stands
      // in until then.
      arrive = resolve;
    }),
  );
  const tabs = await mount(useRefreshCommunity);
  await act(async () => {
    // The order matters: the question is asked for community 1, the store may move on to 2, and
    // only then the reply lands. In the last row the hook finds 2 in the store and stops before it
    // would tell of the lost role.
    const refreshed = tabs.current();
    if (shownId !== HIKERS) await appStore.set(globalAtoms.CommunityToB, { communityId: shownId });
    arrive(reply);
    await refreshed;
  });
  expect(appStore.get(globalAtoms.CommunityToB)).toEqual(expected);
  expect(kickOut).toHaveBeenCalledTimes(told);
  await tabs.unmount();
});
