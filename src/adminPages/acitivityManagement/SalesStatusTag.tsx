import { StyleSheet, Text, View } from 'react-native';
import { px } from '@/fe-design/px';
import { TICKET_SALES_STATUS } from '@/shared/api/types';

const { NOT_BEGIN, AVAILABLE_CURRENT, SOLD_OUT, SOLD_OUT_WAITING, STOP_SELLING } = TICKET_SALES_STATUS;

const GREY = '158, 158, 158';
/** Each state's text, and its colour in red, green and blue. */
const tags: Record<number, [text: string, colour: string] | undefined> = {
  [NOT_BEGIN]: ['未开始', GREY],
  [AVAILABLE_CURRENT]: ['当前可售', '52, 199, 89'],
  [SOLD_OUT]: ['售磬', GREY],
  [SOLD_OUT_WAITING]: ['售磬', GREY],
  [STOP_SELLING]: ['已停售', '255, 87, 51'],
};

/** Whether a kind of ticket can be had, on its card. `status` is one of `TICKET_SALES_STATUS`. */
export function SalesStatusTag({ status }: { status: number }) {
  const tag = tags[status];
  if (!tag) return null;
  const [text, colour] = tag;
  return (
    <View style={[styles.tag, { backgroundColor: `rgba(${colour}, 0.1)` }]}>
      <Text style={[styles.text, { color: `rgb(${colour})` }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { paddingVertical: px(3), paddingHorizontal: px(5), borderRadius: px(9) },
  text: { fontSize: px(9), fontWeight: 'bold' },
});
