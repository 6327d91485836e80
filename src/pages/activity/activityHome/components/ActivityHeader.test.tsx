import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { type ActivityHomeContext, activityHomeCreateContextProps } from '../context';
import { ActivityHeader } from './ActivityHeader';

const previewImagesShow = vi.hoisted(() => vi.fn());
vi.mock('@/components/media/usePreviewImages', () => ({ usePreviewImages: () => ({ previewImagesShow }) }));

it.each([
  [
    'shows the whole poster',
    'https://pictures/a.png?small',
    [[{ images: [{ uri: 'https://pictures/a.png' }], imageIndex: 0 }]],
  ],
  ['opens no empty viewer where there is no poster', '', []],
])('%s', async (_name, activityPosterUrl, shown) => {
  previewImagesShow.mockClear();
  const activity = { activityInfo: { activityPosterUrl }, communityInfo: {}, isMultiple: false };
  const page = await render(
    <activityHomeCreateContextProps.Provider value={activity as unknown as ActivityHomeContext}>
      <ActivityHeader updateTopbarScope={() => {}} />
    </activityHomeCreateContextProps.Provider>,
  );
  page.host.querySelector<HTMLElement>('[aria-label="查看海报"]')?.click();
  expect(previewImagesShow.mock.calls).toEqual(shown);
  await page.unmount();
});
