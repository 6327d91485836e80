import { useLatest, useMemoizedFn, useUpdateEffect } from 'ahooks';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { useHomeHeader } from '@/components/page/useHomeHeader';
import { globalAtoms } from '@/services/atoms';
import { notificationPermissions } from '@/services/location';

/**
 * Whether the phone shows the app's notifications. It can change only while the user is elsewhere, so it is read
 * again each time the app comes back; `onChange` hears of it when it differs from what it was.
 */
export function useNoticePermission(onChange: (isAllowed: boolean) => void) {
  const [isAllowed, setIsAllowed] = useState(false);
  const known = useRef<boolean>(undefined);
  const latest = useLatest(onChange);
  const appState = useAtomValue(globalAtoms.currentStateAtom);

  const read = useMemoizedFn(async () => {
    const now = await notificationPermissions();
    const before = known.current;
    known.current = now;
    setIsAllowed(now);
    if (before !== undefined && now !== before) latest.current(now);
  });
  useEffect(() => void read(), [read]);
  useUpdateEffect(() => {
    if (appState === 'active') void read();
  }, [appState]);

  /** A browser asks in place, so the user doesn't leave the app for it. */
  const { openSetting } = useHomeHeader();
  const openSettings = useMemoizedFn(async () => {
    await openSetting();
    await read();
  });
  return { isAllowed, openSettings };
}
