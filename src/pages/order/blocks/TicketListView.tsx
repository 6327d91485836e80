/*
 * Shows an order's ticket codes in a horizontal pager, one page per ticket. The scroll offset
 * leads: the arrows just scroll the pager, its scroll events set `chosen`, and the ticket number,
 * the arrows and the place line are drawn from `position`, which is `chosen` held within the list.
 * A new list makes an effect store that position and scroll to it without animation. Arrows and
 * place line need at least two tickets.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { QrCode } from '@/components/media/QrCode';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { useMouseScroll } from '@/platform/mouseScroll';
import { Picture } from '@/platform/picture';
import { OrderStatus, type OrderTicketCode } from '@/shared/api/types';
import fenloLogo from '../../../../assets/fenlo-logo.png';
import voidMark from '../../../../assets/mine/order_ticket_disabled.png';
import usedMark from '../../../../assets/mine/order_ticket_used.png';

/**
 * Width of a page, and also the divisor that turns a scroll offset into an index: an offset of 2 *
 * PAGE gives index 2, the third ticket. The pager and page styles must keep this very width, or
 * the number shown no longer fits the code shown.
 */
const PAGE = px(122);
/**
 * Side of the code and of the veil, so that the veil covers just the code within its page.
 */
const CODE = px(114);

function TicketCode({ ticket }: { ticket: OrderTicketCode }) {
  // Chooses the mark, not whether there is one: a status other than UNUSED gets the veil, with the
  // used mark for USED and the void mark for the rest.
  const isUsed = ticket.ticketCodeStatus === OrderStatus.USED;
  return (
    <View style={styles.page}>
      <QrCode text={ticket.qrCodeStr} size={CODE} logo={fenloLogo} logoSize={px(26)} />
      {ticket.ticketCodeStatus !== OrderStatus.UNUSED && (
        <View style={styles.veil}>
          <Picture
            source={isUsed ? usedMark : voidMark}
            alt={isUsed ? '已使用' : '已失效'}
            contentFit="contain"
            style={styles.mark}
          />
        </View>
      )}
    </View>
  );
}

const Turn = ({ to, canMove, onPress }: { to: 'prev' | 'next'; canMove: boolean; onPress: () => void }) => (
  <Pressable
    role="button"
    aria-label={to === 'prev' ? '上一张' : '下一张'}
    disabled={!canMove}
    hitSlop={px(10)}
    onPress={onPress}
  >
    <Icon name={`$order_ticket_${to}_${canMove ? 'primary' : 'normal'}`} size={px(30)} />
  </Pressable>
);

/** The codes of an order's tickets, one at a time. */
export function TicketListView({ dataList }: { dataList: OrderTicketCode[] }) {
  const pager = useRef<ScrollView>(null);
  const [chosen, setChosen] = useState(0);
  const last = dataList.length - 1;
  // After a reload the same ticket stays, unless there are fewer now.
  const position = Math.min(chosen, last);
  useMouseScroll(pager, last > 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list may have moved the pages under the shown one.
  useEffect(() => {
    // With `chosen` at 4 and a new list of two, `last` and `position` are 1. Storing that keeps a
    // later, longer list from jumping back to index 4.
    setChosen(position);
    pager.current?.scrollTo({ x: position * PAGE, animated: false });
  }, [dataList]);

  // Stands below the hooks, because they must run in the same order on each render, with or
  // without tickets.
  if (dataList.length === 0) return null;
  // Does not touch `chosen`, which follows from the scroll events and so changes about halfway
  // through the turn.
  const turnTo = (page: number) => pager.current?.scrollTo({ x: page * PAGE, animated: true });
  return (
    <View style={styles.card}>
      <Text numberOfLines={1} style={styles.number}>
        票号：{dataList[position]?.ticketNumber}
      </Text>
      <View style={styles.row}>
        {last > 0 && <Turn to="prev" canMove={position > 0} onPress={() => turnTo(position - 1)} />}
        <View style={styles.frame}>
          <ScrollView
            ref={pager}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            style={styles.pager}
            onScroll={({ nativeEvent }) =>
              setChosen(Math.max(0, Math.min(last, Math.round(nativeEvent.contentOffset.x / PAGE))))
            }
          >
            {dataList.map((ticket, i) => (
              <TicketCode key={ticket.ticketNumber || i} ticket={ticket} />
            ))}
          </ScrollView>
        </View>
        {last > 0 && <Turn to="next" canMove={position < last} onPress={() => turnTo(position + 1)} />}
      </View>
      {last > 0 && <Text style={styles.place}>第{position + 1}张</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    height: px(260),
    marginTop: px(10),
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(14),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  number: { ...textStyles.heading, maxWidth: '90%' },
  row: {
    width: '100%',
    paddingHorizontal: px(30),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  frame: { padding: px(6), borderWidth: 1, borderRadius: px(6), borderColor: colors.line },
  pager: { width: PAGE },
  page: { width: PAGE, height: PAGE, alignItems: 'center', justifyContent: 'center' },
  veil: {
    position: 'absolute',
    width: CODE,
    height: CODE,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  mark: { width: px(60), height: px(60) },
  place: textStyles.hint,
});
