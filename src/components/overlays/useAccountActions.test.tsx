import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { apiCatalogue } from '@/services/api';
import { type UserMineVO, VerifyStatus } from '@/shared/api/types';
import { mount } from '@/testing/render';
import { useAccountActions } from './useAccountActions';

const { navigate, dialogShow } = vi.hoisted(() => ({ navigate: vi.fn(), dialogShow: vi.fn() }));
vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useNavigation: () => ({ navigate }),
}));
vi.mock('./useDialog', () => ({ useDialog: () => ({ dialogShow }) }));
beforeEach(() => vi.clearAllMocks());

it.each([
  [
    'opens the proof of who is verified, though the page knows nothing yet',
    {},
    VerifyStatus.SUCCESS,
    'MineVerifyPage',
  ],
  [
    'believes the server where the page knows of no check',
    { certifiedStatus: VerifyStatus.NONE },
    VerifyStatus.SUCCESS,
    'MineVerifyPage',
  ],
  ['offers the check to who needs it', {}, VerifyStatus.NONE, undefined],
])('%s', async (_name, known, certifiedStatus, page) => {
  vi.spyOn(apiCatalogue, 'getUserMineVO').mockResolvedValue({
    errorCode: 10000,
    msg: '',
    data: { certifiedStatus } as UserMineVO,
  });
  const menu = await mount(() => useAccountActions(() => {}, known));
  await act(() => menu.current.verify());
  expect(navigate.mock.calls).toEqual(page ? [[page]] : []);
  expect(dialogShow).toHaveBeenCalledTimes(page ? 0 : 1);
  await menu.unmount();
});
