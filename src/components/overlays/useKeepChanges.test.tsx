import { CommonActions } from '@react-navigation/native';
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openPage } from '@/testing/openPage';
import { press } from '@/testing/render';
import { useKeepChanges } from './useKeepChanges';

const hasChanges = vi.fn<() => boolean>();
const save = vi.fn();
let leave = () => {};
let options: Partial<Parameters<typeof useKeepChanges>[0]> = {};
let page: Awaited<ReturnType<typeof openPage>>;

function Form() {
  ({ leave } = useKeepChanges({ hasChanges, save, ...options }));
  return null;
}
const question = () => document.querySelector('[role=dialog]')?.textContent ?? '';

beforeEach(async () => {
  vi.clearAllMocks();
  options = {};
  page = await openPage(Form);
});
afterEach(() => page.unmount());

const ways: [string, () => void][] = [
  ["the page's own way", () => leave()],
  ["the system's way", () => page.container.goBack()],
  [
    'an opened notification',
    () => page.container.dispatch(CommonActions.navigate('Before', undefined, { pop: true })),
  ],
];

it.each(ways)('asks before a changed page is left by %s', async (_name, goBack) => {
  hasChanges.mockReturnValue(true);
  await act(async () => goBack());
  expect([page.isOpen(), question()]).toEqual([true, expect.stringContaining('是否保存修改的内容？')]);
  await press('不保存');
  expect([page.isOpen(), save.mock.calls.length]).toEqual([false, 0]);
});

it.each(ways)('lets an untouched page go by %s', async (_name, goBack) => {
  hasChanges.mockReturnValue(false);
  await act(async () => goBack());
  expect(page.isOpen()).toBe(false);
});

it.each([true, false])('lets the browser ask before a reload: %s', (isChanged) => {
  hasChanges.mockReturnValue(isChanged);
  const reload = new Event('beforeunload', { cancelable: true });
  window.dispatchEvent(reload);
  expect(reload.defaultPrevented).toBe(isChanged);
});

it('asks once while it is still being found out whether that makes sense', async () => {
  let found = (_isWorthAsking: boolean) => {};
  const isWorthAsking = vi.fn(
    () =>
      new Promise<boolean>((resolve) => {
        found = resolve;
      }),
  );
  options = { isWorthAsking };
  hasChanges.mockReturnValue(true);
  await act(async () => page.container.setParams({}));
  await act(async () => leave());
  await act(async () => leave());
  await act(async () => found(true));
  expect(isWorthAsking).toHaveBeenCalledOnce();
  await press('保存');
  expect([page.isOpen(), question(), save.mock.calls.length]).toEqual([true, '', 1]);
});

it('asks only whether to leave, where nothing can be kept yet', async () => {
  hasChanges.mockReturnValue(true);
  options = { canSave: false, confirmText: '离开', cancelText: '留下' };
  await act(async () => page.container.setParams({}));
  await act(async () => leave());
  await press('留下');
  expect([page.isOpen(), question()]).toEqual([true, '']);
  await act(async () => leave());
  await press('离开');
  expect([page.isOpen(), save.mock.calls.length]).toEqual([false, 0]);
});
