import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** Stands before the name of a card. */
export const OrangeBar = () => <View style={styles.bar} />;

const styles = StyleSheet.create({
  bar: { width: px(3), height: px(14), borderRadius: px(2), backgroundColor: colors.brand },
});
