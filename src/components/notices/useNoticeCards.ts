import { useAtom, useSetAtom } from 'jotai';
import { useEffect } from 'react';
import { useDialog } from '@/components/overlays/useDialog';
import { useHomeHeader } from '@/components/page/useHomeHeader';
import { globalAtoms } from '@/services/atoms';
import { notificationPermissions } from '@/services/location';
import { isBannerAtRest, wholeSecondsNow as now } from './useNoticeBanner';

const DIALOG_REST_MS = 7 * 24 * 3_600_000;

/** Decides, when its page opens, whether to ask for the notification permission: by a banner and by a dialog. */
export function useNoticeCards(hidesDialog: boolean) {
  const setIsBannerHidden = useSetAtom(globalAtoms.noticePermissionAtom);
  const [declinedAt, setDeclinedAt] = useAtom(globalAtoms.manualHomeNoticeAtom);
  const { dialogShow, dialogHide } = useDialog();
  const { openSetting } = useHomeHeader();

  const ask = () =>
    dialogShow({
      IconName: '$img_blank_xiaoxi',
      title: '开启消息提醒',
      decText: '开启后，你能及时收到聊天、新增粉丝、新增参与者等重要消息的通知',
      cancelText: '暂不开启',
      confirmText: '开启提醒',
      overlayClose: false,
      onCancel: () => setDeclinedAt(now()),
      comfirm: () => {
        void openSetting();
        dialogHide();
      },
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: decided once for each visit.
  useEffect(() => {
    let isOpen = true;
    void notificationPermissions().then((isAllowed) => {
      if (!isOpen) return;
      setIsBannerHidden(isBannerAtRest(isAllowed));
      if (!isAllowed && !hidesDialog && now() - declinedAt >= DIALOG_REST_MS) ask();
    });
    return () => {
      isOpen = false;
    };
  }, []);
}
