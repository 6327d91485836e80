/*
 * Shows one kind of ticket with its price, sale times and limits, and offers to put it on sale,
 * edit it or delete it. Two flags shape the card: a common kind loses its sale times and the
 * on-sale box and has its price beside the name, and a read-only card loses the whole row of
 * actions. Nothing is changed here. Each press is handed to the parent, which replaces the ticket
 * and passes the new one in.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { ActivityTicket } from '@/shared/api/types';
import { CardAction } from '../parts/CardAction';
import { OrangeBar } from '../parts/OrangeBar';
import { saleTexts } from './saleTexts';

/**
 * Leaving out both optional flags gives the fullest card: sale times, the on-sale box, and the
 * edit and delete actions.
 */
interface Props {
  ticket: ActivityTicket;
  /** One of the kinds that several sessions may share: it has no sale times, and is on sale nowhere yet. */
  isCommon?: boolean;
  /** What it lacks is said on the card. */
  isIncomplete: boolean;
  /**
   * Gets the state that is wanted, the opposite of the one shown. The parent must store it and
   * pass a new ticket, or the box stays as it was.
   */
  setSaleStatus(isOnSale: boolean): void;
  toEditTicket(): void;
  /**
   * Only reports the press. Confirming, and refusing to delete, are left to the parent.
   */
  onDelete(): void;
  /**
   * Removes the actions but not the message about missing information, which depends on
   * isIncomplete alone.
   */
  isReadOnly?: boolean;
}

/** A kind of ticket in the list of its session. */
export function TicketCard({
  ticket,
  isCommon,
  isIncomplete,
  setSaleStatus,
  toEditTicket,
  onDelete,
  isReadOnly,
}: Props) {
  // A set ticketNumberLimit makes the card say 不限购 and leave ticketNum out; otherwise a ticketNum
  // of 100 reads 总数 100张. The limit per person is shown in both cases.
  const { ticketName, ticketPrice, ticketNumberLimit, ticketNum, ticketBuyLimit } = ticket;
  // One value drives the spoken state, the filled square and the tick, so that they can't
  // disagree.
  const isOnSale = ticket.ticketShelvesStatus;
  // Built once and placed in one of two spots: in the name line, larger and in the alert colour,
  // for a common kind, or else first among the figures in their plain style.
  const price = <Text style={isCommon ? styles.price : styles.figure}>￥{ticketPrice}</Text>;
  return (
    <View style={[styles.card, isReadOnly && styles.readOnly]}>
      <View style={styles.nameLine}>
        <OrangeBar />
        <Text numberOfLines={2} style={[styles.name, !ticketName && styles.missingName]}>
          {ticketName || '未设置票种名'}
        </Text>
        {isCommon && price}
      </View>
      {!isCommon && (
        <View style={styles.figures}>
          {saleTexts(ticket).map((text) => (
            <Text key={text} style={styles.sale}>
              {text}
            </Text>
          ))}
        </View>
      )}
      <View style={styles.figures}>
        {!isCommon && price}
        <Text style={styles.figure}>{ticketNumberLimit ? '不限购' : `总数 ${ticketNum}张`}</Text>
        <Text style={styles.figure}>每人限购{ticketBuyLimit}张</Text>
      </View>
      {isIncomplete && (
        <Text role="alert" style={styles.fault}>
          请将票种信息填写完整
        </Text>
      )}
      {!isReadOnly && (
        <View style={styles.actions}>
          {!isCommon && (
            <Pressable
              role="checkbox"
              aria-label={`上架票种${ticketName}`}
              aria-checked={isOnSale}
              hitSlop={px(10)}
              style={styles.onSale}
              onPress={() => setSaleStatus(!isOnSale)}
            >
              <View style={[styles.square, isOnSale && styles.filledSquare]}>
                {isOnSale && <Icon name="$icon_gou" size={px(10)} />}
              </View>
              <Text style={textStyles.bodySmall}>上架票种</Text>
            </Pressable>
          )}
          <CardAction kind="edit" of={ticketName} onPress={toEditTicket} />
          <CardAction kind="delete" of={ticketName} onPress={onDelete} />
        </View>
      )}
    </View>
  );
}

/**
 * The readOnly padding makes up for the missing row of actions, which otherwise forms the bottom
 * of the card. In that row, the automatic right margin of onSale holds the box at the left while
 * edit and delete stay at the right; without the box, flex-end still keeps them there.
 */
const styles = StyleSheet.create({
  card: {
    paddingTop: px(15),
    paddingHorizontal: px(15),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  readOnly: { paddingBottom: px(15) },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  name: { ...textStyles.heading, flex: 1, minWidth: 0, lineHeight: px(22) },
  missingName: { fontWeight: '400', color: colors.textMuted },
  price: { fontSize: px(15), fontWeight: 'bold', color: colors.alert },
  figures: { marginTop: px(8), flexDirection: 'row', flexWrap: 'wrap', columnGap: px(14), rowGap: px(4) },
  sale: { ...textStyles.note, lineHeight: px(17) },
  figure: { ...textStyles.bodySmall, color: colors.textSoft },
  fault: { marginTop: px(8), fontSize: px(12), color: colors.alert },
  actions: {
    height: px(48),
    marginTop: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: px(18),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  onSale: { flexDirection: 'row', alignItems: 'center', gap: px(6), marginRight: 'auto' },
  square: {
    width: px(15),
    height: px(15),
    borderWidth: 1,
    borderColor: colors.textHint,
    borderRadius: px(3),
    alignItems: 'center',
    justifyContent: 'center',
  },
  filledSquare: { borderColor: colors.brand, backgroundColor: colors.brand },
});
