import { Pressable, StyleSheet, Text, View } from 'react-native';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToOrder } from '@/pages/order/useToOrder';
import { Picture } from '@/platform/picture';
import { ossImageUrlCompress } from '@/services/upload';
import { OrderStatus, OrderType, type TicketFolderOrder } from '@/shared/api/types';

/** The activities that the user has tickets for, or is about to. */
export function MineCalendarView({ orderList }: { orderList: TicketFolderOrder[] }) {
  const toOrder = useToOrder(OrderType.USE);
  return (
    <View>
      <Text role="heading" style={styles.title}>
        我的日历
      </Text>
      <SidewaysScroll contentContainerStyle={styles.strip}>
        {orderList.map((order) => (
          <Pressable
            key={order.joinGroupId}
            role="link"
            aria-label={order.activityName}
            style={styles.card}
            onPress={() => toOrder(order)}
          >
            <Picture
              source={{ uri: ossImageUrlCompress(order.activityPosterUrl, '') }}
              contentFit="cover"
              style={styles.cover}
            />
            {order.ticketOrderStatus === OrderStatus.UNPAID && <Text style={styles.badge}>待支付</Text>}
            <Text numberOfLines={1} style={styles.name}>
              {order.activityName}
            </Text>
            <Text numberOfLines={1} style={styles.time}>
              {order.activityTimeStr}
            </Text>
          </Pressable>
        ))}
      </SidewaysScroll>
    </View>
  );
}

const WIDTH = px(140);

const styles = StyleSheet.create({
  title: { ...textStyles.title, paddingTop: px(24), paddingBottom: px(14), paddingHorizontal: px(15) },
  strip: { paddingHorizontal: px(15), gap: px(12) },
  card: { width: WIDTH },
  cover: { width: WIDTH, height: WIDTH, borderRadius: px(10), backgroundColor: colors.groundPicture },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: px(3),
    paddingHorizontal: px(8),
    fontSize: px(10),
    fontWeight: 'bold',
    color: colors.textOnDark,
    borderTopRightRadius: px(10),
    borderBottomLeftRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.brand,
  },
  name: { marginTop: px(8), fontSize: px(13), lineHeight: px(18), fontWeight: 'bold', color: colors.text },
  time: { ...textStyles.tiny, marginTop: px(2), lineHeight: px(16) },
});
