import { act } from 'react';
import { Pressable, View } from 'react-native';
import { expect, it, vi } from 'vitest';
import { withoutPresses } from '@/platform/keys';
import { render } from '@/testing/render';
import { openLinksByKey } from './index.web';

openLinksByKey();

it.each([
  ['opens a card', {}, 1],
  ['opens nothing where keys press nothing', withoutPresses, 0],
])('the Enter key %s', async (_name, around, times) => {
  const open = vi.fn();
  const { host, unmount } = await render(
    <View {...around}>
      <Pressable role="link" onPress={open} />
    </View>,
  );
  const card = host.querySelector('[role="link"]');
  for (const type of ['keydown', 'keyup'])
    await act(async () => {
      card?.dispatchEvent(new KeyboardEvent(type, { key: 'Enter', bubbles: true, cancelable: true }));
      await new Promise((resolve) => setTimeout(resolve));
    });
  expect(open).toHaveBeenCalledTimes(times);
  await unmount();
});
