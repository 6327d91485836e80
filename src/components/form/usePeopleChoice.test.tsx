/*
 * Sends a choice of one person and checks what a failed attempt leaves behind: the result, the
 * people still chosen, and how often the list was reloaded.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { ErrorCode } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { usePeopleChoice } from './usePeopleChoice';

const reply = (errorCode: number) => ({ errorCode, msg: '' });

it.each([
  ['is begun anew once somebody in it has left', reply(ErrorCode.CHOICE_OUTDATED), 0, 1],
  ['stays for another try when no answer came', undefined, 1, 0],
])('a choice of people %s', async (_name, answer, left, loads) => {
  const onUpdate = vi.fn();
  const page = await mount(() => usePeopleChoice<{ userId: number }>({ onUpdate } as never));
  // Has an `act` of its own, so that the hook has rendered with this person before `send` reads
  // `chosen`.
  await act(async () => page.current.setChosen([{ userId: 1 }]));
  // Starts as true, so that the expected false can only come from `send`.
  let isSent = true;
  await act(async () => {
    isSent = await page.current.send(async () => answer);
  });
  expect([isSent, page.current.chosen.length]).toEqual([false, left]);
  expect(onUpdate).toHaveBeenCalledTimes(loads);
  await page.unmount();
});
