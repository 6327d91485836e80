/*
 * Lets two overlapping loads for one community be answered in reverse order, and checks that the
 * later request decides the counter.
 */
import { expect, it, vi } from 'vitest';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';
import { loadPending } from './pending';
import { UserType } from './storage/signInState';
import { storageService } from './storage/storageService';

it('counts what the newest answer says, though an older one comes later', async () => {
  storageService.updateStorage('Token', 'any');
  // Must match the id passed to `loadPending`, or both answers would be dropped as belonging to a
  // community no longer shown.
  storageService.updateStorage('CurrentCommunityInfoB', { communityId: 1 });
  await appStore.set(globalAtoms.UserType, UserType.MANAGE);
  const answers: ((refundApplyNum: number) => void)[] = [];
  vi.stubGlobal('fetch', (url: string) =>
    url.includes('Apply')
      ? new Promise((resolve) =>
          answers.push((refundApplyNum) => {
            const data = { FOLLOW_COMMUNITY_APPLY_NOTICE: { refundApplyNum } };
            resolve(new Response(JSON.stringify({ errorCode: 10000, msg: '', data })));
          }),
        )
      : Promise.reject(new TypeError('Failed to fetch')),
  );
  const loads = [loadPending(1), loadPending(1)];
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  // The second load is the newest, so its 2 is stored. The first then brings 3 under an outdated
  // load number and is ignored.
  answers[1]?.(2);
  await loads[1];
  answers[0]?.(3);
  await loads[0];
  expect(appStore.get(globalAtoms.refundAtom_B)).toBe(2);
  vi.unstubAllGlobals();
});
