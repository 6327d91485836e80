import { expect, it } from 'vitest';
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
  expect(heard).toEqual([]);
  eventBus.release();
  eventBus.emit('happened', 'third');
  expect(heard).toEqual(['first', 'second', 'third']);
  stop();
});
