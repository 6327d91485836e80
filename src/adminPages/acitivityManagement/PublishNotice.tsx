import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Textarea } from '@/components/form/Textarea';
import { useLeaveQuestion } from '@/components/overlays/useLeaveQuestion';
import { useRequest } from '@/components/overlays/useRequest';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { validate } from '@/shared/validate';

export type Params = {
  activityId: number;
  /** The list of bulletins loads anew. */
  onPublish?: () => void;
};

/** In bytes, as `Textarea` counts. */
const LONGEST = 300;

/** Tells an activity's participants something. */
export default function PublishNotice({ route, navigation }: PageProps<Params>) {
  const { activityId, onPublish } = route.params;
  const [text, setText] = useState('');
  const { toastError, toastSuccess } = useToast();
  const { request } = useRequest();
  const bulletinContent = text.trim();
  const { leave } = useLeaveQuestion(bulletinContent !== '');

  const publish = async () => {
    if (validate.getByteLen(text) > LONGEST) return toastError('超出最大字数限制');
    const isPublished = await request(() =>
      apiCatalogue.addActivityBulletin({ activityId, bulletinContent }),
    );
    // Perhaps only the answer got lost.
    onPublish?.();
    if (!isPublished) return;
    navigation.goBack();
    toastSuccess('发布成功');
  };
  return (
    <View style={styles.page}>
      <Header
        title="发布公告"
        goBack={leave}
        rightRender={() => (
          <HeaderButton
            title="发布"
            disabled={!bulletinContent}
            look={bulletinContent ? 'full' : 'grey'}
            onPress={() => void publish()}
          />
        )}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Textarea
          autoFocus={false}
          maxLength={LONGEST}
          placeHolder="输入活动的重要通知，将展示在活动主页"
          containerStyle={styles.text}
          value={text}
          onChangeText={setText}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { padding: px(15) },
  text: { backgroundColor: colors.ground },
});
