import { StyleSheet } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

/**
 * The only button behind a row, for what can't be undone.
 *
 * ```
 * <SwipeableRow {...swipeRow(index)} {...redAction('删除', () => remove(item))}>
 * ```
 */
export const redAction = (title: string, action: () => void, width = px(75)) => ({
  rightActionWidth: width,
  rightActions: [{ title, color: colors.alert, width, titleStyle: styles.title, action }],
});

const styles = StyleSheet.create({ title: { padding: 0, fontSize: px(14), fontWeight: 'bold' } });
