import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { useSinglePress } from '@/hooks/useSinglePress';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';

/** Sends another SMS code to a number that has just had one; `onSent` starts the next wait. */
export function useResendCode(phoneNumber: string, onSent: () => void) {
  const { loadingShow, loadingHide } = useLoading();
  const { toastError, toastSuccess } = useToast();
  return useSinglePress(async () => {
    loadingShow();
    const reply = await apiCatalogue.sendPhoneSmsCode({ phoneNumber });
    loadingHide();
    if (!isOk(reply)) return toastError(reasonOf(reply));
    toastSuccess('发送成功');
    onSent();
  });
}
