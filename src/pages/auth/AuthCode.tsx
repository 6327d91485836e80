/*
 * Takes a four-character SMS code and sends it down one of three paths, picked by the type in the
 * route params. A phone sign-in logs in with the code, or goes on to PickUser if there is no
 * account. For WeChat and Apple the server checks the code first, and then SignUp or PickUser
 * opens. Phone and code travel along, because registration at the end needs them again.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AuthCodeInput } from '@/components/form/AuthCodeInput';
import { useLoading } from '@/components/overlays/useLoading';
import { useRequest } from '@/components/overlays/useRequest';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCountdown } from '@/hooks/useCountdown';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { PageProps } from '@/navigation/types';
import { useResendCode } from '@/pages/auth/useResendCode';
import { keyboard } from '@/platform/keyboard';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { getLocation } from '@/services/location';
import { ErrorCode } from '@/shared/api/types';
import { AuthStep } from './components/AuthStep';
import { WhiteButton } from './components/WhiteButton';
import { maskPhone } from './phoneNumber';
import { type SignInKind, SignInType, type WeChatParams } from './types';

export interface Params extends WeChatParams {
  /** The number the code was sent to. */
  phone: string;
  type: SignInKind;
  appleId?: string;
}

/** Takes the SMS code, and signs in or goes on to sign up with it. */
export default function AuthCode({ navigation, route }: PageProps<Params>) {
  const { phone, type, appleId, openId, accessToken, unionId } = route.params;
  const { time, start } = useCountdown();
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  const { request } = useRequest();
  const { signInSuccessful, getUserInfo } = useGetUserInfo();
  // A ref, since the city is not drawn and may arrive late. It stays '' until the position is
  // known, or if that has no city, and signIn sends what is there at the time.
  const city = useRef('');
  useFocusEffect(keyboard.letOverlap);

  // Starts when the page opens and is not waited for, so a slow position does not hold up the
  // login.
  useEffect(() => {
    void getLocation().then((position) => {
      city.current = position?.city ?? '';
    });
  }, []);

  // Handles the reply itself because one failure, NO_ACCOUNT, is no error to the user but the way
  // into sign-up. The other failures end in a toast, and the page stays for another try.
  const signIn = useSinglePress(async (smsCode: string) => {
    loadingShow();
    const reply = await apiCatalogue.login({
      phone,
      smsCode,
      city: city.current,
      loginType: 'APP_SMS_CODE_LOGIN',
    });
    // Comes before the branches, so that loading has ended whether the reply leads to a sign-in, a
    // new page or a toast.
    loadingHide();
    if (isOk(reply)) {
      signInSuccessful(reply);
      // Not waited for: the sign-in already stands on the login reply handed over above.
      void getUserInfo();
    } else if (reply?.errorCode === ErrorCode.NO_ACCOUNT) {
      // Replaces this page, so going back from PickUser skips the code entry.
      navigation.replace('PickUser', { phone, type: SignInType.phone, smsCode });
    } else {
      toastError(reasonOf(reply));
    }
  });

  const proveForWeChat = async (smsCode: string) => {
    const identity = { openId, accessToken, unionId };
    const reply = await request(() =>
      apiCatalogue.wxLoginVerifySmsCode({ ...identity, smsCode, phoneNumber: phone }),
    );
    if (!reply) return;
    const { headImgUrl, userNick } = reply.data;
    // The type becomes phone here: from now on the WeChat user signs up by number, and the
    // identity fields alone carry the WeChat side.
    navigation.replace('SignUp', {
      phone,
      type: SignInType.phone,
      headImgUrl,
      userNick,
      smsCode,
      ...identity,
    });
  };

  const proveForApple = async (smsCode: string) => {
    if (!(await request(() => apiCatalogue.appleLoginVerifySmsCode({ phoneNumber: phone, smsCode })))) return;
    // Unlike the WeChat path this keeps its own type, and it goes to PickUser, where a WeChat
    // identity can still be added to the Apple one.
    navigation.replace('PickUser', { phone, type: SignInType.appleLogin, appleId, smsCode });
  };

  // Partial, as a sign-in kind may have no path here. The lookup is then undefined, and the
  // optional call below does nothing with the code.
  const flows: Partial<Record<SignInKind, (smsCode: string) => void>> = {
    [SignInType.phone]: signIn,
    [SignInType.wxLogin]: proveForWeChat,
    [SignInType.appleLogin]: proveForApple,
  };
  // Gets start from the same countdown whose time keeps the button from being ready until it
  // reaches 0.
  const resend = useResendCode(phone, start);

  return (
    <AuthStep title="请输入验证码" hint={`已发送至+86 ${maskPhone(phone)}`}>
      <View style={styles.code}>
        <AuthCodeInput size={4} callback={(code) => flows[type]?.(code)} />
      </View>
      <View style={styles.resend}>
        <WhiteButton
          title={time > 0 ? `重新发送 ${time}s` : '重新发送 '}
          isReady={time === 0}
          onPress={resend}
        />
      </View>
    </AuthStep>
  );
}

const styles = StyleSheet.create({
  // The boxes begin where the title does.
  code: { alignSelf: 'flex-start' },
  resend: { marginTop: px(40), alignItems: 'center' },
});
