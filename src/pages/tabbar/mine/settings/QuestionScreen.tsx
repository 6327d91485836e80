import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { LoadFailed } from '@/components/list/LoadFailed';
import { px } from '@/fe-design/px';
import { apiCatalogue } from '@/services/api';
import { useHelpList } from './useHelpList';

/** The questions of one type. */
export function QuestionScreen({ route }: { route: { params: { issueTypeId: number } } }) {
  const navigation = useNavigation();
  const { rows, hasFailed, load } = useHelpList(() => apiCatalogue.getQusetionHomeVOList(route.params));

  if (hasFailed) return <LoadFailed style={styles.failed} onRetry={() => void load()} />;
  return (
    <ScrollView>
      {rows.map(({ id, question }, index) => (
        <MenuListCell
          key={id}
          title={question}
          titleStyle={styles.question}
          placeholder=""
          isLink
          showBorder={index < rows.length - 1}
          onClick={() => navigation.navigate('AnswerPage', { issueTypeId: id })}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1 },
  // Leaves room for the arrow.
  question: { maxWidth: px(285), lineHeight: px(20) },
});
