import { StyleSheet, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** The bar at a sheet's top that says that it can be dragged. */
export const GrabBar = () => <View style={styles.bar} />;

const styles = StyleSheet.create({
  bar: {
    alignSelf: 'center',
    width: px(36),
    height: px(4),
    marginVertical: px(10),
    borderRadius: px(2),
    backgroundColor: colors.grabBar,
  },
});
