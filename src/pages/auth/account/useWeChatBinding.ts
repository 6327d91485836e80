/*
 * Asks in a dialog whether to bind WeChat and, on consent, obtains the WeChat identity and has the
 * server check it. A good reply calls `onBound`, an identity in use leads to
 * SynchronousAccountPage, and other failures end in a toast.
 */
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { Navigation } from '@/navigation/types';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';
import { weChatSignIn } from '@/services/weChatSignIn';
import { ErrorCode } from '@/shared/api/types';

/** Binds the user's WeChat identity, or leads to the merge when another account uses it. */
export function useWeChatBinding(navigation: Navigation, onBound: () => void) {
  const { dialogShow, dialogHide } = useDialog();
  const { toastError } = useToast();

  const bind = useSinglePress(async () => {
    // A rejected sign-in is turned into false, so it ends like a false answer: silently, with
    // nothing stored.
    const identity = await weChatSignIn().catch(() => false as const);
    if (!identity) return;
    // Stored before the check, so the identity is already in the store when the in-use branch
    // below navigates away.
    appStore.set(globalAtoms.WXLogin, JSON.stringify(identity));
    const { accessToken, appOpenid: openId, unionId } = identity;
    const reply = await apiCatalogue.checkWechatAuthorize({ accessToken, openId, unionId });
    if (isOk(reply)) onBound();
    else if (reply?.errorCode === ErrorCode.IDENTITY_IN_USE) navigation.navigate('SynchronousAccountPage');
    else toastError(reasonOf(reply));
  });

  return () =>
    dialogShow({
      title: '是否绑定微信？',
      decText: '',
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        bind();
      },
    });
}
