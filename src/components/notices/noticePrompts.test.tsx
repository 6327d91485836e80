import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { notificationPermissions } from '@/services/location';
import type { CustomerSetting } from '@/shared/api/types';
import { mount, press } from '@/testing/render';
import { useCNoticeSetting } from './useCNoticeSetting';
import { useNoticeCards } from './useNoticeCards';

vi.mock('@/services/location', () => ({ notificationPermissions: vi.fn() }));

const HOUR = 3_600_000;
const now = new Date('2026-05-01 12:00:00.700').getTime();
const { get, set } = appStore;

beforeEach(() => vi.useFakeTimers({ now, toFake: ['Date'] }));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it.each([
  ['granted', true, 1000, 1000, false, [true, false]],
  ['a first launch', false, undefined, undefined, false, [false, true]],
  ['closed 71 hours and declined 6 days ago', false, 71, 6 * 24, false, [true, false]],
  ['closed 73 hours and declined 8 days ago', false, 73, 8 * 24, false, [false, true]],
  ['the business side', false, undefined, undefined, true, [false, false]],
])(
  'hides the banner and shows the dialog: %s',
  async (_name, isAllowed, closed, declined, hidesDialog, seen) => {
    vi.mocked(notificationPermissions).mockResolvedValue(isAllowed);
    const before = (hours?: number) => (hours === undefined ? 0 : now - hours * HOUR);
    set(globalAtoms.manualNoticeAtom, before(closed));
    set(globalAtoms.manualHomeNoticeAtom, before(declined));
    const page = await mount(() => useNoticeCards(hidesDialog));
    const isAsked = !!document.body.textContent?.includes('开启消息提醒');
    expect([get(globalAtoms.noticePermissionAtom), isAsked]).toEqual(seen);
    if (isAsked) {
      await press('暂不开启');
      expect(get(globalAtoms.manualHomeNoticeAtom)).toBe(now - 700);
    }
    await page.unmount();
  },
);

it('saves one switch at a time, says how it went, and shows a refused one as it was', async () => {
  const sent: unknown[] = [];
  let reply = { errorCode: 10000, msg: '' };
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    sent.push(JSON.parse(body));
    return new Response(JSON.stringify(reply));
  });
  const page = await mount(useCNoticeSetting);
  const shown = () => document.body.textContent ?? '';
  const save = (name: string, isQuiet?: boolean) =>
    act(async () => {
      await page.current.handleSetNotice(name as keyof CustomerSetting, false, isQuiet);
      await new Promise((resolve) => setTimeout(resolve, 50));
    });
  await save('likeNotification', true);
  expect(shown()).not.toContain('设置成功');
  await save('unknown');
  await save('askNotification');
  expect(shown()).toContain('设置成功');
  reply = { errorCode: 1, msg: '稍后再试' };
  await save('chatMessageNotification');
  expect(shown()).toContain('稍后再试');
  expect(sent).toEqual([
    { rowId: 0, likeNotification: false },
    { rowId: 0, askNotification: false },
    { rowId: 0, chatMessageNotification: false },
  ]);
  expect(page.current.notices).toMatchObject({
    askNotification: false,
    chatMessageNotification: true,
    sysMessageNotification: true,
  });
  await page.unmount();
});
