import { useAtomValue, useSetAtom } from 'jotai';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthCodeInput } from '@/components/form/AuthCodeInput';
import { useLoading } from '@/components/overlays/useLoading';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useCountdown } from '@/hooks/useCountdown';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { useResendCode } from '@/pages/auth/useResendCode';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { globalAtoms } from '@/services/atoms';
import { maskPhone } from '../phoneNumber';
import { GreyableButton } from './GreyableButton';
import { VerifyPhoneType } from './VerifyPhoneType';

export { VerifyPhoneType };

export interface Params {
  /** The number the code was sent to. */
  phone: string;
  type: VerifyPhoneType;
}

/** Takes the code that confirms a new number or the end of the account. Both sign the user out. */
export default function VerificationCodePage({ navigation, route }: PageProps<Params>) {
  const { phone = '', type } = route.params;
  const { top } = useSafeAreaInsets();
  const { time, start } = useCountdown();
  const resend = useResendCode(phone, start);
  const { loadingShow, loadingHide } = useLoading();
  const { toast, toastError } = useToast();
  const userId = useAtomValue(globalAtoms.UserId);
  const setToken = useSetAtom(globalAtoms.Token);

  const changePhone = async (smsCode: string) => {
    const reply = await apiCatalogue.verifySmsJurisdictionPhone({ phoneNumber: phone, smsCode });
    if (isOk(reply)) setToken('');
    else toastError(reasonOf(reply));
  };

  const deleteAccount = async (smsCode: string) => {
    loadingShow();
    const reply = await apiCatalogue.logoffUser({ phoneNum: phone, smsCode, userId });
    loadingHide();
    if (isOk(reply)) setToken('');
    else toast(reasonOf(reply));
  };

  const confirm = (smsCode: string) => {
    if (type === VerifyPhoneType.CHANGE_PHONE) void changePhone(smsCode);
    if (type === VerifyPhoneType.LOGOUT) void deleteAccount(smsCode);
  };

  return (
    <View style={styles.page}>
      <View style={[styles.content, { paddingTop: px(75) + top }]}>
        <Text style={styles.title}>请输入验证码</Text>
        <Text style={styles.sentTo}>已发送至+86 {maskPhone(phone)}</Text>
        <View style={styles.code}>
          <AuthCodeInput
            size={4}
            callback={confirm}
            borderColor={colors.line}
            finishColor={colors.textHint}
            focusColor={colors.text}
            textColor={colors.text}
          />
        </View>
        <GreyableButton
          title={time > 0 ? `重新发送 ${time}s` : '重新发送 '}
          isReady={time === 0}
          containerStyle={styles.resend}
          onPress={resend}
        />
      </View>
      <Pressable
        role="button"
        aria-label="返回"
        hitSlop={10}
        style={[styles.back, { top: top + px(12) }]}
        onPress={() => navigation.canGoBack() && navigation.goBack()}
      >
        <Icon name="$signUpBack" size={20} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  back: { position: 'absolute', left: px(15) },
  content: { paddingHorizontal: px(40) },
  title: { fontSize: px(24), fontWeight: 'bold', color: colors.text },
  sentTo: { marginTop: px(10), marginBottom: px(40), fontSize: px(14), color: colors.textMuted },
  // The boxes begin where the title does.
  code: { alignSelf: 'flex-start' },
  resend: { marginTop: px(43) },
});
