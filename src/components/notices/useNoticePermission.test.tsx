import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { notificationPermissions } from '@/services/location';
import { mount } from '@/testing/render';
import { useNoticePermission } from './useNoticePermission';

vi.mock('@/services/location', () => ({ notificationPermissions: vi.fn() }));

it.each([
  ['unchanged', [true, true], []],
  ['granted in the settings', [false, true], [true]],
  ['withdrawn, and granted again', [true, false, true], [false, true]],
])('hears of the permission only when it has changed: %s', async (_name, answers, heard) => {
  const onChange = vi.fn();
  const answer = (isAllowed = false) => vi.mocked(notificationPermissions).mockResolvedValue(isAllowed);
  answer(answers[0]);
  const page = await mount(() => useNoticePermission(onChange));
  for (const isAllowed of answers.slice(1)) {
    answer(isAllowed);
    await act(async () => appStore.set(globalAtoms.currentStateAtom, 'background'));
    await act(async () => appStore.set(globalAtoms.currentStateAtom, 'active'));
  }
  expect(onChange.mock.calls.flat()).toEqual(heard);
  expect(page.current.isAllowed).toBe(answers.at(-1));
  await page.unmount();
});
