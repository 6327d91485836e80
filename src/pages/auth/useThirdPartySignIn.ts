/*
 * Offers two sign-in functions that each get an identity from the provider, put it to the server
 * and hand the reply to `finish`. There a good reply signs the user in, NO_ACCOUNT opens BindPhone
 * with the identity just obtained, and other failures show a toast. The loading overlay covers
 * only the server calls, not the wait for WeChat or Apple.
 */
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import type { Navigation } from '@/navigation/types';
import { appleSignIn } from '@/platform/appleSignIn';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { weChatSignIn } from '@/services/weChatSignIn';
import { type ApiResult, ErrorCode, type SignInReply } from '@/shared/api/types';
import { SignInType } from './types';

/** Signs in with what WeChat or Apple says of the user; who has no account yet goes on to bind a number. */
export function useThirdPartySignIn(navigation: Navigation) {
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  const { signInSuccessful, getUserInfo } = useGetUserInfo();

  // `bindPhone` is a callback because each way sends its own params to BindPhone; it runs only on
  // NO_ACCOUNT.
  const finish = (reply: ApiResult<SignInReply> | undefined, bindPhone: () => void) => {
    if (isOk(reply)) {
      signInSuccessful(reply);
      void getUserInfo();
    } else if (reply?.errorCode === ErrorCode.NO_ACCOUNT) {
      bindPhone();
    } else {
      toastError(reasonOf(reply));
    }
  };

  const signInWithWeChat = async () => {
    // A refused or failed authorisation ends here without a word: the user has seen WeChat's own.
    const identity = await weChatSignIn().catch(() => false as const);
    if (!identity) return;
    // WeChat's answer spells it `appOpenid`, while the login request and the page params take
    // `openId`.
    const { unionId, accessToken, appOpenid: openId } = identity;
    loadingShow();
    const reply = await apiCatalogue.login({ unionId, accessToken, openId, loginType: 'APP_WECHAT_LOGIN' });
    loadingHide();
    finish(reply, () =>
      navigation.navigate('BindPhone', { type: SignInType.wxLogin, unionId, accessToken, openId }),
    );
  };

  const signInWithApple = async () => {
    const authorization = await appleSignIn.authorize().catch(() => undefined);
    if (!authorization) return;
    // An answer without authorisation is told with its state; a rejected call or a missing token
    // ends silently.
    if (!authorization.isAuthorized) return toastError(`未通过身份验证${authorization.state}`);
    if (!authorization.identityToken) return;
    loadingShow();
    // Apple takes two requests: the identity token is exchanged for `appleId`, and that signs in.
    // The overlay stays up across both, so the early return between them has to hide it too.
    const proof = await apiCatalogue.appleAuthorize(authorization.identityToken);
    if (!isOk(proof)) {
      loadingHide();
      return toastError(proof ? proof.msg : '服务异常，请联系客服!');
    }
    const appleId = proof.data;
    const reply = await apiCatalogue.appleLogin(appleId);
    loadingHide();
    finish(reply, () => navigation.navigate('BindPhone', { type: SignInType.appleLogin, appleId }));
  };

  return { signInWithWeChat, signInWithApple };
}
