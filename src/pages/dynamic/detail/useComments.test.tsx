import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { PostComment } from '@/shared/api/types';
import { openPage } from '@/testing/openPage';
import { useComments } from './useComments';

it.each([12, 0])('misses none of what many others write below %i comments at once', async (before) => {
  let written = before;
  vi.spyOn(apiCatalogue, 'getPostComments').mockImplementation(async (query) => {
    const stored = Array.from({ length: written }, (_, i) => ({ rowId: written - i }) as PostComment);
    const data = { commentList: stored.slice(0, query?.size ?? 0), commentTotal: written, likeTotal: 0 };
    return { errorCode: 10000, msg: '', data };
  });
  let shown: number[] = [];
  const page = await openPage(() => {
    shown = useComments(1, () => {}).comments.map(({ rowId }) => rowId);
    return null;
  });
  const oldest = shown.at(-1) ?? 1;
  written = 60;
  await act(async () => eventBus.emit('changedByOthers'));
  expect(shown.slice(0, 61 - oldest)).toEqual(Array.from({ length: 61 - oldest }, (_, i) => 60 - i));
  await page.unmount();
});
