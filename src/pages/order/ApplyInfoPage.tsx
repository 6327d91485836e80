import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { ActivityFormInfo } from '@/components/form/answers/ActivityFormInfo';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { globalAtoms } from '@/services/atoms';

export type Params = { activityId: number; joinGroupId: string };

/** What the user has answered in the sign-up form of an order. */
export default function ApplyInfoPage({ route }: PageProps<Params>) {
  const { activityId, joinGroupId } = route.params;
  const userId = useAtomValue(globalAtoms.UserId);
  const { data: answers, ...state } = useRecord(() =>
    apiCatalogue.getActivityCustomQuestionByMp({ groupId: joinGroupId, activityId, userId }),
  );
  return (
    <View style={styles.page}>
      <Header title="报名表单" />
      <View style={styles.content}>
        {answers ? <ActivityFormInfo customQuestions={answers} /> : <RecordState {...state} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  content: { flex: 1, paddingHorizontal: px(15) },
});
