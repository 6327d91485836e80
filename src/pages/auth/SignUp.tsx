/*
 * Collects an avatar and a nickname, has the server check both, and passes them to SignUpInfo
 * together with what came in the route params. With a WeChat accessToken the two are filled in
 * from that profile; without one the nickname starts from a draft. Either can be changed before
 * going on. Nothing is registered on this page.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { useAvatarPicker } from '@/components/media/useAvatarPicker';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useKeyboard } from '@/hooks/useKeyboard';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { TextField } from '@/platform/textField';
import { apiCatalogue } from '@/services/api';
import { profileBytes } from '@/shared/profileRules';
import { validate } from '@/shared/validate';
import { SignUpPage } from './components/SignUpPage';
import type { SignInKind, WeChatParams } from './types';
import { useDraft } from './useDraft';

export interface Params extends WeChatParams {
  phone: string;
  type?: SignInKind;
  smsCode: string;
  appleId?: string;
  headImgUrl?: string;
  userNick?: string;
}

/**
 * The field's maxLength until the first edit; after that handleNicknameChange works it out from
 * the text.
 */
const FIRST_LIMIT = 32;

/** The first step of a new account: an avatar and a nickname. */
export default function SignUp({ navigation, route }: PageProps<Params>) {
  const { accessToken, openId, unionId, type, phone, smsCode, appleId } = route.params;
  const [headImgUrl, setHeadImgUrl] = useState('');
  // WeChat's name comes anew each time, and is nobody's who goes on without WeChat.
  const [userNick, setUserNick] = useDraft(accessToken ? undefined : 'userNick');
  // State, because the allowance is set by profileBytes while maxLength counts characters. How
  // many characters fit depends on which ones are typed.
  const [limit, setLimit] = useState(FIRST_LIMIT);
  const { InputRef } = useKeyboard();
  const { toast } = useToast();
  const { request } = useRequest();
  const handleSelectImage = useAvatarPicker(setHeadImgUrl);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the WeChat profile is read once, when the page opens.
  useEffect(() => {
    // Without a token there is no WeChat profile to ask for, and avatar and nickname stay as they
    // started.
    if (!accessToken) return;
    const call = () => apiCatalogue.loginGetWeChatUserInfo({ accessToken, openId, unionId });
    void request(call, { say: toast }).then((reply) => {
      // A failed request leaves both fields to be filled in by hand.
      if (!reply) return;
      setHeadImgUrl(reply.data.headImgUrl);
      setUserNick(reply.data.userNick);
    });
  }, []);

  // Sets the next maxLength and cuts the text by the same allowance. The cut is what holds the
  // rule: the maxLength in force during an edit was worked out from the text before it, so a paste
  // of other characters could exceed the allowance.
  const handleNicknameChange = (text: string) => {
    setLimit(validate.getMaxLen(text, profileBytes.userNick));
    setUserNick(validate.subStringbyLength(text, profileBytes.userNick).subString);
  };

  // A blank address counts as no avatar, just as a nickname of spaces alone counts as none below.
  const hasAvatar = headImgUrl.trim() !== '';
  // The button can be pressed even when this is false, so that a press can say what is missing.
  // The avatar is named first: with both missing, the toast asks for the avatar, and once that is
  // there, for the nickname.
  const isReady = hasAvatar && userNick.trim() !== '';

  // Goes on only after the server has accepted nickname and avatar together. Otherwise the page
  // stays open with both still filled in.
  const handleToSignUpInfo = async () => {
    const call = () => apiCatalogue.nickAndImgCheck({ userAvatarUrl: headImgUrl, userNick });
    if (!(await request(call, { say: toast }))) return;
    // Fields of a way that was not used are undefined here, and are passed on as such.
    const identity = { unionId, accessToken, openId, appleId };
    navigation.navigate('SignUpInfo', { userNick, headImgUrl, type, smsCode, phone, ...identity });
  };

  return (
    <SignUpPage>
      <Text style={styles.title}>选择头像</Text>
      <View style={styles.avatar}>
        {headImgUrl ? (
          <View style={styles.frame}>
            <Image source={{ uri: headImgUrl }} resizeMode="cover" style={styles.picture} />
          </View>
        ) : (
          <Icon name="$signUpAvatarEmpty" size={px(110)} />
        )}
        <Icon
          name="$signUpUpload"
          size={px(37)}
          aria-label="选择头像"
          style={styles.upload}
          onPress={handleSelectImage}
        />
      </View>
      <View style={styles.field}>
        <Icon name="$signUpNickname" size={px(20)} />
        <TextField
          ref={InputRef}
          style={styles.input}
          value={userNick}
          onChangeText={handleNicknameChange}
          placeholder="昵称不超过15个字"
          aria-label="昵称"
          maxLength={limit}
        />
      </View>
      <Pressable
        role="button"
        aria-label="下一步"
        onPress={() => (isReady ? void handleToSignUpInfo() : toast(hasAvatar ? '请输入昵称' : '请选择头像'))}
      >
        <Icon name={isReady ? '$signUpNextConfirm' : '$signUpNext'} size={px(55)} />
      </Pressable>
    </SignUpPage>
  );
}

/**
 * The numbers fit together: a picture of 102 with 4 of padding on both sides fills the frame of
 * 110, and radii of 51 and 55 are half the sizes, making circles. The avatar box is 128 high, so
 * the upload icon of 37 at its bottom covers 91 to 128 and lies about half over the edge of the
 * picture.
 */
const styles = StyleSheet.create({
  title: { marginTop: px(80), fontSize: px(24), fontWeight: 'bold', color: colors.text },
  avatar: { marginTop: px(40), width: px(110), height: px(128), alignItems: 'center' },
  frame: {
    width: px(110),
    height: px(110),
    padding: px(4),
    borderRadius: px(55),
    backgroundColor: colors.ground,
    boxShadow: '0 4px 16px rgba(255, 141, 26, 0.25)',
  },
  picture: { width: px(102), height: px(102), borderRadius: px(51) },
  upload: { position: 'absolute', bottom: 0 },
  field: {
    marginTop: px(40),
    marginBottom: px(42),
    height: px(50),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    paddingHorizontal: px(20),
    borderRadius: px(25),
    backgroundColor: colors.ground,
  },
  input: { width: px(214), height: '100%', padding: 0, fontSize: px(18), color: colors.text },
});
