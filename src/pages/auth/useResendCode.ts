import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue } from '@/services/api';

/** Sends another SMS code to a number that has just had one; `onSent` starts the next wait. */
export function useResendCode(phoneNumber: string, onSent: () => void) {
  const { request } = useRequest();
  const { toastSuccess } = useToast();
  return async () => {
    if (!(await request(() => apiCatalogue.sendPhoneSmsCode({ phoneNumber })))) return;
    toastSuccess('发送成功');
    onSent();
  };
}
