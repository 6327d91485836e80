import { StyleSheet, Text, View } from 'react-native';
import { ActivityCell, ActivityCellType } from '@/components/cells/ActivityCell';
import { TicketView } from '@/components/cells/TicketView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { ossImageUrlCompress } from '@/services/upload';
import type { ActivityListItem, OrderActivityInfo } from '@/shared/api/types';

interface ActivityViewProps {
  activityInfo: Partial<OrderActivityInfo>;
  toActivity: () => void;
  /** Shaped like a ticket, with a title and tips below the activity. */
  isPreCharge?: boolean;
  preChargeTitle?: string;
  preChargeTips?: string;
}

/** The activity of an order. */
export function ActivityView(props: ActivityViewProps) {
  const { activityInfo, toActivity, isPreCharge, preChargeTitle, preChargeTips } = props;
  const shown = {
    ...activityInfo,
    activityPosterUrl: ossImageUrlCompress(activityInfo.activityPosterUrl, ''),
  } as unknown as ActivityListItem;
  const cell = <ActivityCell type={ActivityCellType.IN_ORDER} activityInfo={shown} toActivity={toActivity} />;
  if (!isPreCharge) return <View style={styles.card}>{cell}</View>;
  return (
    <TicketView showDot dotStyle={{ dotColor: colors.groundPicture, dotSize: 5 }} style={styles.ticket}>
      <View style={styles.upper}>{cell}</View>
      <View style={styles.lower}>
        <Text style={styles.title}>{preChargeTitle}</Text>
        <Text style={styles.tips}>{preChargeTips}</Text>
      </View>
    </TicketView>
  );
}

const styles = StyleSheet.create({
  card: { padding: px(12), borderRadius: px(10), backgroundColor: colors.ground },
  ticket: { width: '100%' },
  upper: { height: px(123), paddingTop: px(15), paddingHorizontal: px(12) },
  lower: { minHeight: px(80), paddingBottom: px(12), paddingHorizontal: px(15), gap: px(6) },
  title: textStyles.strong,
  tips: { ...textStyles.note, lineHeight: px(18) },
});
