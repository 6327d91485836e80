import { StyleSheet, Text, View } from 'react-native';
import { Figures } from '@/components/page/Figures';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import { TopTabs } from '@/navigation/TopTabs';
import { apiCatalogue } from '@/services/api';
import { FeeMode, type ReplyOf } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { Card } from '../Card';
import { useManagedActivity } from '../management';
import { TabsHeader } from '../TabsHeader';
import { DealFlow } from './DealFlow';
import { TicketSales } from './TicketSales';

/** How many tickets there are, and what they have brought. What isn't known yet is no zero. */
function DataOverview({ data }: { data?: ReplyOf<'getActivityTicketSaleInfo'> }) {
  const limited = (count: number | undefined) => (data?.ticketNumberLimit ? '-' : (count ?? '-'));
  return (
    <Card style={styles.overview}>
      <Figures
        style={styles.tickets}
        items={[
          { label: '总票数', value: limited(data?.allTicketNum) },
          { label: '已售', value: data?.soldTicketNum ?? '-' },
          { label: '剩余', value: limited(data?.inventoryNum) },
        ]}
      />
      <View style={styles.receipts}>
        <Text numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
          ￥{data ? validate.formatMoney(data.totalReceipts, 2) : '-'}
        </Text>
        <Text style={styles.label}>总收款</Text>
      </View>
    </Card>
  );
}

/** The tab with the sales of an activity. A deposit has no kinds of tickets to sell, only its money flow. */
export function ActivityPayment() {
  const { activityId, activityCategory } = useManagedActivity().activityInfo;
  const { data, load } = useRecord(() => apiCatalogue.getActivityTicketSaleInfo({ activityId }));
  const hasTickets = activityCategory === FeeMode.FREE || activityCategory === FeeMode.PAID;
  return (
    <View style={styles.page}>
      <TopTabs.Navigator
        screenOptions={{ lazy: true, sceneStyle: styles.scene }}
        tabBar={(props) => (
          <>
            <TabsHeader tabBarProps={props} />
            <DataOverview data={data} />
          </>
        )}
      >
        {hasTickets && (
          <TopTabs.Screen name="TicketSales" options={{ title: '售票情况' }}>
            {() => <TicketSales onSaved={() => void load()} />}
          </TopTabs.Screen>
        )}
        <TopTabs.Screen name="DealFlow" component={DealFlow} options={{ title: '交易流水' }} />
      </TopTabs.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  scene: { backgroundColor: colors.groundBox },
  overview: {
    height: px(80),
    marginTop: px(12),
    marginHorizontal: px(15),
    padding: 0,
    flexDirection: 'row',
    alignItems: 'center',
  },
  tickets: { width: '60%' },
  receipts: {
    width: '40%',
    paddingHorizontal: px(6),
    alignItems: 'center',
    gap: px(4),
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  amount: { ...textStyles.title, lineHeight: px(22) },
  label: textStyles.note,
});
