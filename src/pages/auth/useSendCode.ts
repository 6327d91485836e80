import { useRequest } from '@/components/overlays/useRequest';
import { apiCatalogue } from '@/services/api';
import type { RequestOf } from '@/shared/api/types';

/** Has an SMS code sent for a solved captcha; tells whether it was, and says why not. */
export function useSendCode() {
  const { request } = useRequest();
  return async (data: RequestOf<'verifyPictureAndSendSms'>): Promise<boolean> =>
    !!(await request(() => apiCatalogue.verifyPictureAndSendSms(data)));
}
