/*
 * Runs the dialog, loading and action sheet hooks from two callers, a and b, under one portal
 * host, and reads the outcome from the document. With two callers the tests can tell what is
 * shared, the single overlay on screen, from what belongs to one caller, the overlay that its hide
 * function removes.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { useLoading } from '@/components/overlays/useLoading';
import { Portal } from '@/fe-design/Portal';
import { render } from '@/testing/render';

type Services = ReturnType<typeof useDialog> &
  ReturnType<typeof useLoading> &
  ReturnType<typeof useActionSheet>;

let a: Services;
let b: Services;
let page: Awaited<ReturnType<typeof render>>;

/**
 * Hands out its services on every render, so a and b hold those of the latest one.
 */
function Caller({ take }: { take: (services: Services) => void }) {
  take({ ...useDialog(), ...useLoading(), ...useActionSheet() });
  return null;
}

const count = (role: string) => document.querySelectorAll(`[role="${role}"]`).length;
const text = () => document.body.textContent ?? '';
const buttonOf = (name: string) =>
  document.querySelector<HTMLElement>(`[role="button"][aria-label="${name}"]`);
/**
 * A name that matches no button presses nothing, which shows only in the expectation that follows.
 */
const press = (name: string) => act(async () => buttonOf(name)?.click());
const run = (action: () => void) => act(async () => action());

beforeEach(async () => {
  page = await render(
    <Portal.Host>
      <Caller
        take={(services) => {
          a = services;
        }}
      />
      <Caller
        take={(services) => {
          b = services;
        }}
      />
    </Portal.Host>,
  );
});
afterEach(async () => {
  // Hiding comes before unmounting, while the host is still there. Many tests have nothing left to
  // hide by now, so each hide function must cope with that.
  await run(() => {
    for (const { dialogHide, loadingHide, actionSheetHide } of [a, b]) {
      dialogHide();
      loadingHide();
      actionSheetHide();
    }
  });
  await page.unmount();
});

it('shows one dialog at a time, the newest', async () => {
  await run(() => a.dialogShow({ title: '第一个' }));
  await run(() => b.dialogShow({ title: '第二个' }));
  expect([text().includes('第一个'), text().includes('第二个')]).toEqual([false, true]);
});

it('closes a dialog by its cancel button, and leaves that to the caller for the confirm button', async () => {
  const [comfirm, onCancel] = [vi.fn(), vi.fn()];
  await run(() => a.dialogShow({ title: '删除？', comfirm, onCancel }));
  await press('确定');
  // Confirming calls back but leaves the dialog in place, hence a count of 1; the cancel button
  // takes it to 0 without any dialogHide from the test.
  expect([comfirm.mock.calls.length, count('dialog')]).toEqual([1, 1]);
  await press('取消');
  expect([onCancel.mock.calls.length, count('dialog')]).toEqual([1, 0]);
});

it.each([
  [true, 0],
  [false, 1],
])('with overlayClose %s leaves %i dialogs after a press outside', async (overlayClose, left) => {
  const onCancel = vi.fn();
  await run(() => a.dialogShow({ title: '提示', overlayClose, onCancel }));
  // A press on the dialog itself must not count as one outside it, whatever overlayClose says.
  await run(() => document.querySelector<HTMLElement>('[role="dialog"]')?.click());
  expect(count('dialog')).toBe(1);
  // The element that takes outside presses is two levels above the dialog, so this depends on how
  // the markup is nested. Closing this way doesn't call onCancel.
  await run(() => document.querySelector('[role="dialog"]')?.parentElement?.parentElement?.click());
  expect([count('dialog'), onCancel.mock.calls.length]).toEqual([left, 0]);
});

it('still knows the shown dialog after somebody has hidden one that was no longer shown', async () => {
  await run(() => a.dialogShow({ title: '旧' }));
  await run(() => b.dialogShow({ title: '新' }));
  // The dialog of a has already given way to that of b, so this hide must change nothing.
  await run(() => a.dialogHide());
  expect(count('dialog')).toBe(1);
  // If the stale hide had also wiped the record of what is shown, the dialog of b would stay
  // beside this one and the count would be 2.
  await run(() => a.dialogShow({ title: '更新' }));
  expect(count('dialog')).toBe(1);
  await press('取消');
  expect(count('dialog')).toBe(0);
});

it('hides only the loading overlay that the caller has shown', async () => {
  await run(() => a.loadingShow());
  await run(() => a.loadingShow());
  // One hide after two shows leaves none, so the second show must have replaced the first, not
  // stacked on it.
  await run(() => a.loadingHide());
  expect(count('progressbar')).toBe(0);
  await run(() => a.loadingShow());
  await run(() => b.loadingShow());
  // The overlay now on screen belongs to b, so a has nothing to remove and the count stays 1.
  await run(() => a.loadingHide());
  expect(count('progressbar')).toBe(1);
  await run(() => b.loadingHide());
  expect(count('progressbar')).toBe(0);
});

it('adds a cancel row to every sheet, which leaves closing to the caller', async () => {
  const onPress = vi.fn();
  // The item and the cancel row share one mock: two presses make two calls, and the sheet is still
  // open after both.
  await run(() => a.actionSheetShow({ actionItems: [{ id: 1, label: '拍照', onPress }], onCancel: onPress }));
  await press('拍照');
  await press('取消');
  expect([onPress.mock.calls.length, count('dialog')]).toEqual([2, 1]);
  // Here the caller passes its own hide function as onCancel, so the cancel row does close the
  // sheet. It is there even with no items.
  await run(() => a.actionSheetShow({ actionItems: [], onCancel: a.actionSheetHide }));
  expect(buttonOf('拍照')).toBeNull();
  await press('取消');
  expect(count('dialog')).toBe(0);
});
