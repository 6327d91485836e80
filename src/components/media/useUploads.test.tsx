import { act } from 'react';
import { expect, it, vi } from 'vitest';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { uploadAll } from '@/services/upload';
import { mount } from '@/testing/render';
import { storeFrame } from './storeFrame';
import { useUploads } from './useUploads';

vi.mock('@/services/upload', async (original) => ({
  ...(await original<typeof import('@/services/upload')>()),
  uploadAll: vi.fn(),
}));

vi.mock('./storeFrame', () => ({ storeFrame: vi.fn() }));

const picture = (uri: string): PickedMedia => ({ uri, filename: uri, width: 1, height: 1, type: 'image' });

it('hands out nothing while a picture is missing, and tries that one again', async () => {
  const [lost, kept] = [picture('lost.png'), picture('kept.png')];
  const isLost = vi.fn(() => true);
  vi.mocked(uploadAll).mockImplementation(async ([file]) => [
    file?.uri === 'lost.png' && isLost() ? undefined : `https://bucket/${file?.uri}`,
  ]);
  const page = await mount(useUploads);
  await act(async () => page.current.choose([lost, kept]));
  expect(page.current.stateOf(lost)).toEqual({ hasFailed: true });
  isLost.mockReturnValue(false);
  await act(async () => expect(page.current.finish()).toBeUndefined());
  expect(page.current.finish()?.map(({ url }) => url)).toEqual([
    'https://bucket/lost.png',
    'https://bucket/kept.png',
  ]);
  expect(uploadAll).toHaveBeenCalledTimes(3);
  await page.unmount();
});

it("takes a video's cover from what has been stored where the phone's library gives none", async () => {
  vi.mocked(uploadAll).mockResolvedValue(['https://bucket/sunrise.mp4']);
  vi.mocked(storeFrame).mockImplementation(async (uri) =>
    uri.startsWith('https') ? 'https://cover' : undefined,
  );
  const video: PickedMedia = { ...picture('ph://sunrise'), type: 'video' };
  const page = await mount(useUploads);
  await act(async () => page.current.choose([video]));
  expect(page.current.finish()).toMatchObject([{ coverUrl: 'https://cover' }]);
  await page.unmount();
});
