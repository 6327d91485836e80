/*
 * Turns the month wheel of a mounted hook from January through February to March and compares the
 * day it ends on, with and without a rest on the way.
 */
import { act } from 'react';
import { expect, it } from 'vitest';
import { mount } from '@/testing/render';
import { useLinkedWheels } from './useLinkedWheels';

const months = [
  { name: '1月', children: ['30日', '31日'] },
  { name: '2月', children: ['27日', '28日'] },
  { name: '3月', children: ['30日', '31日'] },
];

it.each([
  ['keeps the 31st while February only passes', false, '31日'],
  ['takes the 31st away where February was rested at', true, '30日'],
])('%s', async (_name, rests, day) => {
  const page = await mount(() => useLinkedWheels(months, ['1月', '31日'], 'nearest'));
  await act(async () => page.current.turn(0, '2月'));
  expect(page.current.names).toEqual(['2月', '28日']);
  // A rest writes 28日 into the state. March has no label up to 28, so its wheel falls to index 0,
  // 30日; without the rest 31日 is still known and found.
  if (rests) await act(async () => page.current.rest());
  await act(async () => page.current.turn(0, '3月'));
  expect(page.current.names).toEqual(['3月', day]);
  await page.unmount();
});
