/*
 * Drives the media grid through its labelled buttons while the picker's open function is mocked.
 * Each test queues the picker's next answer, presses a button and then checks the buttons on the
 * page, the options passed to open or the list given to onChoose.
 */
import { act, type ReactElement } from 'react';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { open, type PickedMedia } from '@/components/media/MediaPicker';
import { render } from '@/testing/render';
import { MediaPickTool } from './';

vi.mock('@/components/media/MediaPicker', () => ({ open: vi.fn() }));

const WIDTH = 375;
beforeAll(() => {
  // The grid draws no cells at width 0, so the elements are given a fixed width and the observer
  // below reports as soon as it starts observing.
  Object.defineProperty(HTMLElement.prototype, 'offsetWidth', { value: WIDTH });
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private readonly report: (entries: { target: Element }[]) => void) {}
      observe(target: Element) {
        this.report([{ target }]);
      }
      unobserve() {}
    },
  );
});

const picked = (type: 'image' | 'video', count: number): PickedMedia[] =>
  Array.from({ length: count }, (_, i) => ({
    uri: `blob:${type}${i}`,
    width: 1,
    height: 1,
    filename: '',
    type,
  }));
/**
 * Answers a single call of open, so it has to be queued before the press that uses it.
 */
const answer = (type: 'image' | 'video', count: number) =>
  vi.mocked(open).mockResolvedValueOnce({ data: picked(type, count), mediaType: type });

const buttons = (name: string) => [...document.querySelectorAll<HTMLElement>(`[aria-label="${name}"]`)];
const press = (name: string) => act(async () => buttons(name)[0]?.click());
/** The grid draws its cells once it has been measured. */
const show = async (grid: ReactElement) => {
  const page = await render(grid);
  await vi.waitFor(() => expect(buttons('添加')).toHaveLength(1));
  return page;
};
const onChoose = vi.fn();
// Forgets the calls of the test before, which the checks on calls and on onChoose would otherwise
// count.
beforeEach(() => vi.clearAllMocks());

it('gathers nine pictures at most, those that were there included', async () => {
  const { unmount } = await show(
    <MediaPickTool imageList={['a', 'b', 'c']} options={{ maxNum: 9 }} onChoose={onChoose} />,
  );
  answer('image', 4);
  await press('添加');
  answer('image', 2);
  await press('添加');
  // Three pictures are there at first, leaving 9 - 3 = 6 places; after four more, 2 are left. The
  // first pick also narrows the kind from mixed to image.
  expect(vi.mocked(open).mock.calls).toMatchObject([
    [{ maxNum: 6, mediaType: 'mixed' }],
    [{ maxNum: 2, mediaType: 'image' }],
  ]);
  // 3 + 4 + 2 fills all nine places, so the add button is gone.
  expect([buttons('移除').length, buttons('添加').length]).toEqual([9, 0]);
  await press('移除');
  expect(onChoose.mock.lastCall?.[0].map(({ uri }: PickedMedia) => uri).slice(0, 3)).toEqual([
    'b',
    'c',
    'blob:image0',
  ]);
  expect(buttons('添加')).toHaveLength(1);
  await unmount();
});

it('holds one video by itself, and anything again once that is removed', async () => {
  const { unmount } = await show(<MediaPickTool onChoose={onChoose} />);
  // Stands for a picker closed without a choice, which must leave the list alone.
  vi.mocked(open).mockRejectedValueOnce(undefined);
  await press('添加');
  expect(onChoose).not.toHaveBeenCalled();
  answer('video', 1);
  await press('添加');
  expect(buttons('添加')).toHaveLength(0);
  await press('移除');
  answer('image', 1);
  await press('添加');
  // Removing the video emptied the list, which puts the kind back to mixed.
  expect(vi.mocked(open).mock.lastCall).toMatchObject([{ mediaType: 'mixed' }]);
  await unmount();
});
