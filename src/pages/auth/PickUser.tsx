/*
 * Lets a person without an account choose between signing up with a WeChat identity and without
 * one; both ways lead to SignUp. The WeChat way gets the identity first, asks the server whether
 * it already has an account, and goes on if not. What came in the route params is passed along
 * unchanged. SignUp opens on top of this page, so going back returns to the choice.
 */
import { Image, Pressable, StatusBar, StyleSheet, Text, View } from 'react-native';
import { useRequest } from '@/components/overlays/useRequest';
import { colors, gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useSinglePress } from '@/hooks/useSinglePress';
import { useStatusBar } from '@/hooks/useStatusBar';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue } from '@/services/api';
import { weChatSignIn } from '@/services/weChatSignIn';
import background from './assets/pick_user_bg.png';
import type { SignInKind } from './types';

export interface Params {
  phone: string;
  type?: SignInKind;
  /**
   * Not checked here; it travels on through SignUp and is sent with the registration.
   */
  smsCode: string;
  appleId?: string;
}

/** A new account: with the user's WeChat identity, or without. */
export default function PickUser({ navigation, route }: PageProps<Params>) {
  const { phone, type, smsCode, appleId } = route.params;
  const { EmptyStatusBar } = useStatusBar();
  const { toast } = useToast();
  const { request } = useRequest();

  // weChatSignIn can end in three ways here: an identity goes on, false gets a toast, and anything
  // else falsy ends quietly. A rejection is turned into undefined, so it counts as the quiet end.
  const handleAuthorize = useSinglePress(async () => {
    const identity = await weChatSignIn().catch(() => undefined);
    // Has to come before the general falsy test, which would swallow false without a word.
    if (identity === false) return toast('微信授权失败');
    if (!identity) return;
    // Renamed to fit the route params of the sign-up pages; SignUpInfo turns openId back into
    // appOpenid for its request.
    const { unionId, accessToken, appOpenid: openId } = identity;
    // The same question as BindPhone asks about a number, put here for the WeChat union id.
    const call = () => apiCatalogue.phoneNumberIsRegistered({ wxUnionid: unionId });
    const reply = await request(call, { say: toast });
    // Truthy data means the identity is taken, and the user stays here. A reply with falsy data
    // opens SignUp. With no reply neither branch runs.
    if (reply?.data) toast('该微信已被绑定');
    else if (reply)
      navigation.navigate('SignUp', { type, phone, accessToken, openId, unionId, smsCode, appleId });
  });

  // Leaves out the three WeChat fields. SignUp takes the missing accessToken as the sign to load
  // no WeChat profile and to use the kept nickname draft instead.
  const handleToSign = () => navigation.navigate('SignUp', { type, phone, smsCode, appleId });

  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      <Image source={background} resizeMode="cover" style={styles.background} />
      <EmptyStatusBar />
      <Pressable role="button" aria-label="返回" style={styles.back} onPress={() => navigation.goBack()}>
        <Icon name="$signUpBack" size={20} />
      </Pressable>
      <Text style={styles.title}>请Pick你的身份</Text>
      <Pressable role="button" aria-label="老用户，使用微信账号" onPress={handleAuthorize}>
        <LinearGradient
          colors={gradients.brand}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={[styles.button, styles.known]}
        >
          <Text style={styles.knownTitle}>老用户</Text>
          <Text style={styles.badge}>微信账号</Text>
        </LinearGradient>
      </Pressable>
      <Pressable role="button" style={[styles.button, styles.fresh]} onPress={handleToSign}>
        <Text style={styles.freshTitle}>新用户</Text>
      </Pressable>
    </View>
  );
}

/**
 * The background is positioned absolutely and comes before the other content, so it lies behind
 * and takes no room in the column. The badge is absolute too, which keeps the title beside it
 * centred in the button.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.ground },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  back: {
    alignSelf: 'flex-start',
    width: px(30),
    height: px(30),
    marginTop: px(11),
    marginLeft: px(30),
    justifyContent: 'center',
  },
  title: { marginTop: px(161), fontSize: px(24), fontWeight: 'bold', color: colors.text },
  button: {
    width: px(240),
    height: px(55),
    borderRadius: px(30),
    alignItems: 'center',
    justifyContent: 'center',
  },
  known: { marginTop: px(56) },
  knownTitle: { fontSize: px(18), fontWeight: 'bold', color: colors.textOnDark },
  badge: {
    position: 'absolute',
    top: px(8),
    right: px(36),
    paddingHorizontal: px(4),
    borderRadius: px(6),
    borderWidth: 1,
    borderColor: colors.textOnDark,
    fontSize: px(10),
    color: colors.textOnDark,
  },
  fresh: { marginTop: px(28), borderWidth: 1, borderColor: colors.brand, backgroundColor: colors.ground },
  freshTitle: { fontSize: px(18), fontWeight: 'bold', color: colors.brand },
});
