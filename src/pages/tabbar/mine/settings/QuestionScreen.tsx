/*
 * Fetches the questions of the type named in the route and lists them as cells that open
 * `AnswerPage`. The tabs of the help centre use it as their screen.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { RecordState } from '@/components/page/RecordState';
import { px } from '@/fe-design/px';
import { useRecord } from '@/hooks/useRecord';
import { apiCatalogue } from '@/services/api';

/** The questions of one type. */
export function QuestionScreen({ route }: { route: { params: { issueTypeId: number } } }) {
  const navigation = useNavigation();
  // `data` is split off, and the rest of the record's state goes to RecordState as it is.
  const { data: rows, ...state } = useRecord(() => apiCatalogue.getQusetionHomeVOList(route.params));

  // Only missing data stops here; an empty list is truthy and gives an empty scroll view.
  if (!rows) return <RecordState {...state} />;
  // The last cell has no border: of three rows, those at index 0 and 1 have one. AnswerPage gets
  // the question's `id` under the name `issueTypeId`.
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
  // Leaves room for the arrow.
  question: { maxWidth: px(285), lineHeight: px(20) },
});
