import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import type { UserJurisdiction } from '@/shared/api/types';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The account got another WeChat identity. */
    updateUserInfo: undefined;
  }
}

export enum SwitchType {
  FOLLOW = 1,
  LIKE = 2,
  ACTIVITY = 3,
}

const flagOf = {
  [SwitchType.FOLLOW]: 'showFollowing',
  [SwitchType.LIKE]: 'showLike',
  [SwitchType.ACTIVITY]: 'showActivity',
} as const;

/** The signed-in account as the server knows it, with its three privacy switches. */
export function useAccount() {
  const [info, setInfo] = useState<UserJurisdiction>();
  const [hasFailed, setHasFailed] = useState(false);
  /** Switches that were tapped and still wait for their answer. */
  const [tapped, setTapped] = useState<Partial<Record<SwitchType, boolean>>>({});
  const lastSave = useRef(Promise.resolve());
  const { loadingShow, loadingHide } = useLoading();
  const { toast } = useToast();

  const load = useMemoizedFn(async () => {
    loadingShow();
    const reply = await apiCatalogue.getUserJurisdiction();
    loadingHide();
    setHasFailed(!isOk(reply));
    if (isOk(reply)) setInfo(reply.data);
    else toast(reasonOf(reply));
  });

  useEffect(() => void load(), [load]);
  useAppEvent('updateUserInfo', load);

  const save = async (on: boolean, type: SwitchType) => {
    const change = { [flagOf[type]]: on ? 1 : 0 };
    const reply = await apiCatalogue.updateJurisdiction(change);
    if (isOk(reply)) setInfo((known) => known && { ...known, ...change });
    else toast(reasonOf(reply));
    // A later tap on the same switch goes on showing its own choice.
    setTapped((all) => (all[type] === on ? { ...all, [type]: undefined } : all));
  };

  const handleChangeSwitch = (on: boolean, type: SwitchType) => {
    if (!info) return;
    setTapped((all) => ({ ...all, [type]: on }));
    // One after the other, so that the server ends with the last choice.
    lastSave.current = lastSave.current.then(() => save(on, type));
  };

  const isShown = (type: SwitchType) => tapped[type] ?? info?.[flagOf[type]] === 1;
  return { info, hasFailed: hasFailed && !info, load, isShown, handleChangeSwitch };
}
