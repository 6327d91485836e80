/*
 * Draws one activity with the number of tickets and the sum paid for them, and exports a row
 * height for use by others.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { ActivityListItem } from '@/shared/api/types';

interface Props {
  activity: ActivityListItem;
  /**
   * Shown as given, like the amount, which falls back to 0 when left out.
   */
  tickets: number;
  /** In yuan. */
  amount?: number;
}

/**
 * The styles below don't refer to this number, so a change to their margins or padding, or to the
 * cell's height, has to be matched here by hand.
 */
export const PURCHASE_ROW_HEIGHT = px(180);

/** An activity that somebody has tickets for. */
export const PurchaseRow = ({ activity, tickets, amount = 0 }: Props) => (
  <View style={styles.card}>
    <ActivityCell type={ActivityCellType.IN_ORDER} activityInfo={activity} />
    <View style={styles.sums}>
      <Text style={textStyles.hint}>{tickets}张票</Text>
      <Text style={textStyles.hint}>金额 ￥{amount}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginTop: px(15),
    marginHorizontal: px(15),
    padding: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  sums: { marginTop: px(12), flexDirection: 'row', justifyContent: 'flex-end', gap: px(15) },
});
