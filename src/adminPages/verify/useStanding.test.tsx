import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { mount } from '@/testing/render';
import { useStanding } from './useStanding';

it('asks at the tap while nothing is known, and not again after that', async () => {
  const standing = { applymentsAble: true, hadApplyments: false, certified: 2 };
  const ask = vi.spyOn(apiCatalogue, 'canApply').mockResolvedValue(undefined);
  const page = await mount(useStanding);
  const tap = () => act(async () => page.current.standingNow());
  await act(async () => page.current.renewStanding());
  expect(document.body.textContent).toBe('');
  expect(await tap()).toBeUndefined();
  expect(document.body.textContent).not.toBe('');

  ask.mockResolvedValue({ errorCode: 10000, msg: '', data: standing });
  expect([await tap(), await tap()]).toEqual([standing, standing]);
  expect(ask).toHaveBeenCalledTimes(3);
  await page.unmount();
});
