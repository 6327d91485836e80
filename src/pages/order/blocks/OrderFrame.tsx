import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoadFailed } from '@/components/list/LoadFailed';
import type { ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { FormScroll } from '@/components/page/FormScroll';
import type { HeaderHandle } from '@/components/page/Header';
import { HeaderReanimated } from '@/components/page/HeaderReanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import type { Order } from '../useOrder';
import { ActivityNotes } from './ActivityNotes';
import { BottomView, cardStyle, LinkMenuCell } from './cards';

export const BACKDROP = [colors.brand, 'rgba(255, 141, 26, 0)'] as const;
/** Seen on the backdrop as well as on the white cards that pass below them before the bar is there. */
export const HEADER_ICONS = ['#000', '#000'] as const;

/** Leads from an order to its activity. */
export const ToActivityButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="link" aria-label="活动主页" style={styles.home} onPress={onPress}>
    <Icon name="$order_home" size={px(14)} />
    <Text style={styles.homeText}>活动主页</Text>
  </Pressable>
);

/** Where the queue of an order stands. */
export const WaitingState = ({ text, rank }: { text: string; rank?: number }) => (
  <View>
    <View style={styles.waiting}>
      <Icon name="$order_wait" size={px(20)} />
      <Text style={stateText}>{text}</Text>
    </View>
    {!!rank && <Text style={styles.rank}>当前候补排名第{rank}位</Text>}
  </View>
);

interface OrderFrameProps {
  order: Order;
  /** Opens the activity. */
  toActivity: () => void;
  /** The order's state, at the left of the first row. */
  state: ReactNode;
  children: ReactNode;
  /** A bar that stays under the scrolling part. */
  bar?: ReactNode;
}

/** What both order pages look like: the order's state on an orange ground, cards, and the ways on from there. */
export function OrderFrame({ order, toActivity, state, children, bar }: OrderFrameProps) {
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const header = useRef<HeaderHandle>(null);
  const notes = useRef<ModalSheetHandle>(null);
  const { activityId, joinGroupId } = order.orderSimple;
  const isWaiting = (order.orderDetails[0]?.extInfo?.waitRank ?? 0) > 0;
  return (
    <View style={styles.page}>
      <LinearGradient colors={BACKDROP} style={styles.backdrop} />
      <HeaderReanimated
        ref={header}
        title="活动订单"
        iconColors={HEADER_ICONS}
        targetOffsetHeight={100}
        rightIcons={['lianxi']}
        rightIconHandleClick={order.handleShowContact}
      />
      <FormScroll
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        onScroll={({ nativeEvent }) => header.current?.setOffsetHeight(nativeEvent.contentOffset.y)}
      >
        <View style={{ height: top + px(44) }} />
        <View style={styles.stateRow}>
          <View style={styles.stateBox}>{state}</View>
          <ToActivityButton onPress={toActivity} />
        </View>
        {order.isMissing ? <LoadFailed style={styles.missing} onRetry={order.retry} /> : children}
        <LinkMenuCell title="报名须知" onPress={() => notes.current?.open()} />
        {order.extraInfo.hasRegistrationForm && (
          <LinkMenuCell
            title="报名信息"
            onPress={() => navigation.navigate('ApplyInfoPage', { activityId, joinGroupId })}
          />
        )}
        {isWaiting && (
          <BottomView type="waiting" confirm={() => order.handleExitWaiting(() => navigation.goBack())} />
        )}
        <View style={styles.end} />
      </FormScroll>
      {bar}
      <ActivityNotes ref={notes} />
    </View>
  );
}

/** How an order stands, in large letters at the top of its page. */
export const stateText = {
  fontSize: px(20),
  lineHeight: px(28),
  fontWeight: 'bold',
  color: colors.textOnDark,
} as const;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  backdrop: { position: 'absolute', top: 0, left: 0, right: 0, height: px(530) },
  content: { paddingHorizontal: px(15) },
  missing: { ...cardStyle, height: px(200) },
  stateRow: { minHeight: px(56), flexDirection: 'row', alignItems: 'center', gap: px(12) },
  stateBox: { flex: 1 },
  home: {
    height: px(28),
    paddingHorizontal: px(10),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
    borderRadius: px(14),
    backgroundColor: colors.ground,
  },
  homeText: { fontSize: px(12), color: colors.brand },
  waiting: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  rank: { fontSize: px(12), color: colors.textOnDark },
  end: { height: px(103) },
});
