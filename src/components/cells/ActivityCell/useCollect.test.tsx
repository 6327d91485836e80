/*
 * Runs two mounted `useCollect` hooks, each with its own list, and checks that one collect reaches
 * both. The lists are plain arrays that the setters replace, so `shown` reads the current state
 * without rendering any cell.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import type { ActivityListItem } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { tellCollected, useCollect } from './useCollect';

vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toast: vi.fn() }) }));

it('shows what was collected in every open list, wherever that happened', async () => {
  // The hook tells nobody unless `isOk` accepts this reply, so the expectations below depend on
  // it.
  vi.spyOn(apiCatalogue, 'updateInterestStatus').mockResolvedValue({ errorCode: 10000, msg: '' });
  const activity = { activityId: 7, collectStatus: false } as ActivityListItem;
  const lists = [[activity, { ...activity, activityId: 8 }], [activity]];
  const open = (i: number) =>
    mount(() =>
      useCollect((update) => {
        lists[i] = update(lists[i]!);
      }),
    );
  const [first, second] = [await open(0), await open(1)];
  const shown = () => lists.map((list) => list.map(({ collectStatus }) => collectStatus));

  // `activity` has `collectStatus` false, so this call collects it. Activity 8 stays false because
  // rows are matched by `activityId`.
  await act(() => first.current(activity));
  expect(shown()).toEqual([[true, false], [true]]);
  // The activity's own page tells it in the same way.
  tellCollected(7, false);
  expect(shown()).toEqual([[false, false], [false]]);
  await first.unmount();
  await second.unmount();
});
