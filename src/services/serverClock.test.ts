/*
 * Sets a fake phone clock right, ahead or behind, lets the server answer at `NOON`, and compares
 * `serverNow` with the expected time.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { compareClocks, serverNow } from './serverClock';

const MINUTE = 60_000;
const NOON = Date.UTC(2026, 0, 1, 4);

afterEach(() => void vi.useRealTimers());

it.each([
  ['goes with the phone whose clock is right', 0, 1000, NOON],
  ['goes with a phone that slept until the answer was read', 0, 60 * MINUTE, NOON + 60 * MINUTE - 1000],
  ['stays right on a phone that is ahead', 20 * MINUTE, 1000, NOON],
  ['stays right on a phone that is behind', -20 * MINUTE, 1000, NOON],
])('the server clock %s', (_name, phoneAheadMs, waitMs, expected) => {
  // Sending happens one second before the answer. At 20 minutes ahead, `beforeMs` is -1,199,000,
  // so `serverNow` gives `NOON` plus 1000 ms: just within the tolerance.
  vi.useFakeTimers({ now: NOON + phoneAheadMs - 1000 });
  const sentAt = Date.now();
  vi.advanceTimersByTime(waitMs);
  compareClocks(new Date(NOON).toUTCString(), sentAt);
  expect(Math.abs(serverNow() - expected)).toBeLessThanOrEqual(1000);
  // An answer from which the browser hides it changes nothing.
  compareClocks(null, sentAt);
  expect(Math.abs(serverNow() - expected)).toBeLessThanOrEqual(1000);
});
