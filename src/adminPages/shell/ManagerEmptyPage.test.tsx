import { StackActions } from '@react-navigation/native';
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { offerBack } from '@/platform/escapeKey/index.web';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { UserType } from '@/services/storage/signInState';
import { openPage } from '@/testing/openPage';
import ManagerEmptyPage from './ManagerEmptyPage';

it('leads back to the user side instead of out of the app, but not from a page above it', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  appStore.set(globalAtoms.Token, 'token');
  await appStore.set(globalAtoms.UserType, UserType.MANAGE);
  const { container, unmount } = await openPage(ManagerEmptyPage);

  await act(async () => container.dispatch(StackActions.push('Before')));
  expect(offerBack()).toBe(false);
  await act(async () => container.goBack());
  await act(async () => expect(offerBack()).toBe(true));
  await vi.waitFor(() => expect(appStore.get(globalAtoms.UserType)).toBe(UserType.USER));
  await unmount();
});
