import { expect, it, vi } from 'vitest';
import { setTables } from './store';
import { emptyTables } from './tables';
import { runDue, schedule, whenDue } from './timers';

it('lets a deadline that fails, now or later, keep no other from its time', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  setTables(emptyTables());
  const done: string[] = [];
  whenDue('unpaid', () => {
    throw new Error('broken');
  });
  whenDue('realName', async () => {
    throw new Error('broken');
  });
  whenDue('post', () => done.push('post'));
  for (const kind of ['unpaid', 'realName', 'post'] as const) schedule(kind, 1, 0);
  runDue();
  expect(done).toEqual(['post']);
  expect(log).toHaveBeenCalledTimes(2);
});
