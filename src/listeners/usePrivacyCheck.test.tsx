import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { navigationRef } from '@/navigation/navigationRef';
import { exitApp } from '@/platform/restart';
import { initPrivacyServive } from '@/services/outsideServices';
import { commonService } from '@/services/storage/commonService';
import { mount, press } from '@/testing/render';
import { usePrivacyCheck } from './usePrivacyCheck';

vi.mock('@/services/outsideServices', () => ({ initPrivacyServive: vi.fn() }));
vi.mock('@/platform/restart', () => ({ exitApp: vi.fn() }));

const passed = (ms: number) => act(async () => vi.advanceTimersByTimeAsync(ms));
const isAsked = () => document.body.textContent?.includes('用户协议与隐私协议');
let page: Awaited<ReturnType<typeof signInPage>>;

async function signInPage() {
  const mounted = await mount(() => usePrivacyCheck(false));
  mounted.current.requestPermission();
  return mounted;
}

beforeEach(async () => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  commonService.clearAll();
  page = await signInPage();
});
afterEach(async () => {
  await page.unmount();
  vi.useRealTimers();
});

it('starts nothing before the user has agreed, and asks half a second after the page has opened', async () => {
  await passed(499);
  expect(isAsked()).toBe(false);
  await passed(1);
  await press('不同意并退出');
  await press('我再想想');
  expect(initPrivacyServive).not.toHaveBeenCalled();
  await press('同意');
  expect(initPrivacyServive).toHaveBeenCalledOnce();
  expect(commonService.getPrivacyPermissionStatus()).toBe(true);

  page.current.requestPermission();
  await passed(1000);
  expect(isAsked()).toBe(false);
});

it('keeps asking whom the system lets stay after all, and asks again at the next start', async () => {
  await passed(500);
  await press('不同意并退出');
  await press('退出');
  expect(exitApp).toHaveBeenCalledOnce();
  expect(isAsked()).toBe(true);
  expect(commonService.includes('PRIVACY_PERMISSION')).toBe(false);
});

it('makes way for the texts, and comes back after them', async () => {
  const navigate = vi.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
  await passed(500);
  await press('《隐私协议》');
  await passed(1000);
  expect(isAsked()).toBe(false);
  const [name, params] = navigate.mock.calls[0] as unknown as [string, { onGoback: () => void }];
  expect(name).toBe('Privacy');
  params.onGoback();
  await passed(500);
  expect(isAsked()).toBe(true);
});

it('starts the services at once when consent is stored, but only for the root', async () => {
  commonService.updatePrivacyPermissionStatus(true);
  const other = await mount(() => usePrivacyCheck(false));
  expect(initPrivacyServive).not.toHaveBeenCalled();
  const root = await mount(() => usePrivacyCheck());
  expect(root.current.hasPermission).toBe(true);
  expect(initPrivacyServive).toHaveBeenCalledOnce();
  await other.unmount();
  await root.unmount();
});
