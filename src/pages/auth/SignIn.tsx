/*
 * Puts three ways to sign in behind one tick of agreement: a phone number with an SMS code, WeChat
 * and Apple. For a number, confirming opens the captcha, its ticket goes to send, and a sent code
 * opens AuthCode. The other two are left to useThirdPartySignIn, which gets the navigation to move
 * on by itself. The number lives in AccountInput and is read through a ref when it is needed.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CaptchaLayer } from '@/components/overlays/TCaptcha';
import TextLayoutCalibrator from '@/components/page/TextMeasurer';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useLater } from '@/hooks/useLater';
import { usePrivacyCheck } from '@/listeners/usePrivacyCheck';
import type { PageProps } from '@/navigation/types';
import { useSendCode } from '@/pages/auth/useSendCode';
import { validate } from '@/shared/validate';
import logo from '../../../assets/fenlo-logo.png';
import background from './assets/signIn-bg1.png';
import { AccountInput } from './components/AccountInput';
import { Agreement } from './components/Agreement';
import { AuthBackground } from './components/AuthBackground';
import { ThirdPartyLogin } from './components/ThirdPartyLogin';
import { SignInType } from './types';
import { useThirdPartySignIn } from './useThirdPartySignIn';

export type Params = undefined;

export default function SignIn({ navigation }: PageProps<Params>) {
  const [isCaptchaShown, setIsCaptchaShown] = useState(false);
  const [isAgreed, setIsAgreed] = useState(false);
  // Typed by the one method used here. As the number is no state of this page, typing it does not
  // redraw the page.
  const account = useRef<{ getPhone(): string }>(null);
  const agreement = useRef<{ hint(): void }>(null);
  // Added to the logo's margin outside px: the inset is already in layout units, so with an inset
  // of 44 the margin is px(57) + 44.
  const { top } = useSafeAreaInsets();
  const { toastWarn } = useToast();
  const isLater = useLater();
  const { requestPermission } = usePrivacyCheck(false);
  const { signInWithWeChat, signInWithApple } = useThirdPartySignIn(navigation);
  const sendCode = useSendCode();

  // Again after each page that was read before agreeing.
  useFocusEffect(requestPermission);

  /** Nobody signs in, in whatever way, without the tick. */
  const ifAgreed = (action: () => void) => () => {
    // ifAgreed runs nothing itself but returns the handler for a press. The tick it sees is that
    // of the latest render, since changing isAgreed renders again and makes new handlers.
    if (isAgreed) return action();
    toastWarn('请先阅读并同意协议');
    // Besides the toast, tells the agreement row to draw attention to itself; the refused action
    // is dropped and has to be pressed again.
    agreement.current?.hint();
  };

  const send = async (ticket: string, randStr: string) => {
    const phone = account.current?.getPhone() ?? '';
    // Tick and number are looked at again because the captcha lies between the press and this
    // point. What the field holds now is what gets validated, sent and passed on, so the three
    // can't differ.
    if (!isAgreed || !validate.mobile(phone)) return;
    // AuthCode opens on top of this page, so going back from it returns to the number.
    if (await sendCode({ ticket, randStr, phoneNumber: phone }))
      navigation.navigate('AuthCode', { phone, type: SignInType.phone });
  };

  return (
    <View style={styles.page}>
      <AuthBackground picture={background}>
        <Image source={logo} style={[styles.logo, { marginTop: px(57) + top }]} alt="芬洛" />
        <Text style={styles.slogan}>探索，城市多元新体验</Text>
        <AccountInput ref={account} confirm={ifAgreed(() => setIsCaptchaShown(true))} />
        <ThirdPartyLogin
          wxLoginCallback={ifAgreed(signInWithWeChat)}
          appleLoginCallback={ifAgreed(signInWithApple)}
        />
        <Agreement ref={agreement} radio={isAgreed} onchange={setIsAgreed} />
      </AuthBackground>
      <CaptchaLayer
        isShown={isCaptchaShown}
        onClose={() => setIsCaptchaShown(false)}
        onTicket={(ticket, randStr) => void send(ticket, randStr)}
      />
      {isLater && <TextLayoutCalibrator />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  logo: { width: px(78), height: px(78) },
  slogan: { marginTop: px(20), fontSize: px(20), fontWeight: 'bold', color: colors.textOnDark },
});
