/*
 * Draws the phone number field with one of two forms under it: one asks for an SMS code, the other
 * takes a password. The number is held above both forms, so it survives a switch between them,
 * while the password lives in its own form and is lost when that unmounts. A parent reads the
 * number through `getPhone` on the ref, since `confirm` passes no argument.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useSinglePress } from '@/hooks/useSinglePress';
import { validate } from '@/shared/validate';
import { type SignInKind, SignInType } from '../types';
import { useDraft } from '../useDraft';
import { FadingForm } from './FadingForm';
import { PasswordInput } from './PasswordInput';
import { PhoneField } from './PhoneField';
import { WhiteButton } from './WhiteButton';

interface FormProps {
  phone: string;
  changeSignInType: () => void;
}

function CodeLogin({ phone, confirm }: FormProps & { confirm: () => void }) {
  const isReady = validate.mobile(phone);
  const send = useSinglePress(confirm);
  return (
    <View style={styles.codeButton}>
      <WhiteButton title="发送验证码" isReady={isReady} onPress={send} />
    </View>
  );
}

function PasswordLogin({ phone, changeSignInType }: FormProps) {
  const [password, setPassword] = useState('');
  // The empty password is ruled out on its own, so the result doesn't hang on what `enOrNum` says
  // of an empty text.
  const isReady = validate.mobile(phone) && password !== '' && validate.enOrNum(password);
  return (
    <>
      <PasswordInput onChangeText={setPassword} />
      <View style={styles.links}>
        <Text style={styles.link}>忘记密码</Text>
        <Pressable role="button" onPress={changeSignInType}>
          <Text style={styles.link}>验证码登录</Text>
        </Pressable>
      </View>
      <WhiteButton title="登录" isReady={isReady} color="#FFDEBD" onPress={() => {}} />
    </>
  );
}

interface AccountInputProps {
  /** The send-code button was pressed with a valid number. */
  confirm: () => void;
  ref: Ref<{ getPhone(): string }>;
}

/** The number, and below it what it is signed in with. */
export function AccountInput({ confirm, ref }: AccountInputProps) {
  const [phone, setPhone] = useDraft('phone');
  const [mode, setMode] = useState<SignInKind>(SignInType.phone);
  // Rebuilt when the number changes; with an empty dependency list `getPhone` would go on
  // returning the number of the first render.
  useImperativeHandle(ref, () => ({ getPhone: () => phone }), [phone]);

  // False until the first switch, so the form that the page opens with stands still and only later
  // ones fade in.
  const [hasChanged, setHasChanged] = useState(false);
  const changeSignInType = () => {
    setHasChanged(true);
    setMode(mode === SignInType.phone ? SignInType.password : SignInType.phone);
  };
  const form = { phone, changeSignInType };
  const fields =
    mode === SignInType.phone ? <CodeLogin {...form} confirm={confirm} /> : <PasswordLogin {...form} />;
  // The key changes with the mode and so remounts FadingForm at each switch; without it the
  // entering animation would run for the first switch only.
  return (
    <View style={styles.inputs}>
      <PhoneField value={phone} onChange={setPhone} />
      {hasChanged ? <FadingForm key={mode}>{fields}</FadingForm> : <View style={styles.form}>{fields}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  inputs: { marginTop: px(40), alignItems: 'center' },
  form: { alignItems: 'center' },
  codeButton: { marginTop: px(19) },
  links: {
    width: px(290),
    marginTop: px(15),
    marginBottom: px(30),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  link: { fontSize: px(14), color: colors.textOnDark },
});
