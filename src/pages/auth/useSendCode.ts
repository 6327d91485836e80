import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import type { RequestOf } from '@/services/api/types';

/** Has an SMS code sent for a solved captcha; tells whether it was, and says why not. */
export function useSendCode() {
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  return async (data: RequestOf<'verifyPictureAndSendSms'>): Promise<boolean> => {
    loadingShow();
    const reply = await apiCatalogue.verifyPictureAndSendSms(data);
    loadingHide();
    if (!isOk(reply)) toastError(reasonOf(reply));
    return isOk(reply);
  };
}
