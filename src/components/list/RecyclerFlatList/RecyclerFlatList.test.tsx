import { act, createRef } from 'react';
import { Text } from 'react-native';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { RecyclerFlatList, type RecyclerFlatListProps, type RecyclerFlatListRef, ViewTypes } from './';

vi.mock('@/platform/device', async (original) => ({
  ...(await original<object>()),
  screenWidth: 375,
  screenHeight: 667,
}));

const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id }));
const text = (value: string) => () => <Text>{value}</Text>;
const states = {
  emptyRender: text('空'),
  loadingMoreRender: text('加载更多'),
  allLoadeRender: text('到底了'),
  placeholderRender: text('首次加载'),
};
type Props = Partial<RecyclerFlatListProps<object>>;

const draw = async (props: Props) => {
  const { unmount } = await render(
    <RecyclerFlatList data={[]} itemHeight={400} renderItem={text('行')} {...states} {...props} />,
  );
  const shown = document.body.textContent;
  await unmount();
  return shown;
};

const header = { type: ViewTypes.HEADER };

it.each<[string, Props, string]>([
  [
    'the first load, before all else',
    { data: rows(1), isFirst: true, loadingMore: true, noData: true },
    '行首次加载',
  ],
  ['emptiness, before a load', { loadingMore: true, noData: true }, '空'],
  ['emptiness under a header', { data: [header], renderHeader: text('头') }, '头空'],
  ['no emptiness when headers count', { data: [header], showEmptyWithHeader: true, noData: true }, '到底了'],
  ['a further load, before the end', { data: rows(1), loadingMore: true, noData: true }, '行加载更多'],
  ['the end', { data: rows(1), noData: true }, '行到底了'],
  ['nothing while there is more', { data: rows(1) }, '行'],
  ['only its own footer', { data: [], isFirst: true, renderFooter: text('自己的') }, '自己的'],
])('shows %s', async (_name, props, shown) => {
  expect(await draw({ headerHeight: 50, ...props })).toBe(shown);
});

it.each<[string, Props, number]>([
  ['rows that don’t fill the screen', { data: rows(1) }, 1],
  ['a long list', { data: rows(50) }, 0],
  ['the first load', { data: rows(1), isFirst: true }, 0],
  ['an empty list', {}, 0],
])('for %s asks for the next page as often as needed', async (_name, props, times) => {
  const onEndReached = vi.fn();
  await draw({ ...props, onEndReached });
  expect(onEndReached).toHaveBeenCalledTimes(times);
});

it('asks again for what did not come when it is touched at its end', async () => {
  const onEndReached = vi.fn();
  const { host, unmount } = await render(
    <RecyclerFlatList data={rows(1)} itemHeight={400} renderItem={text('行')} onEndReached={onEndReached} />,
  );
  expect(onEndReached).toHaveBeenCalledTimes(1);
  host.querySelector('div div div')?.dispatchEvent(new Event('touchstart', { bubbles: true }));
  expect(onEndReached).toHaveBeenCalledTimes(2);
  await unmount();
});

it('asks for the next page also when it begins anew with as many rows as before', async () => {
  const onEndReached = vi.fn();
  const list = (props: Props) => (
    <RecyclerFlatList
      data={rows(1)}
      itemHeight={400}
      renderItem={text('行')}
      {...{ onEndReached, ...props }}
    />
  );
  const { draw: redraw, unmount } = await render(list({}));
  await redraw(list({ data: [], isFirst: true }));
  await redraw(list({}));
  expect(onEndReached).toHaveBeenCalledTimes(2);
  await unmount();
});

it.each([
  ['an empty list', 0],
  ['a short list', 2],
  ['a long list', 50],
])('comes to rest with %s', async (_name, count) => {
  const frames: FrameRequestCallback[] = [];
  const request = vi.spyOn(globalThis, 'requestAnimationFrame').mockImplementation((run) => frames.push(run));
  const { unmount } = await render(
    <RecyclerFlatList data={rows(count)} itemHeight={100} renderItem={text('行')} />,
  );
  for (let i = 0; i < 100 && frames.length > 0; i++)
    await act(async () => {
      for (const run of frames.splice(0)) run(0);
    });
  expect(frames).toEqual([]);
  await unmount();
  request.mockRestore();
});

it('makes room for a header that has grown', async () => {
  const list = (headerHeight: number) => (
    <RecyclerFlatList
      data={[header, ...rows(1)]}
      headerHeight={headerHeight}
      itemHeight={100}
      renderHeader={text('头')}
      renderItem={text('行')}
    />
  );
  const { draw: redraw, unmount } = await render(list(36));
  const topOfRow = () => {
    const row = [...document.querySelectorAll('div')].find((view) => view.textContent === '行');
    return row?.style.top;
  };
  expect(topOfRow()).toBe('36px');
  await redraw(list(72));
  expect(topOfRow()).toBe('72px');
  await unmount();
});

it('goes on to its first row though the rows on the way move', async () => {
  const list = createRef<RecyclerFlatListRef>();
  const known = rows(50);
  const chat = (data: object[]) => (
    <RecyclerFlatList ref={list} inverted data={data} itemHeight={400} renderItem={text('行')} />
  );
  const { host, draw: redraw, unmount } = await render(chat(known));
  const scroller = host.firstElementChild?.firstElementChild as HTMLElement;
  const scroll = vi.fn();
  Object.assign(scroller, { scroll, scrollTop: 4000 });
  await act(async () => scroller.dispatchEvent(new Event('scroll')));
  list.current?.scrollToOffset({ offset: 0, animated: true });
  await redraw(chat([{ id: 'new' }, ...known]));
  expect(scroll.mock.calls.map(([{ top }]) => top)).toEqual([0, 4400, 0]);
  await unmount();
});

it('comes back to the rows that it showed though others above them went while its page was hidden', async () => {
  const known = rows(50);
  const list = (data: object[]) => <RecyclerFlatList data={data} itemHeight={400} renderItem={text('行')} />;
  const { host, draw: redraw, unmount } = await render(list(known));
  const scroller = host.firstElementChild?.firstElementChild as HTMLElement;
  const scroll = vi.fn();
  Object.assign(scroller, { scroll, scrollTop: 4000 });
  const tell = () => act(async () => scroller.dispatchEvent(new Event('scroll')));
  await tell();
  await redraw(list(known.slice(5)));
  // What is hidden can't be scrolled, and appears where it was. Events that come too quickly aren't passed on.
  await vi.waitFor(async () => {
    await tell();
    expect(scroll.mock.calls.map(([{ top }]) => top)).toEqual([2000, 2000]);
  });
  await unmount();
});

it('keeps what a row shows as it is when another one comes before it', async () => {
  const known = rows(1);
  const list = (data: object[]) => (
    <RecyclerFlatList
      data={data}
      itemHeight={100}
      renderItem={({ item }) => <input aria-label={String((item as { id?: unknown }).id)} />}
    />
  );
  const { draw: redraw, unmount } = await render(list(known));
  const input = document.querySelector('input');
  await redraw(list([{ id: 'new' }, ...known]));
  expect(document.querySelector('[aria-label="0"]')).toBe(input);
  await unmount();
});
