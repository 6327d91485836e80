/*
 * Lays out, inside the AuthStep frame, a row with a code field and a resend label, then a password
 * field and a button. It takes no route params and keeps no state of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { TextField } from '@/platform/textField';
import { AuthStep } from './components/AuthStep';
import { FieldFrame, fieldInput } from './components/FieldFrame';
import { PasswordInput } from './components/PasswordInput';
import { WhiteButton } from './components/WhiteButton';

export type Params = undefined;

/** The layout for a new password. No flow belongs to it yet, and no page opens it. */
export default function SetNewPassword() {
  // Goes to the code field, the one text field laid out directly here.
  const { InputRef } = useKeyboard();
  return (
    <AuthStep title="设置新密码" hint="密码由8-16位数字组成">
      <FieldFrame>
        <TextField
          ref={InputRef}
          style={fieldInput}
          placeholder="请输入验证码"
          placeholderTextColor={colors.textOnDark}
          selectionColor={colors.textOnDark}
          keyboardType="number-pad"
          maxLength={4}
        />
        <Text style={styles.resend}>重新发送</Text>
      </FieldFrame>
      <PasswordInput onChangeText={() => {}} />
      <View style={styles.button}>
        <WhiteButton title="发送验证码" onPress={() => {}} />
      </View>
    </AuthStep>
  );
}

/**
 * The label's line height equals its height, 32, which centres its one line of text, and the
 * radius of 16 is half of that, which rounds the ends fully. The hidden overflow clips the
 * background to those corners, as iOS does not do so for a text by itself.
 */
const styles = StyleSheet.create({
  resend: {
    // Closer to the edge than a text.
    marginRight: -px(14),
    width: px(74),
    height: px(32),
    lineHeight: px(32),
    borderRadius: px(16),
    overflow: 'hidden',
    backgroundColor: colors.ground,
    color: colors.brand,
    fontSize: px(12),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  button: { marginTop: px(19) },
});
