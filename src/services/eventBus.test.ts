/*
 * Checks the order in which the bus delivers, how it holds events back and how it survives a
 * failing listener. The bus is one object shared by these tests, so each test ends its own
 * subscriptions.
 */
import { expect, it, vi } from 'vitest';
import { eventBus } from './eventBus';

declare module './eventBus' {
  interface AppEvents {
    happened: string;
  }
}

it('keeps what happens while the app starts for the listeners that come later, in its order', () => {
  const heard: string[] = [];
  eventBus.hold();
  eventBus.emit('happened', 'first');
  eventBus.emit('happened', 'second');
  const stop = eventBus.on('happened', (what) => heard.push(what));
  // Subscribing delivers nothing by itself; what was held comes with `release`.
  expect(heard).toEqual([]);
  eventBus.release();
  eventBus.emit('happened', 'third');
  expect(heard).toEqual(['first', 'second', 'third']);
  stop();
});

it('reaches the others, and delivers what still waits, when a listener fails', () => {
  // The bus throws a listener's error again from a timer. Fake timers keep it back until
  // `runAllTimers`, where the test can catch it.
  vi.useFakeTimers();
  const heard: string[] = [];
  const stops = [
    eventBus.on('happened', (what) => {
      if (what === 'first') throw new Error('broken listener');
    }),
    eventBus.on('happened', (what) => heard.push(what)),
  ];
  eventBus.hold();
  eventBus.emit('happened', 'first');
  eventBus.emit('happened', 'second');
  eventBus.release();
  expect(heard).toEqual(['first', 'second']);
  expect(() => vi.runAllTimers()).toThrow('broken listener');
  vi.useRealTimers();
  for (const stop of stops) stop();
});

it('lets those who store an event hear it first, whoever subscribed before', () => {
  let stored = '';
  const found: string[] = [];
  const stops = [
    eventBus.on('happened', () => found.push(stored)),
    eventBus.onFirst('happened', (what) => {
      stored = what;
    }),
  ];
  eventBus.emit('happened', 'news');
  expect(found).toEqual(['news']);
  for (const stop of stops) stop();
});
