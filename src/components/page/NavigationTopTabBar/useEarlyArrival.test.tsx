import { act, useState } from 'react';
import { Animated } from 'react-native';
import { expect, it } from 'vitest';
import { mount } from '@/testing/render';
import { useEarlyArrival } from './useEarlyArrival';

it('names the tab to which somebody swipes, and none that a pressed one lets pass', async () => {
  const position = new Animated.Value(0);
  const tabs = await mount(() => {
    const [index, press] = useState(0);
    useEarlyArrival({ state: { index } as never, position }, press);
    return { index, press };
  });
  const move = async (...places: number[]) => {
    for (const place of places) await act(async () => position.setValue(place));
  };
  const press = (index: number) => act(async () => tabs.current.press(index));

  await move(0.4, 1, 1);
  expect(tabs.current.index).toBe(1);

  await press(3);
  await move(1.5, 2, 2.4);
  // Back again, before it has come there.
  await press(1);
  await move(2, 1.5);
  expect(tabs.current.index).toBe(1);

  await move(1, 0.5, 0);
  expect(tabs.current.index).toBe(0);
});
