import { StyleSheet, Text, View } from 'react-native';
import { SexIcon } from '@/components/cells/SexTag';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import { apiCatalogue } from '@/services/api';
import type { ActivityTransaction } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { useManagedActivity } from '../management';

const PAGE_SIZE = 10;
const ROW_HEIGHT = px(66);
const TOTALS_HEIGHT = px(48);
const GAP = px(12);

interface OverViewProps {
  receiptAmount?: number;
  refundAmount?: number;
  /** It stands alone. */
  isEmpty: boolean;
}

/** What came in and went back in all. */
const OverView = ({ receiptAmount, refundAmount, isEmpty }: OverViewProps) => (
  <View style={[styles.totals, isEmpty && styles.last]}>
    <Text style={styles.total}>收款 ￥{validate.formatMoney(receiptAmount, 2)}</Text>
    <Text style={[styles.total, styles.refund]}>退款 ￥{validate.formatMoney(refundAmount, 2)}</Text>
  </View>
);

/** One payment, or one repayment. */
const UserPayInfo = ({ data, isLast }: { data: ActivityTransaction; isLast: boolean }) => (
  <View style={[styles.row, isLast && styles.last]}>
    <VerifiedPicture uri={data.userAvatarUrl} verified markSize={px(15)} style={styles.avatar} />
    <View style={styles.person}>
      <View style={styles.name}>
        <Text numberOfLines={1} style={styles.nick}>
          {data.userNick}
        </Text>
        <SexIcon userSex={data.userSex} />
      </View>
      <Text style={styles.time}>{data.orderUpdateDateStr}</Text>
    </View>
    <Text style={[styles.amount, data.isRefund && styles.refund]}>
      {data.isRefund ? '-' : '+'} ¥{data.amount}
    </Text>
  </View>
);

/** Every payment and repayment of an activity, below their sums. */
export function DealFlow() {
  const { activityId } = useManagedActivity().activityInfo;
  const { data: totals, load } = useRecord(() => apiCatalogue.getActivityTransactionOverview({ activityId }));
  const { listProps, refreshing, onRefresh } = useRefreshService({
    service: apiCatalogue.getActivityTransactionList,
    optionsFn: (last) => ({ activityId, lastRowId: last?.orderRowId ?? 0, size: PAGE_SIZE }),
    rowKey: ({ orderRowId }) => orderRowId,
    isQuiet: true,
  });
  const withTotals = (loadRows: () => unknown) => () => {
    void load();
    void loadRows();
  };
  const { data } = listProps;
  const rows = [{ type: 'HEADER' as const }, ...data];
  return (
    <RecyclerFlatList
      {...listProps}
      refreshing={refreshing}
      onRefresh={withTotals(onRefresh)}
      onRetry={withTotals(listProps.onRetry)}
      data={rows}
      headerHeight={GAP + TOTALS_HEIGHT}
      itemHeight={ROW_HEIGHT}
      emptyRender={() => null}
      renderHeader={() => <OverView {...totals} isEmpty={data.length === 0} />}
      renderItem={({ item, index }) => (
        <UserPayInfo data={item as unknown as ActivityTransaction} isLast={index === rows.length - 1} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  totals: {
    height: TOTALS_HEIGHT,
    marginTop: GAP,
    marginHorizontal: px(15),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderTopLeftRadius: px(10),
    borderTopRightRadius: px(10),
    backgroundColor: colors.ground,
  },
  total: { ...textStyles.note, fontWeight: 'bold', color: colors.text },
  last: { borderBottomLeftRadius: px(10), borderBottomRightRadius: px(10) },
  row: {
    height: ROW_HEIGHT,
    marginHorizontal: px(15),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    backgroundColor: colors.ground,
  },
  avatar: { width: px(36), height: px(36), borderRadius: px(18) },
  person: { flex: 1, gap: px(4) },
  name: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  nick: { ...textStyles.strong, flexShrink: 1 },
  time: textStyles.note,
  amount: textStyles.title,
  refund: { color: colors.alert },
});
