import { StyleSheet, View } from 'react-native';
import { MessageCell } from '@/components/cells/MessageCell';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { useRefreshService } from '@/components/list/useRefreshService';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { OrderPayStatus } from '@/shared/api/types';
import { BillAmountType } from './bills/amounts';

export interface Params {
  /** The amount's name. */
  name: string;
  type: BillAmountType;
  activityId: number;
}

/** The entries behind one amount of a bill: who paid or was paid back, when and how much. */
export default function ActivityFlowDetails({ navigation, route }: PageProps<Params>) {
  const { name, type, activityId } = route.params;
  const { listProps } = useRefreshService({
    service: apiCatalogue.queryAmountTab,
    optionsFn: () => ({ activityId, type, size: 10 }),
    rowKey: ({ rowId }) => rowId,
  });
  const { data } = listProps;
  return (
    <View style={styles.page}>
      <Header title={name} />
      <View style={styles.list}>
        <RecyclerFlatList
          {...listProps}
          itemHeight={px(66)}
          emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无数据" />}
          renderItem={({ item, index }) => {
            const isOut = item.orderPayStatus === OrderPayStatus.PAID_BACK;
            return (
              <View
                style={[styles.row, index === 0 && styles.first, index === data.length - 1 && styles.last]}
              >
                <MessageCell
                  userInfo={{
                    ...item,
                    num: px(18),
                    verified: item.userSecurityLevel !== 0,
                    applyContent: item.orderTimeStr,
                    rightText: `${isOut ? '-' : '+'} ¥${item.amount}`,
                  }}
                  rightTextStyle={{ color: isOut ? colors.alert : '#333' }}
                  onClickUser={() => {}}
                />
              </View>
            );
          }}
        />
      </View>
      {type === BillAmountType.REFUND_APPLYING && data.length > 0 && (
        <FootBar>
          <FootButton
            title="去处理"
            onPress={() => navigation.navigate('ApprovalList', { screen: 'RefundPage', activityId })}
          />
        </FootBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  list: { flex: 1, paddingTop: px(12) },
  row: { marginHorizontal: px(15), overflow: 'hidden' },
  first: { borderTopLeftRadius: px(10), borderTopRightRadius: px(10) },
  last: { borderBottomLeftRadius: px(10), borderBottomRightRadius: px(10) },
});
