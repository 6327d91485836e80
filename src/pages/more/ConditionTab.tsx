import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { ActivityOrder } from '@/shared/api/types';

const orders = [
  { orderTypeName: '按时间', orderType: ActivityOrder.BY_TIME },
  { orderTypeName: '按距离', orderType: ActivityOrder.BY_DISTANCE },
];

interface Props {
  orderTypeTabIndex: number;
  setSearchTypeTabIndex: (index: number, orderType: number) => void;
}

/** By what the activities are ordered. */
export const ConditionTab = ({ orderTypeTabIndex, setSearchTypeTabIndex }: Props) => (
  <View role="radiogroup" aria-label="排序" style={styles.tabs}>
    {orders.map(({ orderTypeName, orderType }, index) => {
      const isChosen = index === orderTypeTabIndex;
      return (
        <Pressable
          key={orderType}
          role="radio"
          aria-checked={isChosen}
          hitSlop={6}
          style={[styles.tab, isChosen && styles.chosen]}
          onPress={() => setSearchTypeTabIndex(index, orderType)}
        >
          <Text style={[styles.text, isChosen && styles.chosenText]}>{orderTypeName}</Text>
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: {
    paddingVertical: px(4),
    paddingHorizontal: px(10),
    borderWidth: px(1),
    borderColor: colors.groundBox,
    borderRadius: px(2),
    backgroundColor: colors.groundBox,
  },
  chosen: { borderColor: colors.line, backgroundColor: colors.ground },
  text: textStyles.note,
  chosenText: { fontWeight: 'bold', color: colors.text },
});
