import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useKeyboard } from '@/hooks/useKeyboard';
import { Icon } from '@/icons/Icon';
import { TextField } from '@/platform/textField';
import background from '../assets/kongbai.png';

/** A password that can be shown while it is typed. */
export function PasswordInput({ onChangeText }: { onChangeText: (text: string) => void }) {
  const [text, setText] = useState('');
  const [isMasked, setIsMasked] = useState(true);
  const { InputRef } = useKeyboard();
  return (
    <View style={styles.field}>
      <Image source={background} blurRadius={10} style={styles.background} />
      <Icon name="$icon_login_password" size={20} />
      <TextField
        ref={InputRef}
        style={styles.input}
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
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    width: px(290),
    height: px(50),
    marginTop: px(19),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: px(22),
    paddingRight: px(20),
    borderRadius: px(28),
    borderWidth: px(2),
    borderColor: colors.textOnDark,
    overflow: 'hidden',
  },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    padding: 0,
    marginLeft: px(20),
    fontSize: px(16),
    color: colors.textOnDark,
  },
});
