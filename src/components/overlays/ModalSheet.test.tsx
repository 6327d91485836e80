/*
 * Opens a sheet on a page inside a navigator and checks that it leaves the document and reports
 * its closing exactly once. Each row gives one way to leave, and the rows share the ref and the
 * mock, which is why the mock is cleared first.
 */
import { StackActions } from '@react-navigation/native';
import { act, createRef } from 'react';
import { expect, it, vi } from 'vitest';
import { Portal } from '@/fe-design/Portal';
import { openPage } from '@/testing/openPage';
import { ModalSheet, type ModalSheetHandle } from './ModalSheet';

const sheet = createRef<ModalSheetHandle>();
const onClosed = vi.fn();
const Page = () => (
  <Portal.Host>
    <ModalSheet ref={sheet} title="分享到" height={270} onClosed={onClosed} />
  </Portal.Host>
);

it.each([
  ['another page opens above', () => StackActions.push('Before')],
  ['its page closes', () => StackActions.pop()],
  ['its owner closes it', () => sheet.current?.close()],
])('tells once that it has closed when %s', async (_name, leave) => {
  onClosed.mockClear();
  const { container, unmount } = await openPage(Page);
  await act(async () => sheet.current?.open());
  expect(document.querySelector('[role=dialog]')).not.toBeNull();
  expect(onClosed).not.toHaveBeenCalled();
  await act(async () => {
    // The first two rows return a navigation action to dispatch; close() has already done its work
    // and returns nothing.
    const action = leave();
    if (action) container.dispatch(action);
  });
  expect(document.querySelector('[role=dialog]')).toBeNull();
  expect(onClosed).toHaveBeenCalledOnce();
  await unmount();
});
