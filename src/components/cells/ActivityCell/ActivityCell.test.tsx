import { act } from 'react';
import { expect, it, vi } from 'vitest';
import type { ActivityListItem } from '@/shared/api/types/records';
import { render } from '@/testing/render';
import { ActivityCell } from './';

vi.mock('@/icons/Icon', () => ({ Icon: ({ name }: { name: string }) => <i data-icon={name} /> }));

const activity = (changes: object = {}) =>
  ({ activityName: '江边夜跑，跑到江边', activityTimeStr: '周六', ...changes }) as ActivityListItem;

type Props = Partial<React.ComponentProps<typeof ActivityCell>>;
const show = (props: Props) =>
  render(
    <ActivityCell
      toActivity={vi.fn()}
      share={vi.fn()}
      collect={vi.fn()}
      activityInfo={activity()}
      {...props}
    />,
  );

const text = () => document.body.textContent ?? '';
const marks = () =>
  [...document.querySelectorAll('[role="img"]')].map((mark) => mark.getAttribute('aria-label')).join();

it.each<[string, Props, string]>([
  ['sessions given as 1', { activityInfo: activity({ isMultiple: 1 }) }, '多场次'],
  [
    'the tags in their order',
    {
      activityInfo: activity({ isMultiple: true, toppingStatus: true, distanceStr: '1km' }),
      isShowDistanceStr: true,
    },
    '多场次置顶距我1km',
  ],
  [
    'what a search matched',
    { activityInfo: activity({ orderNumber: 2 }), searchText: '江边 运动' },
    '活动类别包含: 运动',
  ],
  [
    'the match of an empty search',
    { activityInfo: activity({ orderNumber: 3 }), searchText: '' },
    '活动详情包含: ',
  ],
])('shows %s', async (_name, props, expected) => {
  const { unmount } = await show(props);
  expect(text()).toContain(expected);
  await unmount();
});

it('draws nothing for flags that are 0, matches by name, and unknown types', async () => {
  const zeros = { isMultiple: 0, toppingStatus: 0, commentStatus: 0, uniteActivity: 0, orderNumber: 1 };
  const cell = await show({ activityInfo: activity(zeros), isHideActionBtn: true });
  expect([text(), marks()]).toEqual(['江边夜跑，跑到江边周六', '']);
  await cell.unmount();
  for (const type of [0, 7]) {
    const none = await show({ type });
    expect(text()).toBe('');
    await none.unmount();
  }
});

it.each<[string, Props, string]>([
  ['an ended activity in a list', { activityInfo: activity({ activityStatus: 2 }) }, ''],
  [
    'the same where asked',
    { activityInfo: activity({ activityStatus: 2 }), isShowActivityEndIcon: true },
    '已结束',
  ],
  ['an ended activity in an order', { type: 6, activityInfo: activity({ activityStatus: 2 }) }, '已结束'],
  ['a reviewed activity in a list', { activityInfo: activity({ commentStatus: true }) }, '已评价'],
  ['a reviewed activity in an order', { type: 6, activityInfo: activity({ commentStatus: true }) }, ''],
  ['an order without its activity yet', { type: 6, activityInfo: undefined }, ''],
])('marks %s', async (_name, props, expected) => {
  const { unmount } = await show(props);
  expect(marks()).toBe(expected);
  await unmount();
});

it('colours every occurrence of the search text and nothing else', async () => {
  const { unmount, host } = await show({ searchText: '江边' });
  const coloured = [...host.querySelectorAll('span span')].map((piece) => piece.textContent);
  expect(coloured).toEqual(['江边', '江边']);
  await unmount();
});

it('tells its buttons from itself, and hands each the row', async () => {
  const [toActivity, share, collect] = [vi.fn(), vi.fn(), vi.fn()];
  const row = activity({ collectStatus: true });
  const { unmount, host } = await show({ activityInfo: row, toActivity, share, collect });
  const press = (selector: string) => act(async () => host.querySelector<HTMLElement>(selector)?.click());
  await press('[aria-label="分享"]');
  await press('[aria-label="取消收藏"]');
  expect([share.mock.calls, collect.mock.calls, toActivity.mock.calls]).toEqual([[[row]], [[row]], []]);
  await press('[role="link"]');
  expect(toActivity).toHaveBeenCalledWith(row);
  await unmount();
});
