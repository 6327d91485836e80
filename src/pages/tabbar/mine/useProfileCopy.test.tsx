import { act } from 'react';
import { expect, it, vi } from 'vitest';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { mount } from '@/testing/render';
import { type ProfileFieldParams, useProfileCopy } from './useProfileCopy';

vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toast: vi.fn(), toastError: vi.fn() }) }));

it.each([
  ['saved', 10000, [{ userNick: '小满' }]],
  ['refused', 50000, []],
])(
  'sends the changed fields alone; the opener hears what was %s, also when the user went back before the answer',
  async (_name, errorCode, heard) => {
    let answer = () => {};
    const update = vi.spyOn(apiCatalogue, 'updatePersonalInformation').mockReturnValue(
      new Promise((resolve) => {
        answer = () => resolve({ errorCode, msg: '' });
      }),
    );
    const updateUserInfoObj = vi.fn();
    const goBack = vi.fn();
    const page = await mount(() =>
      useProfileCopy({
        route: { params: { userInfoObj: '{"userNick":"林小满","slogan":"周末不宅家"}', updateUserInfoObj } },
        navigation: { goBack },
      } as unknown as PageProps<ProfileFieldParams>),
    );
    await act(async () => page.current.change({ userNick: '小满' }));
    await act(async () => void page.current.save());
    expect(update).toHaveBeenLastCalledWith({ userNick: '小满' });
    await page.unmount();
    await act(async () => answer());
    expect(updateUserInfoObj.mock.calls.flat()).toEqual(heard);
    expect(goBack).not.toHaveBeenCalled();
  },
);
