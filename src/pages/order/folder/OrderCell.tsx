/*
 * Draws one order as a card: its state on top, the activity in the middle, the price and up to two
 * pills at the bottom. Numeric codes of the order are looked up in small tables for colours, texts
 * and actions; a code without an entry gives the normal text colour or leaves its label out. A tap
 * on the card opens the order, while a tap on a pill stays with the pill. `OrderCell` puts the
 * card into a row of fixed height, on which the list relies.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { UniteBadge } from '@/components/cells/ActivityCell';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { ossImageUrlCompress } from '@/services/upload';
import {
  AppealButtonStatus,
  CheckButtonStatus,
  FeeMode,
  OrderStatus,
  orderStatusTexts,
  type TicketFolderOrder,
} from '@/shared/api/types';

/**
 * Gets the order together with its index in the list, as the row was given them.
 */
type Act = (order: TicketFolderOrder, index: number) => void;

interface OrderItemProps {
  orderInfo: TicketFolderOrder;
  orderIndex: number;
  /** Opens the order. */
  toInfo: Act;
  /**
   * Called from the refund pill, and just while `appealStatus` is APPLY.
   */
  refund?: Act;
  /**
   * This and `connectService` may be left out, but the pill is still drawn when the order asks for
   * it; a tap then does nothing.
   */
  toEvaluate?: Act;
  connectService?: (order: TicketFolderOrder) => void;
}

/** Of the state's text; the others are as dark as any text. */
const stateColors: Record<number, string> = {
  [OrderStatus.UNPAID]: colors.brand,
  [OrderStatus.WAITING]: colors.link,
  [OrderStatus.QUIT]: colors.textMuted,
  [OrderStatus.EXPIRED]: colors.groundDisabled,
};
/**
 * Looked up by the order's `activityCategory`. A fee mode that is not listed shows neither the
 * icon nor a text.
 */
const deposits: Record<number, string> = {
  [FeeMode.DEPOSIT]: '普通防鸽',
  [FeeMode.CONDITIONAL]: '有条件防鸽',
};
/**
 * A status without an entry here yields undefined, and the refund pill is then not drawn at all.
 */
const refundTexts: Record<number, string> = {
  [AppealButtonStatus.APPLY]: '申请退款',
  [AppealButtonStatus.AUDIT]: '退款申请中',
  [AppealButtonStatus.REJECT]: '拒绝退款',
  [AppealButtonStatus.REFUNDED]: '已退款',
};

interface PillProps {
  /**
   * Missing or empty text means no pill, which lets the card pass on the result of a lookup
   * without checking it.
   */
  text?: string;
  color: string;
  borderColor: string;
  backgroundColor?: string;
  /** Without it the pill only tells something. */
  onPress?: () => void;
}

function Pill({ text, color, borderColor, backgroundColor, onPress }: PillProps) {
  if (!text) return null;
  // Without a `backgroundColor` the card shows through, as with the action pill.
  const face = [styles.pill, { borderColor, backgroundColor }];
  // Shared by both forms below, so they look the same and differ just in what a tap does and in
  // whether the keyboard can reach them.
  const label = <Text style={[styles.pillText, { color }]}>{text}</Text>;
  // It takes its taps from the card also where it does nothing itself.
  return onPress ? (
    <Pressable role="button" hitSlop={px(6)} style={face} onPress={onPress}>
      {label}
    </Pressable>
  ) : (
    <Pressable tabIndex={-1} style={face} onPress={() => {}}>
      {label}
    </Pressable>
  );
}

/** The card of one order in the ticket folder. */
export function OrderItem(props: OrderItemProps) {
  const { orderInfo: order, orderIndex: index, toInfo, refund, toEvaluate, connectService } = props;
  // USED and CANCEL, for example, have no colour of their own and take the normal one.
  const stateColor = stateColors[order.ticketOrderStatus] ?? colors.text;
  const deposit = deposits[order.activityCategory];
  // Sets both the look of the refund pill and whether it can be tapped. With APPLY it is outlined
  // and calls `refund`; with AUDIT it reads 退款申请中 on grey and has no action, so it merely tells
  // the state.
  const canApply = order.appealStatus === AppealButtonStatus.APPLY;
  // Keeps each button's text beside its action, so the two cannot get out of step. A new
  // `CheckButtonStatus` needs an entry here before its button appears.
  const actions: Record<number, [text: string, act: () => void]> = {
    [CheckButtonStatus.VIEW]: ['查看', () => toInfo(order, index)],
    [CheckButtonStatus.CONTACT_CUSTOMER_SERVICE]: ['联系客服', () => connectService?.(order)],
    [CheckButtonStatus.EVALUATION]: ['评价', () => toEvaluate?.(order, index)],
  };
  // For a code that is not listed the empty array leaves both names undefined, and the pill draws
  // nothing.
  const [actionText, act] = actions[order.ticketOrderButton] ?? [];

  return (
    <Pressable role="link" style={styles.card} onPress={() => toInfo(order, index)}>
      <View style={styles.stateLine}>
        <Text style={[styles.state, { color: stateColor }]}>{orderStatusTexts[order.ticketOrderStatus]}</Text>
        {order.ticketOrderStatus === OrderStatus.WAITING && (
          <Text style={styles.rank}>当前候补排名第{order.waitRank}位</Text>
        )}
        <View style={styles.gap} />
        {!!deposit && (
          <>
            <Icon name="$order_pre_charge_icon" size={px(13)} />
            <Text style={styles.deposit}>{deposit}</Text>
          </>
        )}
      </View>

      <View style={styles.activity}>
        <Image source={{ uri: ossImageUrlCompress(order.activityPosterUrl, '') }} style={styles.poster} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {order.activityName}
          </Text>
          {order.uniteActivity && <UniteBadge />}
          <Text numberOfLines={1} style={styles.line}>
            {order.activityTimeStr}
          </Text>
          <Text numberOfLines={1} style={styles.line}>
            {order.activityMeetLocation}
          </Text>
          <View style={styles.ticket}>
            <Text numberOfLines={1} style={styles.ticketName}>
              {order.ticketName}
            </Text>
            <Text style={styles.line}>/共{order.boughtNum}张</Text>
          </View>
        </View>
      </View>

      <View style={styles.bottom}>
        <Text style={styles.currency}>￥</Text>
        <Text style={styles.amount}>{order.orderAmount}</Text>
        <View style={styles.gap} />
        <Pill
          text={refundTexts[order.appealStatus]}
          color={canApply ? colors.textMuted : colors.textOnDark}
          borderColor={canApply ? colors.line : colors.groundDisabled}
          backgroundColor={canApply ? colors.ground : colors.groundDisabled}
          onPress={canApply ? () => refund?.(order, index) : undefined}
        />
        <Pill text={actionText} color={colors.brand} borderColor={colors.brand} onPress={act} />
      </View>
    </Pressable>
  );
}

/** One row of the ticket folder. */
export const OrderCell = (props: OrderItemProps) => (
  <View style={styles.row}>
    <OrderItem {...props} />
  </View>
);

/**
 * The row's height must equal the `itemHeight` that `OrderList` passes on, and it includes the gap
 * above the card. In design units 254 less 15 for the gap, 44 for the state line and 130 for the
 * activity leaves 65 for the bottom line, which takes the rest through `flex`. Whoever changes one
 * of these fixed heights changes that rest, or has to change the row and the list together.
 */
const styles = StyleSheet.create({
  row: { height: px(254), paddingHorizontal: px(15), paddingTop: px(15) },
  card: {
    flex: 1,
    paddingHorizontal: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
    boxShadow: '0 8px 20px rgba(0, 0, 0, 0.03)',
  },
  gap: { flex: 1 },
  stateLine: {
    height: px(44),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  state: { fontSize: px(13), fontWeight: 'bold' },
  rank: { ...textStyles.tiny, marginLeft: px(8) },
  deposit: { marginLeft: px(4), fontSize: px(12), color: colors.text },
  activity: {
    height: px(130),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  poster: { width: px(98), height: px(98), borderRadius: px(6), backgroundColor: colors.groundPicture },
  texts: { flex: 1, height: px(98), marginLeft: px(10), justifyContent: 'space-between' },
  name: { ...textStyles.heading, lineHeight: px(21) },
  line: { ...textStyles.note, lineHeight: px(17) },
  ticket: { flexDirection: 'row', alignItems: 'center' },
  ticketName: {
    maxWidth: px(145),
    fontSize: px(13),
    lineHeight: px(18),
    fontWeight: 'bold',
    color: colors.text,
  },
  bottom: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  currency: { marginTop: px(5), fontSize: px(12), fontWeight: 'bold', color: colors.alert },
  amount: {
    fontSize: px(20),
    fontWeight: 'bold',
    fontFamily: 'DIN Alternate',
    color: colors.alert,
  },
  pill: {
    width: px(70),
    height: px(28),
    marginLeft: px(12),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: px(14),
  },
  pillText: { fontSize: px(12) },
});
