import { useRef, useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { type CustomerSetting, customerSettingDefaults } from '@/services/api/types';

/** Which kinds of notices the server may push to the user; each switch is saved by itself. */
export function useCNoticeSetting() {
  const [notices, setNotices] = useState<CustomerSetting>({ rowId: 0, ...customerSettingDefaults });
  // Two switches flipped before a redraw must both count.
  const latest = useRef(notices);
  const { request } = useRequest();
  const { toast, toastError } = useToast();

  const hold = (next: CustomerSetting) => {
    latest.current = next;
    setNotices(next);
  };

  const handleSetNotice = async (name: keyof CustomerSetting, value: boolean, isQuiet = false) => {
    const { rowId } = latest.current;
    if (!(name in latest.current)) return;
    hold({ ...latest.current, [name]: value });
    const reply = await apiCatalogue.setCustomerSetting({ rowId, [name]: value });
    if (!reply) return;
    if (!isOk(reply)) toastError(reply.msg);
    else if (!isQuiet) toast('设置成功');
  };

  const handleGetNoticeSetting = async () => {
    const reply = await request(apiCatalogue.getCustomerSetting, { isQuiet: true });
    if (reply) hold(reply.data);
  };

  return { notices, handleSetNotice, handleGetNoticeSetting };
}
