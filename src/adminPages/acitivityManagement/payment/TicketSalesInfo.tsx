import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { ActivityTicket, ActivityTicketSale } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { Card } from '../Card';
import { useManagedActivity } from '../management';
import { SalesStatusTag } from '../SalesStatusTag';
import { endBeside, formOf } from './ticketSales';

interface Props {
  sale: ActivityTicketSale;
  updateTicketShelves: (sale: ActivityTicketSale) => Promise<unknown>;
  updateTicketInfo: (sale: ActivityTicketSale, edited: ActivityTicket) => Promise<void>;
}

/** One kind of ticket: how it sells, and what can be done with it. */
export function TicketSalesInfo({ sale, updateTicketShelves, updateTicketInfo }: Props) {
  const { inner } = useManagedActivity();
  const navigation = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const isOnSale = sale.ticketShelvesStatus;

  const askShelves = () =>
    dialogShow({
      title: isOnSale ? '确定下架该票种么?' : '确定上架该票种么?',
      decText: '',
      titleStyle: styles.question,
      comfirm: () => {
        dialogHide();
        void updateTicketShelves(sale);
      },
    });
  const toEditTicket = () => {
    if (!inner) return;
    const { isMultiple, activityFinishTime } = inner.baseInfo;
    navigation.navigate('ActivityTicketCreate', {
      multiStatus: isMultiple,
      ticketToEdit: formOf(sale),
      editTicket: (edited: ActivityTicket) => void updateTicketInfo(sale, edited),
      // No ticket is sold after the end.
      activityTimeInfo: endBeside(sale, activityFinishTime),
      isNormalTicket: false,
      isEditMode: true,
      ticketSalesInfo: sale,
    });
  };
  const numbers = [
    ['总数', sale.ticketNumberLimit ? '-' : `${sale.ticketNum}张`],
    ['已售', `${sale.soldTicketNum ?? 0}张`],
    ['剩余', sale.ticketNumberLimit ? '-' : `${sale.inventoryNum}张`],
  ] as const;
  return (
    <Card
      title={sale.ticketName}
      note={<Text style={styles.price}>￥{validate.formatMoney(sale.ticketPrice, 2)}</Text>}
    >
      <View style={[styles.row, styles.period]}>
        <Text style={styles.time}>可售时间：{sale.ticketSaleTime.replaceAll('-', '.')}</Text>
        <SalesStatusTag status={sale.ticketSaleStatus} />
      </View>
      <View style={[styles.row, styles.numbers]}>
        {numbers.map(([label, number]) => (
          <View key={label} style={styles.number}>
            <Text style={textStyles.bodySmall}>{label}</Text>
            <Text style={textStyles.bodySmall}>{number}</Text>
          </View>
        ))}
      </View>
      <Text style={styles.receipts}>收款 ￥{validate.formatMoney(sale.receipts, 2)}</Text>
      <View style={[styles.row, styles.foot]}>
        <Pressable
          role="checkbox"
          aria-checked={isOnSale}
          hitSlop={px(8)}
          style={styles.action}
          onPress={askShelves}
        >
          <View style={[styles.box, isOnSale && styles.checked]}>
            {isOnSale && <Icon name="$icon_gou" size={px(11)} />}
          </View>
          <Text style={styles.shelves}>上架票种</Text>
        </Pressable>
        <Pressable role="button" hitSlop={px(8)} style={styles.action} onPress={toEditTicket}>
          <Icon name="$icon_common_bianji" size={px(14)} />
          <Text style={styles.edit}>编辑</Text>
        </Pressable>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: px(8) },
  price: { ...textStyles.title, color: colors.alert },
  period: { marginTop: px(12) },
  time: { ...textStyles.note, flex: 1, lineHeight: px(17) },
  numbers: { marginTop: px(12) },
  number: { flexDirection: 'row', gap: px(4) },
  receipts: { ...textStyles.strong, marginTop: px(12) },
  foot: {
    marginTop: px(12),
    paddingTop: px(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  action: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  box: {
    width: px(16),
    height: px(16),
    borderRadius: px(3),
    borderWidth: 1,
    borderColor: '#EBEBEB',
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: { borderColor: colors.brand, backgroundColor: colors.brand },
  shelves: textStyles.bodySmall,
  edit: { fontSize: px(13), fontWeight: 'bold', color: colors.brand },
  question: { fontWeight: 'bold' },
});
