import { Image, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { useStatusBar } from '@/hooks/useStatusBar';
import nobody from '../../../../../assets/mine/logoff.png';
import background from '../../../../../assets/mine/mine_bg.png';

/** What is left of a deleted account. */
export function Logoff() {
  const { statusBarHeight } = useStatusBar();
  return (
    <View style={styles.page}>
      <Image source={background} style={styles.background} alt="" />
      <View style={[styles.who, { marginTop: statusBarHeight + px(54) }]}>
        <Text role="heading" style={styles.name}>
          用户已注销
        </Text>
        <Image source={nobody} style={styles.picture} alt="" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  background: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: screenWidth,
    height: (screenWidth * 250) / 375,
  },
  who: { paddingHorizontal: px(20), flexDirection: 'row', justifyContent: 'space-between' },
  name: { fontSize: px(22), lineHeight: px(30), fontWeight: 'bold', color: colors.text },
  picture: {
    width: px(84),
    height: px(84),
    borderRadius: px(42),
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.08)',
  },
});
