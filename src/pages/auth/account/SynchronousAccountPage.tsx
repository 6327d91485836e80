import { ScrollView, StyleSheet, Text } from 'react-native';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { GiveUpList } from './GiveUpList';
import { GreyableButton } from './GreyableButton';
import { lastPoints, open, useGiveUpOptions } from './giveUpOptions';

export type Params = undefined;

const points = [
  open(1, '帐户中芬洛钱包费用结清', '芬洛钱包中如有余额，将会被视为自动放弃'),
  open(2, '帐户中活动收款费用结清', '如发布的活动还有未完成结算的，将会被视为自动放弃'),
  open(
    3,
    '当前正在进行的活动处理',
    [
      '当前如有未结束的活动，将会被视为自动放弃',
      '创建的圈子当前如有未结束的活动，将会被视为自动放弃',
      '参与以及发布的当前活动会自动视为取消，涉及的费用将不可退还',
    ].join('\n'),
  ),
  ...lastPoints(4),
];

/** What the accounts lose that a merge doesn't keep. */
export default function SynchronousAccountPage({ navigation }: PageProps<Params>) {
  const { options, handleSelectOption, computedSelectAll } = useGiveUpOptions(points);
  return (
    <ScrollView bounces={false} style={styles.page} contentContainerStyle={styles.content}>
      <Header title="同步账号放弃" />
      <Text style={styles.lead}>未被选择的账号以下信息与权益将被清空</Text>
      <GiveUpList options={options} onSelect={handleSelectOption} />
      <GreyableButton
        title="确认"
        isReady={computedSelectAll}
        containerStyle={styles.button}
        onPress={() => navigation.navigate('AccountListPage')}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { paddingBottom: px(31) },
  lead: { marginTop: px(20), fontSize: px(16), color: colors.text, textAlign: 'center' },
  button: { marginTop: px(36), marginHorizontal: px(40) },
});
