import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import logo from './assets/img_login_logo.png';

export type Params = undefined;

const documents = [
  { title: '芬洛用户使用协议', route: 'UserAgreement' },
  { title: '隐私条例', route: 'Privacy' },
  { title: '信息第三方共享清单', route: 'ThirdPartySharingPage' },
] as const;

/** What Fenlo is, and the documents about it. */
export default function AboutFenlo({ navigation }: PageProps<Params>) {
  return (
    <View style={styles.page}>
      <Header title="关于芬洛" />
      <Image source={logo} style={styles.logo} alt="芬洛" />
      <Text style={styles.slogan}>探索，城市多元体验</Text>
      <View style={styles.card}>
        {documents.map(({ title, route }, index) => (
          <Pressable
            key={route}
            role="button"
            style={({ pressed }) => [styles.row, index > 0 && styles.ruled, pressed && styles.pressed]}
            onPress={() => navigation.navigate(route)}
          >
            <Text style={styles.title}>{title}</Text>
            <Icon name="$icon_common_back_white" size={px(12)} />
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  logo: { width: px(78), height: px(78), marginTop: px(50), alignSelf: 'center' },
  slogan: { ...textStyles.title, marginTop: px(14), textAlign: 'center' },
  card: { marginTop: px(72), marginHorizontal: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  row: {
    marginHorizontal: px(15),
    paddingVertical: px(18),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  pressed: { opacity: 0.6 },
  title: { fontSize: px(15), color: colors.text },
});
