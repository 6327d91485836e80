import { expect, it, onTestFinished, vi } from 'vitest';
import { setTables } from './store';
import { emptyTables } from './tables';
import { countWrongTry, triesOf } from './wrongTries';

it('forgets wrong tries at midnight, since whoever is locked out is told to come back tomorrow', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  setTables(emptyTables());
  const triesAt = (time: string) => {
    vi.setSystemTime(new Date(`2026-05-${time}`));
    return triesOf('ticket 1', '7').wrongTries;
  };
  triesAt('01T22:30');
  countWrongTry('ticket 1', '7');
  expect([triesAt('01T23:59'), triesAt('02T00:01')]).toEqual([1, 0]);
});
