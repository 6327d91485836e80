import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { SUBSCRIBE_STATUS } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useFollow } from './useFollow';

const { NOT_SUBSCRIBE, SUBCRIBED } = SUBSCRIBE_STATUS;
const answer = (data: unknown) => ({ errorCode: 10000, msg: '', data }) as never;

it("doesn't leave a community by the second half of the tap that has joined it", async () => {
  const home = { communityId: 1, statusCode: NOT_SUBSCRIBE };
  vi.spyOn(apiCatalogue, 'checkCanJoinCommunity').mockResolvedValue(answer({ canJoin: true }));
  vi.spyOn(apiCatalogue, 'followingCommunity').mockImplementation(async (request) =>
    answer(request?.follow ? SUBCRIBED : NOT_SUBSCRIBE),
  );
  const now = vi.spyOn(Date, 'now').mockReturnValue(10_000);
  const page = await mount(() => useFollow(home, () => {}));
  await act(() => page.current.follow());
  now.mockReturnValue(10_400);
  await act(() => page.current.unfollow());
  expect(page.current.statusCode).toBe(SUBCRIBED);
  now.mockReturnValue(12_000);
  await act(() => page.current.unfollow());
  expect(page.current.statusCode).toBe(NOT_SUBSCRIBE);
  await page.unmount();
});
