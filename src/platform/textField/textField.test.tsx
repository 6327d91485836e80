/*
 * Checks the browser's text field in a rendered page: composing, the caret after outside changes,
 * and delayed focus. Each test draws the field, drives it by DOM events or a redraw, and unmounts
 * it at the end.
 */
import { act, createRef } from 'react';
import type { TextInput } from 'react-native';
import { expect, it, vi } from 'vitest';
import { render } from '@/testing/render';
import { TextField } from '.';

it("leaves a word alone while an input method composes it, and reports the one that's entered", async () => {
  const onChangeText = vi.fn();
  const input = createRef<TextInput>();
  const { host, unmount } = await render(<TextField ref={input} value="芬" onChangeText={onChangeText} />);
  const field = host.querySelector('input')!;
  // React shadows `value` on the element to track it; the prototype's setter goes around that, so
  // the input event counts as a change.
  const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!;
  const compose = (text: string) =>
    act(async () => {
      setValue.call(field, text);
      field.dispatchEvent(new InputEvent('input', { bubbles: true, isComposing: true }));
    });

  await compose('芬l');
  await compose('芬luo');
  expect(field.value).toBe('芬luo');
  expect(onChangeText).not.toHaveBeenCalled();

  await compose('芬洛');
  await act(async () => field.dispatchEvent(new Event('compositionend', { bubbles: true })));
  // One report for three edits: only the end of composing hands the text on.
  expect(onChangeText.mock.calls).toEqual([['芬洛']]);
  // The owner kept its text.
  expect(field.value).toBe('芬');

  await compose('芬hao');
  // Drops the draft, so the owner's unchanged value shows again.
  await act(async () => input.current?.clear());
  expect(field.value).toBe('芬');
  await unmount();
});

it('tells where the caret is after the page has written into the text', async () => {
  const onSelectionChange = vi.fn();
  const field = (value: string) => <TextField value={value} onSelectionChange={onSelectionChange} />;
  const { draw, unmount } = await render(field('芬'));
  await draw(field('芬😊'));
  await draw(field(''));
  const ends = onSelectionChange.mock.calls.map(([{ nativeEvent }]) => nativeEvent.selection.end);
  // With nothing behind the caret it lands at the text's end: 1 + 2 UTF-16 units make 3, and the
  // empty text gives 0.
  expect(ends).toEqual([3, 0]);
  await unmount();
});

it('takes the focus as soon as the box that holds it can be seen', async () => {
  const field = (visibility: string) => (
    <div style={{ visibility: visibility as 'hidden' }}>
      <TextField autoFocus />
    </div>
  );
  const { host, draw, unmount } = await render(field('hidden'));
  const input = host.querySelector('input')!;
  // Focus gained while drawing would let the check below pass by itself.
  input.blur();
  await draw(field('visible'));
  // The field tries again once a frame, so the focus may come later than the redraw.
  await vi.waitFor(() => expect(document.activeElement).toBe(input));
  await unmount();
});
