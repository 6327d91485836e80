/*
 * Lists the community's activities with the total of each, and opens the details of the one
 * tapped. `useRefreshService` asks for the records and hands back the props that drive the list,
 * so the page keeps no state of its own. The rows are plain cards that know nothing of navigation:
 * the page gives each its `onPress`. If there are no bills, a picture and a short text take their
 * place.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { PageProps } from '@/navigation/types';
import { Tap } from '@/platform/tap';
import { apiCatalogue } from '@/services/api';
import type { ActivityBillItem } from '@/shared/api/types';
import { FeeTags } from './bills/FeeTags';

/**
 * The page is opened without parameters; whose bills it shows follows from the current community.
 */
export type Params = undefined;

/**
 * How many records are asked for in one request.
 */
const PAGE_SIZE = 15;
/**
 * A card's height of 89 plus its top margin of 12 makes 101. The list is told this height and
 * doesn't learn it from the card, so a change to either style has to be made here too, or rows
 * would overlap or drift apart.
 */
const ROW_HEIGHT = px(101);

/**
 * An activity with `isMultiple` set shows its tags but no time. The currency sign is nested in the
 * amount's text, so both share a line and are cut together if the sum is too long.
 */
const ActivityBillCards = ({ BillInfo, onPress }: { BillInfo: ActivityBillItem; onPress: () => void }) => (
  <Tap role="button" style={styles.card} onPress={onPress}>
    <View style={styles.left}>
      <Text numberOfLines={1} style={textStyles.heading}>
        {BillInfo.activityName}
      </Text>
      <View style={styles.facts}>
        <FeeTags activityCategory={BillInfo.activityCategory} isMultiple={BillInfo.isMultiple} />
        {!BillInfo.isMultiple && (
          <Text numberOfLines={1} style={styles.time}>
            {BillInfo.activityTimeStr}
          </Text>
        )}
      </View>
    </View>
    <View style={styles.right}>
      <Text numberOfLines={1} style={styles.amount}>
        <Text style={styles.sign}>¥</Text>
        {BillInfo.totalFee}
      </Text>
      <Text style={styles.more}>查看明细</Text>
    </View>
  </Tap>
);

/** What each of the community's activities has brought in. */
export default function ActivityBillPage({ navigation }: PageProps<Params>) {
  const { communityId } = useCurrentCommunity();
  const { listProps } = useRefreshService({
    service: apiCatalogue.queryActivityBill,
    // Holds only what is particular to this page; the position in the list isn't set here and is
    // left to the service.
    optionsFn: () => ({ communityId, size: PAGE_SIZE }),
    // The activity's id identifies the row, so an activity may appear only once in the list. The
    // same id is passed on to the details page.
    rowKey: ({ activityId }) => activityId,
  });
  return (
    <Container>
      <Header title="活动账单" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={ROW_HEIGHT}
        scrollViewProps={{ bounces: false }}
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无账单" />}
        renderItem={({ item }) => (
          <ActivityBillCards
            BillInfo={item}
            onPress={() => navigation.navigate('ActivityBillingDetails', { activityId: item.activityId })}
          />
        )}
      />
    </Container>
  );
}

/**
 * The right column grows to 120 at most and the left one takes the rest, so a long name is cut
 * before it can push the amount out. Within the facts the time may shrink, which leaves the room
 * to the tags.
 */
const styles = StyleSheet.create({
  card: {
    height: px(89),
    marginTop: px(12),
    marginHorizontal: px(15),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(12),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  left: { flex: 1, gap: px(10) },
  facts: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  time: { ...textStyles.note, flexShrink: 1 },
  right: { maxWidth: px(120), alignItems: 'flex-end', gap: px(8) },
  amount: { fontSize: px(18), fontWeight: 'bold', color: colors.text },
  sign: { fontSize: px(12) },
  more: { fontSize: px(12), color: colors.brand },
});
