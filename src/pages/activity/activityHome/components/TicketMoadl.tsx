/*
 * Lets the user pick a ticket and a count, places the order and goes on to the payment page. The
 * list and the choice live in the context: Ticket and InputNumber report to selectTicket, and
 * chosen is found anew in the list at each render. order sends the chosen ticket; success
 * navigates, failure asks for the tickets again. For a free activity the list is left out, so the
 * selected ticket has to come from the context.
 */
import { useNavigation } from '@react-navigation/native';
import type { Ref } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { InputNumber } from '@/components/form/InputNumber';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { apiCatalogue } from '@/services/api';
import { FeeMode } from '@/shared/api/types';
import { useActivityHome } from '../context';
import { isClosed, totalOf } from '../tickets';
import { Ticket } from './Ticket';

/**
 * Indexed by ticketSaleStatus, so the order must follow the values of those statuses; a status
 * beyond the list falls back to "下一步".
 */
const buttonTexts = ['未开售', '下一步', '已售罄', '去候补', '已停售'];

/** Chooses a kind of ticket and a number, and leads to the payment. */
export function TicketMoadl({ ref }: { ref?: Ref<ModalSheetHandle> }) {
  const { activityInfo, communityInfo, ticketList, getTicketList, selectTicket, renew, uniteCommunityId } =
    useActivityHome();
  const navigation = useNavigation();
  const { bottom } = useSafeAreaInsets();
  const { request } = useRequest();
  const isFree = activityInfo.activityPaymentType === FeeMode.FREE;
  const chosen = ticketList.find(({ select }) => select);
  // Undefined without a chosen ticket and false for a closed one; both keep order from running and
  // hide the number field.
  const canOrder = chosen && !isClosed(chosen);

  const order = async () => {
    if (!canOrder) return;
    const { activityId = 0, enableWait = false } = activityInfo;
    const { activityMeetTime, activityFinishTime, activityMeetLocation } = activityInfo;
    // isWaitUser marks an order for the queue: it needs both an inventoryNum of 0 and enableWait,
    // so with tickets left the order is a normal one. uniteCommunityId goes before the community's
    // own id when it is set.
    const reply = await request(() =>
      apiCatalogue.createTicketOrder({
        invitedByCommunityId: uniteCommunityId ?? communityInfo.communityId,
        activityId,
        ticketId: chosen.ticketId,
        ticketNum: chosen.buyNUm,
        ticketPrice: chosen.ticketPrice,
        isWaitUser: chosen.inventoryNum === 0 && enableWait,
        ticketCode: chosen.ticketCode,
        activityMeetTime,
        activityFinishTime,
        activityMeetLocation,
      }),
    );
    // Somebody else may have been quicker, or the organiser has changed something: the sheet then shows what is left, or
    // the way into the queue.
    if (!reply) {
      // Without a reply there is no payment to go to, so the sheet stays; the new list is not
      // waited for.
      renew();
      return void getTicketList({ isUpdate: true });
    }
    // reply.data is spread last, so its fields win over the activityId and ticketName given here.
    navigation.navigate('ActivityPayInfo', { activityId, ticketName: chosen.ticketName, ...reply.data });
  };

  // InputNumber's key joins ticket and limit, "7 3" for ticket 7 with at most 3, so a change of
  // either mounts it anew with the countNum of that ticket. A free activity gets a lower sheet, as
  // it holds just the count and the button.
  return (
    <ModalSheet
      ref={ref}
      title="选择票种"
      header={isFree ? <View /> : undefined}
      height={isFree ? bottom + px(130) : px(600)}
    >
      {!isFree && (
        <ScrollView style={styles.list} contentContainerStyle={styles.cards}>
          {ticketList.map((ticket) => (
            <Ticket
              key={ticket.ticketId}
              ticketList={ticket}
              clickHandle={({ ticketId, ticketCode }) => selectTicket(ticketId, undefined, ticketCode)}
            />
          ))}
        </ScrollView>
      )}
      <View style={[styles.foot, { paddingBottom: bottom + px(10) }]}>
        <View style={styles.row}>
          <View>
            <Text style={styles.label}>数量</Text>
            <Text style={styles.most}>最多可购买{chosen?.canBuyNum}张</Text>
          </View>
          {canOrder && (
            <InputNumber
              key={`${chosen.ticketId} ${chosen.canBuyNum}`}
              min={1}
              max={chosen.canBuyNum}
              countNum={chosen.buyNUm}
              changeHandle={(count) => selectTicket(chosen.ticketId, count)}
            />
          )}
        </View>
        <View style={styles.row}>
          <Text style={styles.total}>{chosen && !isFree ? `¥ ${totalOf(chosen)}` : ''}</Text>
          {chosen && (
            <Button
              title={buttonTexts[chosen.ticketSaleStatus] ?? '下一步'}
              disabled={!canOrder}
              look={canOrder ? 'full' : 'grey'}
              containerStyle={styles.button}
              textColor={canOrder ? undefined : colors.textSoft}
              onPress={() => void order()}
            />
          )}
        </View>
      </View>
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, marginBottom: px(8) },
  cards: { paddingHorizontal: px(20) },
  foot: { paddingHorizontal: px(20), gap: px(8) },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: textStyles.heading,
  most: { ...textStyles.note, marginTop: px(3) },
  total: { fontSize: px(24), fontWeight: 'bold', color: colors.alert },
  button: { width: px(150), height: px(44) },
});
