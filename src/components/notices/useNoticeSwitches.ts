import { useRef, useState } from 'react';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { isOk, reasonOf } from '@/services/api';
import type { ApiResult } from '@/shared/api/types';

interface Service<Setting> {
  load(): Promise<ApiResult<Setting> | undefined>;
  /** Takes the record's id and the one switch that has changed. */
  save(change: Partial<Setting>): Promise<ApiResult | undefined>;
  /** What a single switch is saved from, where the record isn't loaded. */
  defaults: Omit<Setting, 'rowId'>;
}

/** Which kinds of notices the server may push; each switch is saved by itself. */
export function useNoticeSwitches<Setting extends { rowId: number }>({
  load,
  save,
  defaults,
}: Service<Setting>) {
  const [notices, setNotices] = useState(() => ({ ...defaults, rowId: 0 }) as Setting);
  // Two switches flipped before a redraw must both count.
  const latest = useRef(notices);
  /** What the server holds, as far as is known. */
  const saved = useRef(notices);
  /** Ends with the last change that was sent: on a slow line an older one must not come after it. */
  const sending = useRef<Promise<unknown>>(Promise.resolve());
  const lastChanges = useRef(new Map<keyof Setting, object>());
  const [isLoaded, setIsLoaded] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const { request } = useRequest();
  const { toast, toastError } = useToast();

  const hold = (next: Setting) => {
    latest.current = next;
    setNotices(next);
  };

  const handleSetNotice = async (name: keyof Setting, value: boolean, isQuiet = false) => {
    if (!(name in latest.current)) return;
    const change = { [name]: value } as Partial<Setting>;
    lastChanges.current.set(name, change);
    hold({ ...latest.current, ...change });
    const sent = sending.current.then(() => save({ ...change, rowId: latest.current.rowId }));
    sending.current = sent;
    const reply = await sent;
    if (isOk(reply)) {
      saved.current = { ...saved.current, ...change };
      if (!isQuiet) toast('设置成功');
      return;
    }
    if (reply || !isQuiet) toastError(reasonOf(reply));
    // Whoever has flipped it again meanwhile waits for that answer.
    if (lastChanges.current.get(name) === change) hold({ ...latest.current, [name]: saved.current[name] });
  };

  const handleGetNoticeSetting = async () => {
    setHasFailed(false);
    const reply = await request(load, { isQuiet: true, withoutOverlay: true });
    setHasFailed(!reply);
    if (!reply) return;
    saved.current = reply.data;
    hold(reply.data);
    setIsLoaded(true);
  };

  return { notices, isLoaded, hasFailed, handleSetNotice, handleGetNoticeSetting };
}
