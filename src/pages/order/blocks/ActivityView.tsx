import { StyleSheet, Text, View } from 'react-native';
import { ActivityCell } from '@/components/cells/ActivityCell';
import { TicketView } from '@/components/cells/TicketView';
import { px } from '@/fe-design/px';
import type { ActivityListItem, OrderActivityInfo } from '@/services/api/types';
import { ossImageUrlCompress } from '@/services/upload';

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
  const cell = <ActivityCell type={6} activityInfo={shown} toActivity={toActivity} />;
  if (!isPreCharge) return <View style={styles.card}>{cell}</View>;
  return (
    <TicketView showDot dotStyle={{ dotColor: 'rgba(235, 235, 235, 1)', dotSize: 5 }} style={styles.ticket}>
      <View style={styles.upper}>{cell}</View>
      <View style={styles.lower}>
        <Text style={styles.title}>{preChargeTitle}</Text>
        <Text style={styles.tips}>{preChargeTips}</Text>
      </View>
    </TicketView>
  );
}

const styles = StyleSheet.create({
  card: { padding: px(12), borderRadius: px(10), backgroundColor: '#FFF' },
  ticket: { width: '100%' },
  upper: { height: px(123), paddingTop: px(15), paddingHorizontal: px(12) },
  lower: { minHeight: px(80), paddingBottom: px(12), paddingHorizontal: px(15), gap: px(6) },
  title: { fontSize: px(14), fontWeight: 'bold', color: '#1A1A1A' },
  tips: { fontSize: px(12), lineHeight: px(18), color: '#9E9E9E' },
});
