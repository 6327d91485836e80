/*
 * Checks that the two lists of an activity stay in step when one of them is renewed.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { LIST_TYPE, type RegistrationItem } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useSignUps } from './useSignUps';

vi.mock('../management', () => ({ useManagedActivity: () => ({ activityInfo: { activityId: 1 } }) }));

it('lets whoever has moved up leave the queue in the same moment in which they join', async () => {
  const lists = { [LIST_TYPE.CONFIRM]: ['林小满'], [LIST_TYPE.WAITING]: ['何一鸣'] };
  // The mock looks into `lists` at the time of a request, so changing that object later changes
  // the next replies.
  vi.spyOn(apiCatalogue, 'getRegistrationList').mockImplementation(async (query) => ({
    errorCode: 10000,
    msg: '',
    data: {
      registrationData: lists[query?.type as keyof typeof lists].map(
        (userNick) => ({ userId: 1, userNick }) as RegistrationItem,
      ),
    },
  }));
  const page = await mount(() => [useSignUps(LIST_TYPE.CONFIRM), useSignUps(LIST_TYPE.WAITING, 7)] as const);
  const names = () => page.current.map(({ data }) => data.map(({ userNick }) => userNick));
  expect(names()).toEqual([['林小满'], ['何一鸣']]);

  Object.assign(lists, { [LIST_TYPE.CONFIRM]: ['何一鸣'], [LIST_TYPE.WAITING]: [] });
  // The first list emits its type, CONFIRM, and renews itself; the second hears a type other than
  // its own and renews too. One call thus has to update both.
  await act(async () => page.current[0].onKickUser());
  expect(names()).toEqual([['何一鸣'], []]);
  await page.unmount();
});
