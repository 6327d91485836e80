/*
 * Checks that `useTags` merges its own changes into the list the back end has at the time of
 * saving, even while a removal is unanswered.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { mount } from '@/testing/render';
import { useTags } from './useTags';

const ok = { errorCode: 10000, msg: '' };
const tag = (rowId: number, tagName: string) => ({ rowId, tagName });
const [calm, brisk, early, late] = [
  tag(1, '轻松'),
  tag(2, '高强度'),
  tag(3, '早起'),
  tag(4, '夜行'),
] as const;

it("saves what was changed here, and leaves a colleague's words as they are by then", async () => {
  // The mock reads this variable at each call, so assigning it anew changes what `save` fetches.
  let communityTags = [calm, brisk];
  vi.spyOn(apiCatalogue, 'getCommunityTagAndHotTag').mockImplementation(async () => ({
    ...ok,
    data: { communityTags, hotTag: [early] },
  }));
  const save = vi.spyOn(apiCatalogue, 'saveOrUpdateTags').mockResolvedValue(ok);
  // Its answer is still on the way when the page saves.
  vi.spyOn(apiCatalogue, 'delCommunityTag').mockReturnValue(new Promise(() => {}));
  const page = await mount(() => useTags(1));
  await act(async () => page.current.toggle(early));
  // Not awaited, as the answer never comes; the word just stays among those being taken off.
  act(() => void page.current.drop(calm));
  communityTags = [calm, late];
  await act(() => page.current.save());
  // Fetched are 1 and 4, the toggled 3 is added, and 1 is left out as it is being removed: `[4,
  // 3]`. Word 2, untouched here, isn't brought back.
  expect(save).toHaveBeenCalledWith({ communityId: 1, communityTagIdList: [late.rowId, early.rowId] });
  await page.unmount();
});
