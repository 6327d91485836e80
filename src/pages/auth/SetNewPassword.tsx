import { Image, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { TextField } from '@/platform/textField';
import fieldBackground from './assets/kongbai.png';
import { AuthStep } from './components/AuthStep';
import { PasswordInput } from './components/PasswordInput';
import { WhiteButton } from './components/WhiteButton';

export type Params = undefined;

/** The layout for a new password. No flow belongs to it yet, and no page opens it. */
export default function SetNewPassword() {
  const { InputRef } = useKeyboard();
  return (
    <AuthStep title="设置新密码" hint="密码由8-16位数字组成">
      <View style={styles.field}>
        <Image source={fieldBackground} blurRadius={10} style={styles.background} />
        <TextField
          ref={InputRef}
          style={styles.input}
          placeholder="请输入验证码"
          placeholderTextColor={colors.textOnDark}
          selectionColor={colors.textOnDark}
          keyboardType="number-pad"
          maxLength={4}
        />
        <Text style={styles.resend}>重新发送</Text>
      </View>
      <PasswordInput onChangeText={() => {}} />
      <View style={styles.button}>
        <WhiteButton title="发送验证码" onPress={() => {}} />
      </View>
    </AuthStep>
  );
}

const styles = StyleSheet.create({
  field: {
    width: px(290),
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: px(22),
    paddingRight: px(8),
    borderRadius: px(28),
    borderWidth: px(2),
    borderColor: colors.textOnDark,
    overflow: 'hidden',
  },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  input: { flex: 1, height: '100%', padding: 0, fontSize: px(16), color: colors.textOnDark },
  resend: {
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
