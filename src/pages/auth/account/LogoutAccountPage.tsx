import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CaptchaLayer } from '@/components/overlays/TCaptcha';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { useSendCode } from '@/pages/auth/useSendCode';
import { GiveUpList } from './GiveUpList';
import { GreyableButton } from './GreyableButton';
import { lastPoints, open, useGiveUpOptions } from './giveUpOptions';
import { VerifyPhoneType } from './VerifyPhoneType';

export interface Params {
  /** The bound number, to which the code goes. */
  phone: string;
}

const points = [
  open(1, '帐户中芬洛钱包费用结清', '芬洛钱包中如有余额，请在消费后或提现后再注销。'),
  open(
    2,
    '帐户中活动收款费用结清',
    [
      '当前如有未结束的活动，请退出活动后再注销创建的圈子当前如有未结束的活动，请解散活动后再注销。',
      '如直接注销，参与以及发布的当前活动会自动视为取消，涉及的费用将不可退还。',
    ].join('\n'),
  ),
  ...lastPoints(3),
];

/** The conditions under which an account can be deleted. */
export default function LogoutAccountPage({ navigation, route }: PageProps<Params>) {
  const { phone = '' } = route.params;
  const { options, handleSelectOption, computedSelectAll } = useGiveUpOptions(points);
  const [isAgreed, setIsAgreed] = useState(false);
  const [isCaptchaShown, setIsCaptchaShown] = useState(false);
  const { bottom } = useSafeAreaInsets();
  const sendCode = useSendCode();

  const send = async (ticket: string, randStr: string) => {
    if (!(await sendCode({ ticket, randStr, phoneNumber: phone }))) return;
    navigation.navigate('VerificationCodePage', { phone, type: VerifyPhoneType.LOGOUT });
  };

  return (
    <View style={styles.page}>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Header title="注销账号" />
        <Text style={styles.lead}>请确认您的账号是否满足以下注销条件</Text>
        <GiveUpList options={options} onSelect={handleSelectOption} />
      </ScrollView>
      <View style={[styles.footer, { paddingBottom: px(31) + bottom }]}>
        <Pressable
          role="checkbox"
          aria-label="我已阅读并同意芬洛账号注销协议"
          aria-checked={isAgreed}
          hitSlop={10}
          style={styles.agreement}
          onPress={() => setIsAgreed(!isAgreed)}
        >
          {isAgreed ? <Icon name="$radio" size={px(16)} /> : <View style={styles.circle} />}
          <Text style={styles.agreementText}>我已阅读并同意</Text>
          <Text role="link" style={styles.link} onPress={() => navigation.navigate('LogoutAgreementPage')}>
            芬洛账号注销协议
          </Text>
        </Pressable>
        <GreyableButton
          title="确认注销"
          isReady={computedSelectAll && isAgreed}
          containerStyle={styles.button}
          onPress={() => setIsCaptchaShown(true)}
        />
      </View>
      <CaptchaLayer
        isShown={isCaptchaShown}
        onClose={() => setIsCaptchaShown(false)}
        onTicket={(ticket, randStr) => void send(ticket, randStr)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.ground },
  content: { paddingBottom: px(140) },
  lead: { marginTop: px(20), fontSize: px(16), color: colors.text, textAlign: 'center' },
  footer: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    paddingTop: px(11),
    backgroundColor: colors.ground,
  },
  agreement: { alignSelf: 'center', flexDirection: 'row', alignItems: 'center' },
  circle: {
    width: px(15),
    height: px(15),
    borderWidth: 1,
    borderColor: colors.textMuted,
    borderRadius: px(7.5),
  },
  agreementText: { marginLeft: px(6), fontSize: px(12), color: colors.text },
  link: { fontSize: px(12), color: colors.link, textDecorationLine: 'underline' },
  button: { marginTop: px(11), marginHorizontal: px(40) },
});
