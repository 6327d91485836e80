import { Image, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import background from '../assets/kongbai.png';
import { phoneDigits } from '../phoneNumber';

/** A mainland mobile number. Whatever is typed or pasted, only its digits stay. */
export function PhoneField({ value, onChange }: { value: string; onChange: (digits: string) => void }) {
  const { InputRef } = useKeyboard();
  return (
    <View style={styles.field}>
      <Image source={background} blurRadius={10} style={styles.background} />
      <Text style={styles.prefix}>+86</Text>
      <Icon name="$icon_login_down" size={16} style={styles.arrow} />
      <TextField
        ref={InputRef}
        style={styles.input}
        value={value}
        onChangeText={(text) => onChange(phoneDigits(text))}
        placeholder="请输入电话号码"
        aria-label="手机号"
        placeholderTextColor={colors.textOnDark}
        keyboardType="number-pad"
        cursorColor={colors.textOnDark}
        autoComplete="tel-national"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    width: px(290),
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: px(22),
    borderRadius: px(28),
    borderWidth: px(2),
    borderColor: colors.textOnDark,
    overflow: 'hidden',
  },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  prefix: { fontSize: px(16), color: colors.textOnDark },
  arrow: { marginHorizontal: px(8) },
  input: { flex: 1, height: '100%', padding: 0, fontSize: px(16), color: colors.textOnDark },
});
