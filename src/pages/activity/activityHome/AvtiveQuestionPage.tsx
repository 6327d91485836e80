import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputView } from '@/components/form/TextInputView';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params = { activityId: number; communityId: number; userId: number; onChange?: () => void };

/** Fifty Chinese characters. */
const MOST_BYTES = 150;

/** Asks something about an activity. */
export default function AvtiveQuestionPage({ route, navigation }: PageProps<Params>) {
  const { activityId, communityId, userId, onChange } = route.params;
  const [question, setQuestion] = useState('');
  const { request } = useRequest();
  const canSend = question !== '';
  const { leave } = useLeaveQuestion(canSend);

  const send = async () => {
    const reply = await request(() =>
      apiCatalogue.getActivityQuestionAddQuestion({
        activityId,
        communityId,
        questionContent: question.trim(),
        questionImage: '',
        userId,
      }),
    );
    if (!reply) return;
    onChange?.();
    navigation.goBack();
  };

  return (
    <View style={styles.page}>
      <Header
        title="发布问题"
        goBack={leave}
        rightRender={() => (
          <HeaderButton disabled={!canSend} look={canSend ? 'full' : 'grey'} onPress={() => void send()} />
        )}
      />
      <TextInputView
        changeTextValue={(text) => setQuestion(text.trim())}
        maxByteLen={MOST_BYTES}
        placeholderText="说出你的问题"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
});
