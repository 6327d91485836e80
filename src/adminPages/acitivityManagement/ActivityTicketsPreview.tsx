/*
 * Lists the online tickets of an activity as cards with price, sale time, status and what is left.
 * Pressing a card leads to AddFreeMembers with the ids of the activity and the ticket, but only
 * while that kind is on sale; otherwise a toast may say why not. The status of each kind thus
 * decides both the line of time on its card and what a press does.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useLoadingWhile } from '@/components/overlays/useLoading';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { type ActivityTicketSale, TICKET_SALES_STATUS } from '@/shared/api/types';
import { whyNotGiven } from '@/shared/ticketRules';
import { validate } from '@/shared/validate';
import { Card } from './Card';
import { SalesStatusTag } from './SalesStatusTag';

export type Params = { activityId: number };

const { NOT_BEGIN, AVAILABLE_CURRENT, SOLD_OUT_WAITING } = TICKET_SALES_STATUS;

/**
 * Picks the one time that matters for the status: the start for a kind not yet on sale, nothing
 * for one that is sold out with people waiting, and the end of the sale for the rest.
 */
const timeText = ({ ticketSaleStatus, ticketStartDateStr, ticketDeadDateStr }: ActivityTicketSale) => {
  // Replaces every hyphen, so 'a-b-c' becomes 'a.b.c'. A missing date becomes '', which leaves the
  // label alone instead of printing "undefined".
  const dotted = (text: string | undefined) => text?.replaceAll('-', '.') ?? '';
  if (ticketSaleStatus === NOT_BEGIN) return `开售时间 ${dotted(ticketStartDateStr)}`;
  return ticketSaleStatus === SOLD_OUT_WAITING ? '' : `停售时间 ${dotted(ticketDeadDateStr)}`;
};

/** The kinds of ticket of which places can be given away. */
export default function ActivityTicketsPreview({ route, navigation }: PageProps<Params>) {
  const { activityId } = route.params;
  const { toast } = useToast();
  const {
    data: kinds = [],
    isLoading,
    hasFailed,
    load,
  } = useRecord(() => apiCatalogue.getActivityTicketSaleList({ activityId, isOnlineTicket: true }));
  // A list that is still loading looks like an empty one, since kinds starts as [] and draws no
  // cards. The loading display is what tells the two apart.
  useLoadingWhile(isLoading);

  const toAddFreeMember = ({ ticketId, ticketSaleStatus }: ActivityTicketSale) => {
    // The other statuses are looked up in whyNotGiven. One without a text there makes the press do
    // nothing at all.
    if (ticketSaleStatus === AVAILABLE_CURRENT)
      return navigation.navigate('AddFreeMembers', { activityId, ticketId });
    const refusal = whyNotGiven[ticketSaleStatus];
    if (refusal) toast(refusal);
  };

  // A failed load replaces the whole list by RecordState, which is given load to try again. On a
  // card, a set ticketNumberLimit shows '-' for what is left; otherwise the stock is shown, so an
  // inventoryNum of 12 reads "剩余 12张".
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="选择票种" />
      {hasFailed ? (
        <RecordState hasFailed load={load} />
      ) : (
        <ScrollView contentContainerStyle={styles.list}>
          {kinds.map((kind) => (
            <Pressable
              key={kind.ticketId}
              role="button"
              aria-label={kind.ticketName}
              onPress={() => toAddFreeMember(kind)}
            >
              <Card
                title={kind.ticketName}
                note={<Text style={styles.price}>￥{validate.formatMoney(kind.ticketPrice, 2)}</Text>}
              >
                <View style={styles.line}>
                  <Text style={styles.note}>{timeText(kind)}</Text>
                  <SalesStatusTag status={kind.ticketSaleStatus} />
                </View>
                <Text style={styles.note}>
                  剩余 {kind.ticketNumberLimit ? '-' : `${kind.inventoryNum}张`}
                </Text>
              </Card>
            </Pressable>
          ))}
        </ScrollView>
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  list: { padding: px(15), gap: px(12) },
  price: { fontSize: px(15), fontWeight: 'bold', color: colors.alert },
  line: {
    marginTop: px(12),
    marginBottom: px(8),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  note: textStyles.note,
});
