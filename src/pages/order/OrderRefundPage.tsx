import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { TextInputView } from '@/components/form/TextInputView';
import { useRequest } from '@/components/overlays/useRequest';
import { Header, HeaderType } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { unsent } from '@/services/storage/unsent';
import { emitUpdateOrderList } from './orderEvents';

export type Params = { activityId: number; ticketRowIds: number[] };

const MOST_BYTES = 150;

/** Asks the organiser for a refund, with a reason. */
export default function OrderRefundPage({ route, navigation }: PageProps<Params>) {
  const { activityId, ticketRowIds } = route.params;
  const { toast } = useToast();
  const { request, isBusy } = useRequest();
  const [text, setText] = useState(() => unsent.of('refund', activityId) ?? '');
  const reason = text.trim();

  const write = (typed: string) => {
    setText(typed);
    unsent.keep('refund', activityId, typed);
  };

  const apply = async () => {
    if (!reason) return;
    const hasApplied = await request(() => apiCatalogue.applyRefund({ activityId, ticketRowIds, reason }));
    emitUpdateOrderList();
    if (!hasApplied) return;
    unsent.forget('refund', activityId);
    toast('申诉提交成功');
    navigation.goBack();
  };

  return (
    <View style={styles.page}>
      <Header
        title="申请退款"
        type={HeaderType.FIXED}
        rightRender={() => (
          <HeaderButton
            disabled={!reason || isBusy}
            look={reason ? 'full' : 'grey'}
            onPress={() => void apply()}
          />
        )}
      />
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled">
        <View style={styles.card}>
          <Text style={styles.hint}>该订单已过可退款时间，如需申请退款，请详细描述原因</Text>
          <TextInputView
            maxByteLen={MOST_BYTES}
            placeholderText="请填写退款原因"
            textValue={text}
            changeTextValue={write}
            style={styles.input}
            inputStyle={styles.field}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  card: { margin: px(15), padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  hint: { marginBottom: px(12), fontSize: px(12), lineHeight: px(20), color: colors.textSoft },
  input: { padding: 0 },
  field: { backgroundColor: colors.groundBox },
});
