import { useEffect, useMemo, useState } from 'react';
import { Portal } from '@/fe-design/Portal';
import { RequestDialog } from '@/listeners/RequestDialog';
import { exitApp } from '@/platform/restart';
import { initPrivacyServive } from '@/services/outsideServices';
import { commonService } from '@/services/storage/commonService';

const DIALOG_DELAY_MS = 500;

/** The user's consent: read, asked for and refused. With `startsAtMount` a stored consent starts the outside services. */
export function usePrivacyCheck(startsAtMount = true) {
  const [hasPermission, setHasPermission] = useState(false);

  const consent = useMemo(() => {
    let dialogKey = -1;
    let timer: ReturnType<typeof setTimeout>;
    const hide = () => Portal.remove(dialogKey);

    const requestPermission = () => {
      if (commonService.getPrivacyPermissionStatus()) return;
      clearTimeout(timer);
      timer = setTimeout(() => {
        hide();
        dialogKey = Portal.add(
          <RequestDialog
            onConfirm={() => {
              hide();
              commonService.updatePrivacyPermissionStatus(true);
              void initPrivacyServive();
            }}
            // The question stays: not every system lets an app close itself, and some only put it aside.
            onCancel={exitApp}
            onHide={hide}
            onGoback={requestPermission}
          />,
        );
      }, DIALOG_DELAY_MS);
    };

    return {
      requestPermission,
      refuse: () => {
        commonService.updatePrivacyPermissionStatus(false);
        void import('@/platform/push').then(({ push }) => push.authorize(false));
      },
      end: () => {
        clearTimeout(timer);
        hide();
      },
    };
  }, []);

  useEffect(() => {
    const isStored = commonService.getPrivacyPermissionStatus();
    setHasPermission(isStored);
    if (isStored && startsAtMount) void initPrivacyServive();
    return consent.end;
  }, [startsAtMount, consent]);

  return { hasPermission, requestPermission: consent.requestPermission, refuse: consent.refuse };
}
