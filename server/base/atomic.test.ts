/*
 * Checks all-or-nothing calls by nesting one in another and comparing the rows left in a table
 * with the names sent. A helper makes its writes around an inner call, and either level can be
 * made to throw. The other test hands over an async task, which must be refused and its row taken
 * back.
 */
import { expect, it } from 'vitest';
import { atomically, evenIfRefused, onSuccess } from './atomic';
import { Table } from './table';

/** Carries a call out in which one part may be refused; tells what was kept and what was sent. */
function run(isPartRefused: boolean, isCallRefused: boolean) {
  const table = new Table<{ name: string }>(['name']);
  const sent: string[] = [];
  const write = (name: string) => {
    table.insert({ name });
    onSuccess(() => sent.push(name));
  };
  const part = () => {
    write('part');
    evenIfRefused(() => table.insert({ name: 'try' }));
    if (isPartRefused) throw new Error('refused');
  };
  const attempt = (task: () => void) => {
    try {
      atomically(task);
    } catch {
      // What is left is looked at below.
    }
  };
  attempt(() => {
    write('before');
    attempt(part);
    write('after');
    // Even a part that succeeded has only handed its effects to the call around it, so nothing may
    // have been sent yet.
    expect(sent).toEqual([]);
    if (isCallRefused) throw new Error('refused');
  });
  return { kept: table.all().map(({ name }) => name), sent };
}

it.each([
  ['nothing', false, false, ['before', 'part', 'try', 'after'], ['before', 'part', 'after']],
  ['a part that was refused alone', true, false, ['before', 'try', 'after'], ['before', 'after']],
  ['everything once the call is refused', false, true, ['try'], []],
])('takes back %s', (_name, isPartRefused, isCallRefused, kept, sent) => {
  expect(run(isPartRefused, isCallRefused)).toEqual({ kept, sent });
});

it('takes no task that would go on later', () => {
  const table = new Table<{ name: string }>(['name']);
  const wait = async () => {
    table.insert({ name: 'kept' });
    throw new Error('refused');
  };
  expect(() => atomically(wait)).toThrow('without waiting');
  expect(table.size).toBe(0);
});
