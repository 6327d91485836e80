import { expect, it, vi } from 'vitest';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { press, render } from '@/testing/render';
import Draft, { type Params } from './Draft';

vi.mock('@/platform/device', async (original) => ({
  ...(await original<object>()),
  screenWidth: 375,
  screenHeight: 667,
}));

it('removes one draft when 删除 is tapped twice, and the next one after a pause', async () => {
  const drafts = ['净滩', '观星'].map((activityName, i) => ({ draftId: i + 1, activityName }));
  vi.spyOn(apiCatalogue, 'getDraftBoxList').mockResolvedValue({
    errorCode: 10000,
    msg: '',
    data: drafts,
  } as never);
  const remove = vi
    .spyOn(apiCatalogue, 'delDraft')
    .mockResolvedValue({ errorCode: 10000, msg: '', data: undefined });
  const { unmount } = await render(<Draft {...({ navigation: {} } as PageProps<Params>)} />);

  vi.useFakeTimers();
  await press('删除');
  await vi.advanceTimersByTimeAsync(500);
  await press('删除');
  expect(remove).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(700);
  await press('删除');
  expect(remove).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
  await unmount();
});
