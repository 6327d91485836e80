import { StyleSheet, View } from 'react-native';
import { ActivityFormInfo } from '@/components/form/answers/ActivityFormInfo';
import { Empty } from '@/components/list/Empty';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { groupId: string; activityId: number; userId: number };

/** What a participant has answered in the sign-up form of one purchase. */
export default function ActivityApplyPage({ route }: PageProps<Params>) {
  const { data: answers, ...state } = useRecord(() =>
    apiCatalogue.getActivityCustomQuestionByUserId(route.params),
  );
  return (
    <View style={styles.page}>
      <Header title="报名表单" />
      <View style={styles.content}>
        {!answers ? (
          <RecordState {...state} />
        ) : answers.length > 0 ? (
          <ActivityFormInfo customQuestions={answers} />
        ) : (
          <Empty emptyIcon="$img_blank_empty" emptyText="暂无表单数据" />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { flex: 1, paddingHorizontal: px(15) },
});
