/*
 * Runs `Textarea` under an owner that stores each accepted text and passes it back, with a budget
 * of 10 bytes.
 */
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { enter, render } from '@/testing/render';
import { Textarea } from './Textarea';

const onCountChange = vi.fn();
function Page() {
  const [text, setText] = useState('');
  return <Textarea value={text} onChangeText={setText} maxLength={10} onCountChange={onCountChange} />;
}

it('holds a text to its budget, in the field and for its owner', async () => {
  const { host, unmount } = await render(<Page />);
  const field = host.querySelector('textarea');
  await enter(field, 'abcdefghij一');
  expect(field?.value).toBe('abcdefghij');
  expect(host.textContent).toContain('10/10');
  await enter(field, 'abcdefghi一');
  expect(field?.value).toBe('abcdefghi');
  // The 0 comes from the first render. In the second edit nine letters and a three-byte character
  // make 12, so the cut falls back to 9.
  expect(onCountChange.mock.calls).toEqual([[0], [10], [9]]);
  await unmount();
});
