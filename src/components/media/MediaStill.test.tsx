import { expect, it, vi } from 'vitest';
import { videoCover } from '@/platform/videoCover';
import { render } from '@/testing/render';
import { MediaStill } from './MediaStill';

vi.mock('@/platform/videoCover', () => ({ videoCover: vi.fn() }));

const still = (uri: string) => <MediaStill uri={uri} type="video" />;

it('takes each frame once, however often a list hands the view to another row, and a lost one again', async () => {
  vi.mocked(videoCover).mockImplementation(async (uri) => `${uri}.png`);
  vi.mocked(videoCover).mockRejectedValueOnce(new Error('offline'));
  const { host, draw, unmount } = await render(still('/lost.mp4'));
  await draw(still('/known.mp4'));
  await draw(still('/lost.mp4'));
  await draw(still('/known.mp4'));
  expect(host.querySelector('img')?.getAttribute('src')).toBe('/known.mp4.png');
  expect(vi.mocked(videoCover).mock.calls).toEqual([['/lost.mp4'], ['/known.mp4'], ['/lost.mp4']]);
  await unmount();
});
