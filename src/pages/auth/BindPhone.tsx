/*
 * Asks for a mobile number, makes sure no account has it yet, and gets a code sent to it. The
 * order is fixed: the button runs check, a free number opens the captcha, and the captcha's ticket
 * lets send ask for the code and open AuthCode. The WeChat or Apple identity from the route params
 * is not used here, just handed on.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CaptchaLayer } from '@/components/overlays/TCaptcha';
import { useLoading } from '@/components/overlays/useLoading';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useSinglePress } from '@/hooks/useSinglePress';
import type { PageProps } from '@/navigation/types';
import { useSendCode } from '@/pages/auth/useSendCode';
import { apiCatalogue, isOk } from '@/services/api';
import { validate } from '@/shared/validate';
import { AuthStep } from './components/AuthStep';
import { PhoneField } from './components/PhoneField';
import { WhiteButton } from './components/WhiteButton';
import { type SignInKind, SignInType, type WeChatParams } from './types';

export interface Params extends WeChatParams {
  type: SignInKind;
  appleId?: string;
}

/** Finds a free number for a WeChat or Apple identity that has no account yet. */
export default function BindPhone({ navigation, route }: PageProps<Params>) {
  const { type, appleId, openId, accessToken, unionId } = route.params;
  const [phone, setPhone] = useState('');
  const [isCaptchaShown, setIsCaptchaShown] = useState(false);
  const { loadingShow, loadingHide } = useLoading();
  const { toastError, toastWarn } = useToast();
  const sendCode = useSendCode();
  const isReady = validate.mobile(phone);

  // True for one case alone: a good reply whose data is falsy, meaning the number is not
  // registered. The other cases show their own toast, so the caller needs no message. With no
  // reply at all there is no msg to show, hence the fixed text.
  const isFree = async () => {
    loadingShow();
    const reply = await apiCatalogue.phoneNumberIsRegistered({ phoneNumber: phone });
    loadingHide();
    if (!isOk(reply)) toastError(reply ? reply.msg : '服务异常，请联系客服!');
    else if (reply.data) toastWarn('该手机号已被绑定');
    return isOk(reply) && !reply.data;
  };

  // The number is checked before the captcha, so nobody solves one for a number that is already
  // taken. For a type other than WeChat or Apple a press sends no request.
  const check = useSinglePress(async () => {
    const isKnownWay = type === SignInType.wxLogin || type === SignInType.appleLogin;
    if (isKnownWay && (await isFree())) setIsCaptchaShown(true);
  });

  // Runs once the captcha has given a ticket, which goes out together with the number. If sendCode
  // reports failure, the page stays as it is.
  const send = async (ticket: string, randStr: string) => {
    if (!(await sendCode({ ticket, randStr, phoneNumber: phone }))) return;
    // Passes on the fields of the way in use: three for WeChat, the Apple id otherwise. AuthCode
    // picks its path by the same type.
    const identity = type === SignInType.wxLogin ? { openId, accessToken, unionId } : { appleId };
    navigation.replace('AuthCode', { phone, type, ...identity });
  };

  return (
    <View style={styles.page}>
      <AuthStep title="绑定手机号" hint="为了您的账号安全，请绑定手机号">
        <PhoneField value={phone} onChange={setPhone} />
        <View style={styles.button}>
          <WhiteButton title="发送验证码" isReady={isReady} onPress={check} />
        </View>
      </AuthStep>
      <CaptchaLayer
        isShown={isCaptchaShown}
        backdrop="rgba(0,0,0,.2)"
        onClose={() => setIsCaptchaShown(false)}
        onTicket={(ticket, randStr) => void send(ticket, randStr)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  button: { marginTop: px(19) },
});
