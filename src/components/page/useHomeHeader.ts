import { useToast } from '@/fe-design/toast/useToast';
import {
  ALLOW_IN_BROWSER,
  ALLOW_NOTICES_IN_BROWSER,
  openNoticeSettings,
  openPermissionSettings,
} from '@/services/location';

/** Leads to the app's permissions in the phone's settings; where a browser has none, says what the user can do. */
export function useHomeHeader() {
  const { toastWarn } = useToast();
  return {
    /** To allow notifications. */
    openSetting: async () => {
      if (!(await openNoticeSettings())) toastWarn(ALLOW_NOTICES_IN_BROWSER);
    },
    /** To allow the position. */
    openPositionSetting: async () => {
      if (!(await openPermissionSettings().catch(() => true))) toastWarn(ALLOW_IN_BROWSER);
    },
  };
}
