/*
 * A framed number field behind a fixed +86. The parent owns the value, and each edit passes
 * through `phoneDigits` first, so a pasted "+86 138-0000-1234" reaches it as 13800001234.
 */
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import { phoneDigits } from '../phoneNumber';
import { FieldFrame, fieldInput } from './FieldFrame';

/** A mainland mobile number. Whatever is typed or pasted, only its digits stay. */
export function PhoneField({ value, onChange }: { value: string; onChange: (digits: string) => void }) {
  // The field sets no `maxLength` of its own: a limit of 11 would cut a pasted number before its
  // prefix and separators are removed. `phoneDigits` shortens it afterwards.
  const { InputRef } = useKeyboard();
  return (
    <FieldFrame>
      <Text style={styles.prefix}>+86</Text>
      <Icon name="$icon_login_down" size={16} style={styles.arrow} />
      <TextField
        ref={InputRef}
        style={fieldInput}
        value={value}
        onChangeText={(text) => onChange(phoneDigits(text))}
        placeholder="请输入电话号码"
        aria-label="手机号"
        placeholderTextColor={colors.textOnDark}
        keyboardType="number-pad"
        cursorColor={colors.textOnDark}
        autoComplete="tel-national"
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  prefix: { fontSize: px(16), color: colors.textOnDark },
  arrow: { marginHorizontal: px(8) },
});
