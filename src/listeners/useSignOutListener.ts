import { useSetAtom } from 'jotai';
import { useEffect, useRef } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue, isOk } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { appGlobals } from '@/services/storage/appGlobals';
import { signInState } from '@/services/storage/signInState';
import { ErrorCode } from '@/shared/api/types/records';

const CHECK_DELAY_MS = 2000;

/** Ends the sign-in that the server has ended, and tells the user when another phone took the account over. */
export function useSignOutListener() {
  const setToken = useSetAtom(globalAtoms.Token);
  const { toastWarn } = useToast();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const replacedToken = useRef('');

  const check = async (userId: number) => {
    const token = replacedToken.current;
    replacedToken.current = '';
    const reply = await apiCatalogue.isBeReplaced({ userId });
    if (isOk(reply) && reply.data) toastWarn('您的账户已在另一台设备上登录，如非本人操作，请联系客服');
    // Whoever has signed in again during the check stays signed in.
    if (token !== '' && token === signInState.token) setToken('');
  };
  useAppEvent('signOutEvent', ({ userId, errorCode }) => {
    if (errorCode !== ErrorCode.SIGNED_IN_ELSEWHERE) setToken('');
    if (!(userId >= 0)) return;
    if (errorCode === ErrorCode.SIGNED_IN_ELSEWHERE) {
      replacedToken.current = signInState.token;
      // Each new try to connect would be refused, too, and put the check off.
      appGlobals.socket?.disconnectWS();
    }
    // A burst of refused calls asks once, after the last of them.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => void check(userId), CHECK_DELAY_MS);
  });
  useEffect(() => () => clearTimeout(timer.current), []);
}
