import { expect, it, vi } from 'vitest';
import { restartApp } from '@/platform/restart';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';
import { followOtherTabs } from './otherTabs';
import { StorageUser, signInState } from './storage/signInState';

vi.mock('@/platform/restart', () => ({ restartApp: vi.fn() }));
vi.mock('@/services/socket/SocketTool', () => ({ initSocket: vi.fn() }));

it('starts anew when another tab has signed somebody else in, and not for a renewed token', () => {
  appStore.set(globalAtoms.Token, 'first');
  appStore.set(globalAtoms.UserId, 1);
  followOtherTabs();

  const changeElsewhere = (key: string, value: string | number) => {
    signInState.updateStorage(key, value);
    const storedKey = Object.keys(localStorage).find((name) => name.endsWith(`_${key}`));
    window.dispatchEvent(new StorageEvent('storage', { key: storedKey }));
  };
  changeElsewhere(StorageUser.Token, 'renewed');
  expect(restartApp).not.toHaveBeenCalled();
  changeElsewhere(StorageUser.Token, 'of another');
  changeElsewhere(StorageUser.UserId, 2);
  expect(restartApp).toHaveBeenCalledOnce();
});
