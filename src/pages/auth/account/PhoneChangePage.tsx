import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { MenuItemType, MenuListCell } from '@/components/cells/MenuListCell';
import { CaptchaLayer } from '@/components/overlays/TCaptcha';
import { Header } from '@/components/page/Header';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { useSendCode } from '@/pages/auth/useSendCode';
import { PHONE_LENGTH, phoneDigits } from '../phoneNumber';
import { GreyableButton } from './GreyableButton';
import { phonePage } from './styles';
import { VerifyPhoneType } from './VerifyPhoneType';

export interface Params {
  /** The number that is bound now. */
  phone: string;
  type: VerifyPhoneType;
}

/** Takes the new number and has a code sent to it. */
export default function PhoneChangePage({ navigation, route }: PageProps<Params>) {
  const [entered, setEntered] = useState('');
  const [isCaptchaShown, setIsCaptchaShown] = useState(false);
  const { toast } = useToast();
  const sendCode = useSendCode();

  const start = () => {
    if (entered === route.params.phone) toast('请输入非当前绑定手机号码');
    else setIsCaptchaShown(true);
  };

  const send = async (ticket: string, randStr: string) => {
    if (!(await sendCode({ ticket, randStr, phoneNumber: entered }))) return;
    navigation.navigate('VerificationCodePage', { phone: entered, type: VerifyPhoneType.CHANGE_PHONE });
  };

  return (
    <View style={styles.page}>
      <ScrollView style={phonePage.page} keyboardShouldPersistTaps="handled">
        <Header title="更换手机号" />
        <Text style={phonePage.caption}>更换手机号码后，下次可以使用新手机号登录</Text>
        <View style={phonePage.card}>
          <MenuListCell
            type={MenuItemType.INPUT}
            title="手机号"
            placeholder="请填写新的手机号"
            keyboardType="decimal-pad"
            value={entered}
            // Shows what counts, also when a digit too many has changed nothing.
            textInputProps={{ value: entered }}
            onChangeText={(text) => setEntered(phoneDigits(text))}
          />
        </View>
        <GreyableButton
          title="获取验证码"
          isReady={entered.length === PHONE_LENGTH}
          containerStyle={phonePage.button}
          onPress={start}
        />
      </ScrollView>
      <CaptchaLayer
        isShown={isCaptchaShown}
        onClose={() => setIsCaptchaShown(false)}
        onTicket={(ticket, randStr) => void send(ticket, randStr)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
