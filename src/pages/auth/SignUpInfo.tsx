/*
 * Collects sex and birthday, joins them with what the earlier pages passed along, and sends the
 * registration in one request. Success is handled as a login is in AuthCode: the reply goes to
 * signInSuccessful, then the user info is fetched. This page does not navigate itself after that.
 * A failure shows the reason and, if the msg says that something has expired, leads back to the
 * start of the stack.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { DatePickerView } from '@/components/form/DatePickerView';
import { useLoading } from '@/components/overlays/useLoading';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useGetUserInfo } from '@/hooks/useGetUserInfo';
import { useSinglePress } from '@/hooks/useSinglePress';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { SignUpPage } from './components/SignUpPage';
import type { SignInKind, WeChatParams } from './types';

export interface Params extends WeChatParams {
  userNick: string;
  headImgUrl: string;
  type?: SignInKind;
  smsCode: string;
  phone?: string;
  appleId?: string;
}

type Sex = 'female' | 'male';

/**
 * The colour serves twice: as the background of a chosen tile and as the text of one that is not.
 * "as const" keeps names and codes as literal types, so a mistyped icon name can be caught where
 * it is used.
 */
const sexes = {
  female: {
    label: '女生',
    colour: '#FFA8BD',
    icon: '$icon_login_female_unselect',
    chosenIcon: '$sign_up_female_select',
    code: 'F',
  },
  male: {
    label: '男生',
    colour: '#90BFF5',
    icon: '$icon_login_male_unselect',
    chosenIcon: '$sign_up_male_select',
    code: 'M',
  },
} as const;

/** The second step of a new account: sex and birthday. Registering signs the person in. */
export default function SignUpInfo({ navigation, route }: PageProps<Params>) {
  // The phone is optional in the params, but is sent as a string, so a missing one becomes ''. The
  // accessToken is not read: the request names the WeChat user by openId and unionId.
  const { userNick, headImgUrl, smsCode, phone = '', unionId, openId, appleId } = route.params;
  // Undefined until a tile is pressed, and no press sets it back. Until then the button is
  // disabled and the picker is told to leave out the constellation.
  const [sex, setSex] = useState<Sex>();
  // What is sent if the picker reports nothing. Date and constellation share one state, so a
  // report replaces both and they can't come from different days. The sign gets its last character
  // on the way in: "金牛" is kept as "金牛座".
  const [birthday, setBirthday] = useState({ userBirthday: '1993/05/20', userConstellation: '' });
  const { loadingShow, loadingHide } = useLoading();
  const { toast } = useToast();
  const { signInSuccessful, getUserInfo } = useGetUserInfo();

  const register = useSinglePress(async () => {
    loadingShow();
    // Several fields change names for the request: openId becomes appOpenid, unionId wxUnionid,
    // and the sex its one-letter code, so "female" is sent as "F". The 'N' covers an undefined
    // sex, which the disabled button keeps from getting here.
    const reply = await apiCatalogue.userRegister({
      mobilePhone: phone,
      userAvatarUrl: headImgUrl,
      userNick,
      userSex: sex ? sexes[sex].code : 'N',
      ...birthday,
      smsCode,
      appOpenid: openId,
      wxUnionid: unionId,
      appleId,
    });
    // Loading ends before the reply is looked at, so the failure branch with its early return does
    // not leave it showing.
    loadingHide();
    if (!isOk(reply)) {
      toast(reasonOf(reply));
      // Another code, or another proof by WeChat or Apple, is to be had on the first page only.
      if (reply?.msg.includes('已失效')) navigation.popToTop();
      // After other failures the page and its choices are still there, and the button can be
      // pressed again.
      return;
    }
    // Reached with a good reply alone. The user info comes second and is not waited for.
    signInSuccessful(reply);
    void getUserInfo();
  });

  return (
    <SignUpPage
      footer={
        <Button
          title="开启你的旅程吧"
          disabled={!sex}
          look={sex ? 'full' : 'grey'}
          containerStyle={styles.start}
          disabledStyle={styles.inert}
          onPress={register}
        />
      }
    >
      <Text style={styles.title}>你的性别是</Text>
      <View style={styles.tiles} role="radiogroup">
        {(['female', 'male'] as const).map((kind) => {
          const { label, colour, icon, chosenIcon } = sexes[kind];
          // Both tiles are compared with the one state, so choosing one clears the other.
          const isChosen = kind === sex;
          return (
            <Pressable
              key={kind}
              role="radio"
              aria-checked={isChosen}
              style={[styles.tile, isChosen && { backgroundColor: colour }]}
              onPress={() => setSex(kind)}
            >
              <Icon name={isChosen ? chosenIcon : icon} size={px(46)} />
              <Text style={[styles.label, { color: isChosen ? colors.textOnDark : colour }]}>{label}</Text>
            </Pressable>
          );
        })}
      </View>
      <Text style={styles.title}>你的生日是</Text>
      <DatePickerView
        constellation={!!sex}
        sex={sex}
        onChange={({ date, constellation }) =>
          setBirthday({ userBirthday: date, userConstellation: `${constellation}座` })
        }
      />
      <View style={styles.space} />
    </SignUpPage>
  );
}

/**
 * The start button is positioned absolutely and takes no room in the layout. It reaches 30 + 50 =
 * 80 up from the bottom, and the empty space of 100 after the picker lets the last content clear
 * it. The inert style sets the opacity to 1, so a disabled button shows its grey in full.
 */
const styles = StyleSheet.create({
  title: {
    marginTop: px(40),
    marginBottom: px(30),
    fontSize: px(24),
    fontWeight: 'bold',
    color: colors.text,
  },
  tiles: { flexDirection: 'row', gap: px(39) },
  tile: {
    width: px(100),
    height: px(100),
    borderRadius: px(25),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  label: { marginTop: px(6), fontSize: px(14), fontWeight: 'bold' },
  space: { height: px(100) },
  start: { position: 'absolute', left: px(42), right: px(42), bottom: px(30), height: px(50) },
  inert: { opacity: 1, backgroundColor: colors.line },
});
