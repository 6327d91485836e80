import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { SvgPicture } from '@/platform/svg';

/** A map sheet with a pin. */
const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 140 140">
  <circle cx="70" cy="70" r="70" fill="#FF8D1A" opacity="0.1"/>
  <path fill="#FF8D1A" opacity="0.25" d="M30 78l26-10 28 10 26-10v36l-26 10-28-10-26 10z"/>
  <path fill="none" stroke="#FF8D1A" stroke-width="2" stroke-opacity="0.5" d="M56 68v36M84 78v36"/>
  <path fill="#FF8D1A" d="M70 26a22 22 0 0 1 22 22c0 15-22 38-22 38S48 63 48 48a22 22 0 0 1 22-22z"/>
  <circle cx="70" cy="48" r="9" fill="#FFFFFF"/>
</svg>`;

/** Stands where what is near would be, as long as the app may not know where that is. */
export const LocationView = ({ openLocationPermission }: { openLocationPermission: () => void }) => (
  <View style={styles.box}>
    <SvgPicture document={picture} width={px(140)} height={px(140)} />
    <Text style={styles.text}>打开位置权限，看看附近的精彩活动</Text>
    <Button title="去设置" containerStyle={styles.button} onPress={openLocationPermission} />
  </View>
);

const styles = StyleSheet.create({
  box: { paddingTop: px(200), alignItems: 'center' },
  text: { ...textStyles.hint, marginVertical: px(20) },
  button: { width: px(148), height: px(44) },
});
