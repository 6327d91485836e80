import { useMemoizedFn } from 'ahooks';
import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { notificationPermissions } from '@/services/location';

const BANNER_REST_MS = 72 * 3_600_000;

/** Stored times are whole seconds. */
export const wholeSecondsNow = () => Math.floor(Date.now() / 1000) * 1000;

/** The banner that asks for notifications has no reason to show, or was closed not long ago. */
export const isBannerAtRest = (isAllowed: boolean) =>
  isAllowed || wholeSecondsNow() - appStore.get(globalAtoms.manualNoticeAtom) < BANNER_REST_MS;

/** Decides whether the banner shows: when the page opens, and whenever the user comes back to the app. */
export function useNoticeBanner() {
  const isHidden = useAtomValue(globalAtoms.noticePermissionAtom);
  const appState = useAtomValue(globalAtoms.currentStateAtom);

  const check = useMemoizedFn(async () => {
    const isAllowed = await notificationPermissions();
    appStore.set(globalAtoms.noticePermissionAtom, isBannerAtRest(isAllowed));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the system's settings can have changed meanwhile.
  useEffect(() => void check(), [check, appState]);

  return { isHidden, check };
}
