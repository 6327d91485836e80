import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { blankCommunity } from '@/shared/communityRules';
import { openPage } from '@/testing/openPage';
import { press } from '@/testing/render';
import CreateCommunityPage from './CreateCommunityPage';

const known = { ...blankCommunity, communityId: 1, communityName: '山野徒步社' };

const close = () => act(async () => document.querySelector<HTMLElement>('[aria-label=返回]')?.click());

it('can be left while the community to edit is on its way, and is no new one then', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  let arrive = () => {};
  vi.spyOn(apiCatalogue, 'getCommunityDetailB').mockImplementation(
    () =>
      new Promise((resolve) => {
        arrive = () => resolve({ errorCode: 10000, msg: '', data: known });
      }),
  );
  const page = await openPage(CreateCommunityPage, { isEdit: true });
  await close();
  await press('取消');
  expect([page.isOpen(), page.host.textContent]).toEqual([true, expect.not.stringContaining('圈子名')]);
  await act(async () => arrive());
  expect(page.host.querySelector('input')?.value).toBe('山野徒步社');
  await close();
  expect(page.isOpen()).toBe(false);
  await page.unmount();

  const other = await openPage(CreateCommunityPage, { isEdit: true });
  await close();
  await press('确定');
  expect(other.isOpen()).toBe(false);
  await other.unmount();
});
