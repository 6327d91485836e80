import { Empty } from '@/components/list/Empty';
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

/** The community's activities that a fan went to, or is going to. */
export default function FanActivityRecord({ route }: PageProps<Params>) {
  const { userId } = route.params;
  const { communityId } = useCurrentCommunity();
  const { listProps } = useRefreshService({
    service: apiCatalogue.selectJoinActivityRecordList,
    optionsFn: () => ({ communityId, userId, size: 10 }),
    rowKey: ({ activityId }) => activityId,
  });
  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="活动记录" />
      <RecyclerFlatList
        {...listProps}
        itemHeight={PURCHASE_ROW_HEIGHT}
        forceNonDeterministicRendering
        emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="无活动记录" />}
        renderItem={({ item }) => (
          <PurchaseRow activity={item} tickets={item.ticketNumber} amount={item.orderAmount} />
        )}
      />
    </Container>
  );
}
