/*
 * Lists a user's ticket purchases in the current community, page by page. The refresh hook asks
 * the service for rows and hands the list its props, and each row is drawn at a fixed height.
 */
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { PURCHASE_ROW_HEIGHT, PurchaseRow } from './fans/PurchaseRow';

export interface Params {
  userId: number;
}

/** What a chat partner has bought from the community. */
export default function PurchaseRecords({ route }: PageProps<Params>) {
  const { userId } = route.params;
  const { communityId } = useCurrentCommunity();
  // The hook gets the service itself, not a result, because it does the calling with the options
  // built below.
  const { listProps } = useRefreshService({
    service: apiCatalogue.getTicketPurchaseRecordList,
    // Asks for 15 rows at a time, limited to this user and community.
    optionsFn: () => ({ communityId, userId, size: 15 }),
    // The activity identifies a row, which relies on an activity appearing once in the list.
    rowKey: ({ activityId }) => activityId,
  });
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="购买记录" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={PURCHASE_ROW_HEIGHT}
        forceNonDeterministicRendering
        scrollViewProps={{ bounces: false }}
        renderItem={({ item }) => (
          <PurchaseRow activity={item} tickets={item.buyCount} amount={item.totalTicketPrice} />
        )}
      />
    </Container>
  );
}
