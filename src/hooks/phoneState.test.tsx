import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { mount } from '@/testing/render';
import { useAppState } from './useAppState';
import { useNetwork } from './useNetwork';

const phone = vi.hoisted(() => ({
  turnTo: (_state: string) => {},
  network: (_state: object) => {},
}));
vi.mock('@/platform/appState', () => ({
  appState: {
    current: () => 'active',
    onChange: (listener: (state: string) => void) => {
      phone.turnTo = listener;
      return () => {};
    },
  },
}));
vi.mock('@react-native-community/netinfo', () => ({
  default: {
    configure() {},
    fetch: async () => ({ isConnected: true, isInternetReachable: null }),
    addEventListener: (listener: (state: object) => void) => {
      phone.network = listener;
      return () => {};
    },
  },
}));

it('tells its page only when the app comes back', async () => {
  const heard: string[] = [];
  const page = await mount(() =>
    useAppState({ onActive: () => heard.push('back'), onStateChange: (state) => heard.push(state) }),
  );
  for (const state of ['inactive', 'background', 'active']) await act(async () => phone.turnTo(state));
  expect(heard).toEqual(['inactive', 'background', 'back', 'active']);
  expect(page.current.appstate).toBe('active');
  await page.unmount();
});

it.each([
  [{ isConnected: true, isInternetReachable: null }, true],
  [{ isConnected: true, isInternetReachable: false }, false],
  [{ isConnected: false, isInternetReachable: true }, false],
  [{ isConnected: null, isInternetReachable: null }, false],
])('takes %o for online: %o', async (state, isOnline) => {
  const page = await mount(useNetwork);
  await act(async () => phone.network(state));
  expect(appStore.get(globalAtoms.isOnlineAtom)).toBe(isOnline);
  await page.unmount();
});
