/*
 * Draws the sheet that lists the ways to pay and confirms the payment. The list is a fixed table
 * whose rows do not react to taps: the selected one is ticked, the other dimmed, and the button
 * passes the selected type to the caller. Opening and closing are up to the caller, who holds the
 * ref.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/components/form/Button';
import { ModalSheet, type ModalSheetHandle } from '@/components/overlays/ModalSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

interface PayProps {
  ref: Ref<ModalSheetHandle>;
  price: number;
  /** Receives the chosen method. */
  payHandle: (type: string) => void;
}

/**
 * The first selected entry is the one paid with; without any, the button would do nothing. join
 * compares the type with "weixinpay" to tell a WeChat payment, so the two spellings have to agree.
 */
const methods = [
  { type: 'weixinpay', title: '微信支付', icon: '$icon_activity_wechatpay', available: true, selected: true },
  { type: 'alipay', title: '支付宝', icon: '$icon_activity_alipay', available: false, selected: false },
] as const;

/** Shows how an order can be paid. */
export function Pay({ ref, price, payHandle }: PayProps) {
  // The sheet grows by as much as the button's bottom margin, so the list keeps its room: an inset
  // of 34 adds 34 to both, and an inset of 0 falls back to px(20).
  const { bottom } = useSafeAreaInsets();
  const chosen = methods.find(({ selected }) => selected);
  return (
    <ModalSheet ref={ref} title="支付方式" height={px(250) + (bottom || px(20))}>
      <View style={styles.methods}>
        {methods.map(({ type, title, icon, selected }) => (
          <View key={type} style={[styles.method, !selected && styles.idle]}>
            <Icon name={icon} size={px(24)} />
            <Text style={styles.title}>{title}</Text>
            {selected && <Icon name="$icon_activity_select" size={px(18)} />}
          </View>
        ))}
      </View>
      <Button
        title={`¥${price} 立即支付`}
        containerStyle={[styles.button, { marginBottom: bottom || px(20) }]}
        onPress={() => chosen && payHandle(chosen.type)}
      />
    </ModalSheet>
  );
}

const styles = StyleSheet.create({
  methods: { flex: 1, paddingHorizontal: px(20) },
  method: { height: px(48), flexDirection: 'row', alignItems: 'center', gap: px(12) },
  idle: { opacity: 0.5 },
  title: { flex: 1, fontSize: px(15), color: colors.text },
  button: { marginHorizontal: px(20) },
});
