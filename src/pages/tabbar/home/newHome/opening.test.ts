/*
 * Checks that an early answer is forgotten when the sign-in ends. `openHome` stores a refused type
 * list, and clearing the token must leave neither `arrived` nor `take` anything to give.
 */
import { expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { openHome, openingTypes } from './opening';

vi.mock('@/services/socket/SocketTool', () => ({ initSocket: vi.fn() }));
vi.mock('@/services/location', () => ({ getLocation: async () => undefined }));

it('keeps no answer of a sign-in that has ended for the next one', async () => {
  // Without a type list no feed is asked for, so this one mocked call is enough.
  vi.spyOn(apiCatalogue, 'getActivityTypeList').mockResolvedValue({ errorCode: 10040, msg: '登录已失效' });
  appStore.set(globalAtoms.Token, 'ended');
  await openHome();
  expect(openingTypes.arrived?.errorCode).toBe(10040);
  appStore.set(globalAtoms.Token, '');
  expect(openingTypes.arrived).toBeUndefined();
  expect(openingTypes.take()).toBeUndefined();
});
