import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActivityFormInfo } from '@/components/form/answers/ActivityFormInfo';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk } from '@/services/api';
import type { CustomQuestion } from '@/services/api/types';
import { globalAtoms } from '@/services/atoms';

export type Params = { activityId: number; joinGroupId: string };

/** What the user has answered in the sign-up form of an order. */
export default function ApplyInfoPage({ route }: PageProps<Params>) {
  const { activityId, joinGroupId } = route.params;
  const userId = useAtomValue(globalAtoms.UserId);
  const [answers, setAnswers] = useState<CustomQuestion[]>([]);
  useEffect(() => {
    void apiCatalogue
      .getActivityCustomQuestionByMp({ groupId: joinGroupId, activityId, userId })
      .then((reply) => isOk(reply) && setAnswers(reply.data));
  }, [activityId, joinGroupId, userId]);
  return (
    <View style={styles.page}>
      <Header title="报名表单" />
      <View style={styles.content}>
        <ActivityFormInfo customQuestions={answers} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundPage },
  content: { flex: 1, paddingHorizontal: px(15) },
});
