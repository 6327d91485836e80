import { openAppSettings } from '@/platform/appSettings';

const actions = {
  openSetting: () => {
    // Where the system can't open the page, nothing happens.
    openAppSettings().catch(() => {});
  },
};

/** Leads to the app's permissions in the phone's settings. */
export const useHomeHeader = () => actions;
