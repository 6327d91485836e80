import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { LIST_TYPE } from '@/shared/api/types';
import { useManagedActivity } from '../management';
import { ExportButton } from './ExportButton';
import { SignUpList } from './SignUpList';
import { useSignUps } from './useSignUps';

const LINE_HEIGHT = px(36);

/** Who takes part. A partner also sees how many of them it has brought. */
export function ConfirmedPage() {
  const { isSponsor } = useManagedActivity().activityInfo;
  const people = useSignUps(LIST_TYPE.CONFIRM);
  const { uniteRegistrationCount = 0, uniteTicketCount = 0 } = people.unite ?? {};
  const header = useMemo(() => {
    const lines = ['全部参与成员'];
    if (uniteRegistrationCount > 0)
      lines.unshift(`${uniteRegistrationCount}人通过你的圈子购买了${uniteTicketCount}张票`);
    const content = lines.map((line) => (
      <Text key={line} style={styles.line}>
        {line}
      </Text>
    ));
    return { height: lines.length * LINE_HEIGHT, content };
  }, [uniteRegistrationCount, uniteTicketCount]);
  return (
    <View style={styles.page}>
      <SignUpList
        type={LIST_TYPE.CONFIRM}
        people={people}
        emptyText="暂无参与成员"
        header={isSponsor ? undefined : header}
        hasButton={isSponsor}
      />
      {isSponsor && <ExportButton isShown={people.data.length > 0} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: px(12) },
  line: { ...textStyles.strong, height: LINE_HEIGHT, paddingHorizontal: px(15), lineHeight: px(30) },
});
