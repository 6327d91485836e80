/*
 * Draws the bar at the foot of the sign-up page in one of two forms: cancelling or paying for an
 * order that awaits payment, or the amount, the agreement and the confirming button for a new
 * sign-up. Both forms confirm through the same function of the context, which signs up at once
 * when the activity is free and otherwise opens the payment sheet drawn here. The sheet gives back
 * the chosen method, with which join goes on.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { FootBar } from '@/components/page/FootBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { Params } from '../ActivityPayInfo';
import { usePayInfo } from './context';
import { Pay } from './Pay';

interface ActivityFormBtnProps {
  waitingPay?: boolean;
  /** Asks whether to give up the unpaid order. */
  cancelOrder: () => void;
}

/** The bar that ends a sign-up: what it costs, and the button that confirms and pays. */
export function ActivityFormBtn({ waitingPay, cancelOrder }: ActivityFormBtnProps) {
  // The context opens the sheet through the pay ref, so Pay is drawn outside the choice below.
  // Inside one branch it would be missing in the other, and confirming there would open nothing.
  const { pay, isBusy, confirm, join } = usePayInfo();
  const navigation = useNavigation();
  // join sends the same route parameter as the total, so the bar, the sheet and the request name
  // one amount.
  const { orderTotalAmount } = useRoute().params as Params;
  return (
    <FootBar isFloating style={styles.bar}>
      {waitingPay ? (
        <>
          <Button
            title="取消订单"
            look="outlined"
            containerStyle={[styles.button, styles.cancel]}
            textColor={colors.textMuted}
            onPress={cancelOrder}
          />
          <Button
            title="立即支付"
            loading={isBusy}
            containerStyle={styles.button}
            onPress={() => void confirm()}
          />
        </>
      ) : (
        <>
          <View style={styles.total}>
            <Text style={styles.currency}>
              ¥<Text style={styles.amount}>{orderTotalAmount}</Text>
            </Text>
            <Text style={styles.agreement}>报名即同意</Text>
            <Pressable
              role="link"
              hitSlop={px(8)}
              onPress={() => navigation.navigate('ActivityAgreement', { updateAccepted: () => {} })}
            >
              <Text style={styles.link}>芬洛线下活动服务协议</Text>
            </Pressable>
          </View>
          <Button
            title="确认报名"
            loading={isBusy}
            containerStyle={styles.button}
            onPress={() => void confirm()}
          />
        </>
      )}
      <Pay
        ref={pay}
        price={orderTotalAmount}
        payHandle={(type) => {
          // The sheet is told to close before the request starts. Nothing waits for join here: its
          // outcome shows as a toast or a change of page.
          pay.current?.close();
          void join(type);
        }}
      />
    </FootBar>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: px(15) },
  total: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  currency: { width: '100%', fontSize: px(13), fontWeight: 'bold', color: colors.alert },
  amount: { fontSize: px(22) },
  agreement: { fontSize: px(10), color: colors.textMuted },
  link: { fontSize: px(10), color: colors.link },
  button: { width: px(150) },
  cancel: { borderColor: colors.line },
});
