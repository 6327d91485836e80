/*
 * Lays a cover with a waiting notice over the sign-up page, fading in when it is mounted and out
 * when it is removed; whether it is there at all is up to whoever renders it.
 */
import { StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { usePayInfo } from './context';

/** Covers the page while a payment runs. */
export function DuringPayment() {
  // The cover lies over the page's header, so it draws one of its own, and the way back still asks
  // before the sign-up is given up.
  const { goBack } = usePayInfo();
  return (
    <Animated.View entering={FadeIn} exiting={FadeOut} style={styles.cover}>
      <Header title="活动报名" goBack={goBack} />
      <View style={styles.middle}>
        <Icon name="$icon_activity_wait" size={px(58)} />
        <Text style={styles.text}>支付中，请稍候</Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Above the page's own header.
  cover: { ...StyleSheet.absoluteFill, zIndex: 1000, backgroundColor: colors.groundPage },
  middle: { flex: 1, paddingBottom: px(120), alignItems: 'center', justifyContent: 'center', gap: px(16) },
  text: { fontSize: px(15), color: colors.text },
});
