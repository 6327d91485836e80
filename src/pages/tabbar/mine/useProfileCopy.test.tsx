/*
 * Checks useProfileCopy when its page is gone before the server answers. A small page exposes the
 * hook, and the test holds the reply back until after the unmount.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { openPage } from '@/testing/openPage';
import { type ProfileFieldParams, useProfileCopy } from './useProfileCopy';

vi.mock('@/fe-design/toast/useToast', () => ({ useToast: () => ({ toast: vi.fn(), toastError: vi.fn() }) }));

const goBack = vi.fn();
/**
 * Set anew on each render, so after the change below it holds a `save` that knows the changed
 * fields.
 */
let copy: ReturnType<typeof useProfileCopy>;

function Page({ route }: PageProps<ProfileFieldParams>) {
  copy = useProfileCopy({ route, navigation: { goBack } } as unknown as PageProps<ProfileFieldParams>);
  return null;
}

it.each([
  ['saved', 10000, [{ userNick: '小满' }]],
  ['refused', 50000, []],
])(
  'sends the changed fields alone; the opener hears what was %s, also when the user went back before the answer',
  async (_name, errorCode, heard) => {
    // Replaced once the promise is made, so that the test decides when the reply comes.
    let answer = () => {};
    const update = vi.spyOn(apiCatalogue, 'updatePersonalInformation').mockReturnValue(
      new Promise((resolve) => {
        answer = () => resolve({ errorCode, msg: '' });
      }),
    );
    const updateUserInfoObj = vi.fn();
    const userInfoObj = '{"userNick":"林小满","slogan":"周末不宅家"}';
    const page = await openPage(Page, { userInfoObj, updateUserInfoObj });
    await act(async () => copy.change({ userNick: '小满' }));
    // `void` keeps act from waiting for the save, which can't end before `answer` is called
    // further down.
    await act(async () => void copy.save());
    expect(update).toHaveBeenLastCalledWith({ userNick: '小满' });
    await page.unmount();
    await act(async () => answer());
    // `flat` turns the calls into a list of their arguments: one saved part, or nothing after a
    // refusal.
    expect(updateUserInfoObj.mock.calls.flat()).toEqual(heard);
    // The user has already left, so going back again would close a page too many.
    expect(goBack).not.toHaveBeenCalled();
  },
);
