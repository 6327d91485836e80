/*
 * Edits the phone number, e-mail and WeChat name of the applicant, and has the phone number proven
 * by a code sent to it. The contact data lives in the shared form; only the typed code and whether
 * one was requested are kept here. Requesting a code swaps the first button for one that counts
 * down and opens the code field. Leaving that field asks the form to confirm the code, and the
 * result comes back through smsFlag and smsPhone.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { RequiredStar } from '@/components/cells/MenuListCell/parts';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useCountdown } from '@/hooks/useCountdown';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { goldFace } from '../gold';
import { useApplyForm } from './ApplyFormContext';
import { InputRow, Place, Section } from './parts';

const MOST_CODE_DIGITS = 6;

/**
 * A missing onPress is what makes the button grey and disabled, so a caller shows the waiting
 * state just by leaving it out.
 */
const CodeButton = ({ title, onPress }: { title: string; onPress?: () => void }) => (
  <Button
    title={title}
    disabled={!onPress}
    look={onPress ? 'full' : 'grey'}
    linearGradientProps={onPress && goldFace}
    containerStyle={styles.button}
    disabledStyle={styles.waiting}
    textStyle={styles.buttonText}
    onPress={onPress}
  />
);

/** Counts from the moment when it is first shown. */
function ResendButton({ send }: { send: () => boolean }) {
  const { time, start } = useCountdown();
  if (time > 0) return <CodeButton title={`已发送${time}`} />;
  // The count starts over only if send returns true. With an empty phone number it returns false,
  // and the button stays ready for another try.
  return <CodeButton title="重新获取" onPress={() => send() && start()} />;
}

/** How the platform reaches whoever applies. The number counts once its code is confirmed. */
export function OfficialApplyContact() {
  const { form, handleContactChange: change, handleCodeChange, confirmCode } = useApplyForm();
  const { phone, smsFlag, smsPhone, email, wxAccount } = form.contactData;
  const [code, setCode] = useState('');
  const [isSent, setIsSent] = useState(false);
  const { toast, toastSuccess, toastError } = useToast();
  // The flag alone isn't enough: the confirmed number must also be the one now in the field. A
  // code confirmed for one number proves nothing about another typed since.
  const isProven = smsFlag && smsPhone === phone;

  // The text is kept twice: locally to fill the field, and in the form because confirmCode is
  // called without it. Setting only one would let the field and the code to be confirmed drift
  // apart.
  const write = (text: string) => {
    setCode(text);
    handleCodeChange(text);
  };
  /** Whether the wait for the code begins: it runs its time whatever the answer is. */
  const send = () => {
    // Nothing may change before this check, or an empty number would open the code field and start
    // the countdown.
    if (!phone) {
      toast('请输入手机号码');
      return false;
    }
    // On the first request this mounts ResendButton, which begins its count by being shown. It is
    // never set back, so later requests go through that same button.
    setIsSent(true);
    // A code typed for the earlier message is cleared from both the field and the form.
    write('');
    // Also a number that was proven too long ago gets a field for its code again.
    change({ smsFlag: false });
    // The request isn't awaited, because the caller needs the return value at once to start its
    // count. The reply only chooses which toast appears.
    void apiCatalogue.sendPhoneSmsCode({ phoneNumber: phone }).then((reply) => {
      if (isOk(reply)) toastSuccess('发送成功，请注意查收');
      else toastError(reasonOf(reply));
    });
    return true;
  };

  // The middle of the code row holds one of three things: the field once a code was requested, the
  // mark once the number is proven, or an empty space of the same flex that keeps the button at
  // the right edge.
  return (
    <Section title="联系方式">
      <InputRow
        place="phone"
        title="手机号"
        placeholder="请输入手机号码"
        maxLength={11}
        keyboardType="number-pad"
        value={phone}
        onChange={(text) => change({ phone: text, smsFlag: false })}
      />
      <Place place="smsFlag">
        <View style={styles.row}>
          <View>
            <RequiredStar />
            <Text style={styles.title}>验证码</Text>
          </View>
          {isSent && !isProven && (
            <TextField
              aria-label="验证码"
              placeholder="请输入验证码"
              keyboardType="number-pad"
              autoComplete="sms-otp"
              textContentType="oneTimeCode"
              maxLength={MOST_CODE_DIGITS}
              value={code}
              onChangeText={write}
              onBlur={() => void confirmCode()}
              style={styles.code}
            />
          )}
          {isProven && (
            <View style={styles.proven}>
              <Icon name="$icon_check" size={px(14)} />
              <Text style={styles.provenText}>已验证</Text>
            </View>
          )}
          {!isSent && !isProven && <View style={styles.code} />}
          {isSent ? <ResendButton send={send} /> : <CodeButton title="获取" onPress={send} />}
        </View>
      </Place>
      <InputRow
        place="email"
        title="邮箱"
        placeholder="请输入邮箱"
        maxLength={40}
        keyboardType="email-address"
        value={email}
        onChange={(text) => change({ email: text })}
      />
      <InputRow
        place="wxAccount"
        title="微信号"
        isOptional
        placeholder="选填"
        maxLength={20}
        value={wxAccount}
        onChange={(text) => change({ wxAccount: text })}
      />
    </Section>
  );
}

/**
 * Here minWidth 0 lets the code field shrink beside the fixed title and button, and waiting keeps
 * the disabled button at full opacity so its countdown stays readable.
 */
const styles = StyleSheet.create({
  row: { height: px(48), paddingHorizontal: px(18), flexDirection: 'row', alignItems: 'center' },
  title: { ...textStyles.body, width: px(104) },
  code: { flex: 1, minWidth: 0, height: '100%', padding: 0, fontSize: px(14) },
  proven: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: px(4) },
  provenText: { ...textStyles.hint, color: colors.success },
  button: { width: px(64), height: px(28), borderRadius: px(4) },
  waiting: { opacity: 1 },
  buttonText: { fontSize: px(12), fontWeight: 'normal' },
});
