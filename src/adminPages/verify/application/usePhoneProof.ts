import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import type { ContactData } from './form';

const CONTACT_CODE = 8;

/** Confirms the contact's number by the code that was sent to it. */
export function usePhoneProof(phone: string, change: (proven: Partial<ContactData>) => void) {
  /** What was typed and not answered yet: a refused code is asked about again only once it is another one. */
  const openCode = useRef('');
  /** Why the code that still stands in the field doesn't count. */
  const refusal = useRef('');
  const running = useRef<Promise<void>>(undefined);
  const { toastError } = useToast();

  const prove = async () => {
    const smsCode = openCode.current;
    openCode.current = '';
    const reply = await apiCatalogue.verifySmsCodeV2({ phone, smsCode, smsType: CONTACT_CODE });
    running.current = undefined;
    // The number that was asked about: the present one may be another by now.
    if (isOk(reply)) change({ smsFlag: true, smsPhone: phone });
    else if (reply) {
      refusal.current = openCode.current ? '' : reply.msg;
      toastError(reply.msg);
    } else openCode.current ||= smsCode;
  };

  return {
    handleCodeChange: useMemoizedFn((code: string) => {
      openCode.current = code.trim();
      refusal.current = '';
    }),
    whyRefused: () => refusal.current,
    /** Resolves once the running confirmation has its answer; nothing where none is needed. */
    confirmCode: useMemoizedFn(() => {
      if (!running.current && openCode.current) running.current = prove();
      return running.current;
    }),
  };
}
