import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Empty } from '@/components/list/Empty';
import { RecyclerFlatList } from '@/components/list/RecyclerFlatList';
import { madeOf } from '@/components/list/rowIdentity';
import { useRefreshService } from '@/components/list/useRefreshService';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { apiCatalogue } from '@/services/api';
import { type CheckRecordItem, CheckStatus } from '@/shared/api/types';
import { Card } from '../Card';
import { PersonLine } from '../PersonLine';

interface Props {
  activityId: number;
  status: (typeof CheckStatus)[keyof typeof CheckStatus];
  searchKey: string;
  /** The user asks for the list anew. */
  onReload: () => void;
}

const HEAD_HEIGHT = px(58);
const TICKET_HEIGHT = px(34);
const GAP = px(10);

/** The holders of tickets that were checked, or of those that weren't yet. */
export function CheckListInfo({ activityId, status, searchKey, onReload }: Props) {
  const { data, listProps, refreshing, onRefresh } = useRefreshService({
    service: apiCatalogue.checkTicketInfoList,
    optionsFn: () => ({ statusTabCode: status, activityId, keyword: searchKey }),
    // Whoever was let in last stands first, also when somebody comes back to the list: none keeps a place there.
    rowKey: status === CheckStatus.EXPECTED ? ({ ticketList }) => ticketList[0]?.ticketNumber : undefined,
    restartOn: searchKey,
  });
  const withCounts = (load: () => unknown) => () => {
    onReload();
    void load();
  };
  const rows = useMemo(
    () =>
      data.map((row) =>
        madeOf(row, {
          ...row,
          __itemHeight: GAP + HEAD_HEIGHT + row.ticketList.length * TICKET_HEIGHT,
        }),
      ),
    [data],
  );
  return (
    <RecyclerFlatList
      {...listProps}
      refreshing={refreshing}
      onRefresh={withCounts(onRefresh)}
      onRetry={withCounts(listProps.onRetry)}
      data={rows}
      emptyRender={() => <Empty emptyIcon="$img_blank_empty" emptyText="暂无记录" />}
      renderItem={({ item }) => <Holder {...(item as CheckRecordItem)} />}
    />
  );
}

const Holder = ({ ticketList, ...holder }: CheckRecordItem) => (
  <Card style={styles.card}>
    <PersonLine {...holder} style={styles.holder} />
    {ticketList.map(({ ticketNumber, ticketName }) => (
      <View key={ticketNumber} style={styles.ticket}>
        <Text numberOfLines={1} style={styles.kind}>
          {ticketName}
        </Text>
        <Text style={textStyles.bodySmall}>{ticketNumber}</Text>
      </View>
    ))}
  </Card>
);

const styles = StyleSheet.create({
  card: { marginTop: GAP, marginHorizontal: px(15), paddingVertical: 0 },
  holder: {
    height: HEAD_HEIGHT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  ticket: {
    height: TICKET_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: px(10),
  },
  kind: { ...textStyles.hint, flex: 1 },
});
