/*
 * A framed text field that masks its text until the eye icon is tapped. It holds the text itself
 * and reports each change upward, so a parent learns the password but can't set or clear it
 * through props; unmounting drops it.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import { FieldFrame, fieldInput } from './FieldFrame';

/** A password that can be shown while it is typed. */
export function PasswordInput({ onChangeText }: { onChangeText: (text: string) => void }) {
  const [text, setText] = useState('');
  // Masked again at each mount. The flag drives both `secureTextEntry` and the icon's label, which
  // names what the next tap will do, not the present state.
  const [isMasked, setIsMasked] = useState(true);
  const { InputRef } = useKeyboard();
  return (
    <FieldFrame style={styles.field}>
      <Icon name="$icon_login_password" size={20} />
      <TextField
        ref={InputRef}
        style={[fieldInput, styles.input]}
        value={text}
        onChangeText={(next) => {
          setText(next);
          onChangeText(next);
        }}
        placeholder="请输入密码"
        aria-label="密码"
        placeholderTextColor={colors.textOnDark}
        selectionColor={colors.textOnDark}
        maxLength={16}
        secureTextEntry={isMasked}
      />
      <Icon
        name="$btn_login_see"
        size={20}
        aria-label={isMasked ? '显示密码' : '隐藏密码'}
        onPress={() => setIsMasked(!isMasked)}
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({ field: { marginTop: px(19) }, input: { marginLeft: px(20) } });
