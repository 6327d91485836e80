import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/** The white cards of the page "管理". */
export const cardStyles = StyleSheet.create({
  card: {
    marginTop: px(20),
    marginHorizontal: px(15),
    paddingBottom: px(18),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
});
