/*
 * Draws a page with no, one or two dialogs among its buttons and follows the keyboard's focus by
 * aria-label. Each test starts on page1 without a dialog, then redraws the page with other names,
 * so that dialogs come and go around buttons that stay.
 */
import { act } from 'react';
import { Pressable, View } from 'react-native';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { render } from '@/testing/render';
import { ModalView } from './ModalView';

const Buttons = ({ of }: { of: string }) =>
  ['1', '2'].map((each) => <Pressable key={each} role="button" aria-label={of + each} />);

/**
 * The order counts: the page's own buttons stand before the dialogs and so lie under them, while
 * the last one stands after them and lies above.
 */
const pageWith = (...dialogs: string[]) => (
  <View>
    <Buttons of="page" />
    {dialogs.map((name) => (
      <ModalView key={name} aria-label={name}>
        <Buttons of={name} />
      </ModalView>
    ))}
    <Pressable role="button" aria-label="menu above" />
  </View>
);

let page: Awaited<ReturnType<typeof render>>;
const focused = () => document.activeElement?.getAttribute('aria-label');
const focus = (name: string) =>
  act(async () => document.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.focus());
/**
 * A dispatched Tab moves no focus by itself, so a move after it is the work of a key handler. It
 * has to bubble to reach handlers further up.
 */
const tab = (shiftKey = false) =>
  act(async () => {
    const event = new KeyboardEvent('keydown', { key: 'Tab', shiftKey, bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(event);
  });

beforeEach(async () => {
  page = await render(pageWith());
  await focus('page1');
});
afterEach(() => page.unmount());

it('has the focus while it is open, and gives it back', async () => {
  await page.draw(pageWith('dialog'));
  expect(focused()).toBe('dialog');
  await tab();
  expect(focused()).toBe('dialog1');
  // Back from the first button wraps to the last, and the next Tab wraps forward again.
  await tab(true);
  expect(focused()).toBe('dialog2');
  await tab();
  expect(focused()).toBe('dialog1');
  await page.draw(pageWith());
  expect(focused()).toBe('page1');
});

it('takes the focus back from the page under it, and leaves it to what lies above', async () => {
  await page.draw(pageWith('dialog'));
  await focus('page2');
  expect(focused()).toBe('dialog');
  await focus('menu above');
  await tab();
  expect(focused()).toBe('menu above');
});

it('gives way to a second dialog until that is closed', async () => {
  await page.draw(pageWith('first'));
  await focus('first2');
  await page.draw(pageWith('first', 'second'));
  await focus('first1');
  expect(focused()).toBe('second');
  // The focus returns to where it was when the second dialog opened, not to first1, which was
  // refused meanwhile.
  await page.draw(pageWith('first'));
  expect(focused()).toBe('first2');
});
