/*
 * Puts a link inside the wrapper, once free and once forbidden, and counts the presses that an
 * Enter key on it brings about.
 */
import { act } from 'react';
import { expect, it } from 'vitest';
import { Tap } from '@/platform/tap';
import { render } from '@/testing/render';
import { ForbiddenView } from './ForbiddenView';

it.each([
  ['can be pressed', false, 1],
  ["can't be pressed while it is forbidden", true, 0],
])('a link %s with a key', async (_name, isForbidden, expected) => {
  let presses = 0;
  const { host, unmount } = await render(
    <ForbiddenView Forbidden={isForbidden}>
      <Tap
        role="link"
        onPress={() => {
          presses += 1;
        }}
      />
    </ForbiddenView>,
  );
  const link = host.querySelector('[role=link]');
  // Bubbles as a real key press does, so that handlers on the elements around the link can hear it
  // too.
  await act(async () => link?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })));
  expect(presses).toBe(expected);
  await unmount();
});
