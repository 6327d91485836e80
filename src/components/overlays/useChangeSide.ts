import { useMemoizedFn } from 'ahooks';
import { useLoading } from '@/components/overlays/useLoading';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';

/** Leads to the user side or the business side, whose pages show once its token is there. */
export function useChangeSide() {
  const { loadingShow, loadingHide } = useLoading();
  return useMemoizedFn(async (userType: number) => {
    loadingShow();
    await appStore.set(globalAtoms.UserType, userType);
    loadingHide();
  });
}
