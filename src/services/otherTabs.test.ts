/*
 * Plays a second browser tab by writing to localStorage, then checks whether this tab restarts or
 * carries on. The watcher is registered once for all tests, and each test starts signed in as user
 * 1 with the token `first`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { restartApp } from '@/platform/restart';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';
import { followOtherTabs } from './otherTabs';
import { signInState } from './storage/signInState';

vi.mock('@/platform/restart', () => ({ restartApp: vi.fn() }));
vi.mock('@/services/socket/SocketTool', () => ({ initSocket: vi.fn() }));

const { get, set } = appStore;

followOtherTabs();
beforeEach(() => {
  set(globalAtoms.Token, '');
  set(globalAtoms.Token, 'first');
  set(globalAtoms.UserId, 1);
  vi.mocked(restartApp).mockClear();
});

/**
 * A browser sends `storage` events only to the other tabs, so the event is dispatched by hand. The
 * key's prefix is copied from the stored `_Token` key, so a token must have been stored first.
 */
function storeElsewhere(key: string, value: string) {
  const [tokenKey = ''] = Object.keys(localStorage).filter((name) => name.endsWith('_Token'));
  const storedKey = tokenKey.replace('Token', key);
  localStorage.setItem(storedKey, value);
  window.dispatchEvent(new StorageEvent('storage', { key: storedKey }));
}

it.each([
  ['has signed somebody else in', 'UserId', '2'],
  ['has gone to the business side and not chosen a community yet', 'UserType', '0'],
  ['has signed out', 'Token', ''],
])('starts anew when another tab %s', (_name, key, value) => {
  storeElsewhere(key, value);
  expect(restartApp).toHaveBeenCalledOnce();
});

it('goes on with a token that another tab has renewed', () => {
  storeElsewhere('Token', 'renewed');
  // Only whether a token exists counts in the comparison of shown and stored sign-in, so a renewed
  // one causes no restart.
  expect(restartApp).not.toHaveBeenCalled();
  expect([get(globalAtoms.Token), signInState.token]).toEqual(['renewed', 'renewed']);
});
