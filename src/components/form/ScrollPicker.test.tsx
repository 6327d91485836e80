import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { ScrollPicker } from './ScrollPicker';

it('chooses what comes to the centre while it still turns', async () => {
  const onValueChange = vi.fn();
  const { host, unmount } = await render(
    <ScrollPicker dataSource={['1月', '2月', '3月']} itemHeight={30} onValueChange={onValueChange} />,
  );
  const list = [...host.querySelectorAll('*')].find(
    (element) => getComputedStyle(element).overflowY === 'auto',
  );
  if (!list) throw new Error('nothing scrolls');
  list.scrollTop = 50;
  await act(async () => list.dispatchEvent(new Event('scroll')));
  expect(onValueChange).toHaveBeenLastCalledWith('3月', 2);
  await unmount();
});
