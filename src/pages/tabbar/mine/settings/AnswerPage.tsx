import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { ScaledImage } from '@/components/media/ScaledImage';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { QuestionVO } from '@/shared/api/types';
import { HelpBar } from './HelpBar';

/** The id of a question; the back end asks for it under this name. */
export type Params = { issueTypeId: number };

function Answer({ question, answer, imgList }: QuestionVO) {
  const { previewImagesShow } = usePreviewImages();
  const images = (imgList ?? []).map((uri) => ({ uri }));
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.question}>
        {question}
      </Text>
      <Text style={styles.answer}>{answer}</Text>
      {images.map(({ uri }, imageIndex) => (
        <Pressable
          key={imageIndex}
          role="button"
          aria-label={`查看图片${imageIndex + 1}`}
          style={styles.picture}
          onPress={() => previewImagesShow({ images, imageIndex })}
        >
          <ScaledImage uri={uri} width={px(315)} />
        </Pressable>
      ))}
    </View>
  );
}

/** A question of the help centre and related ones, with their answers. */
export default function AnswerPage({ route }: PageProps<Params>) {
  const { data: rows, ...state } = useRecord(() => apiCatalogue.getQuestionVOList(route.params));
  return (
    <View style={styles.page}>
      <Header title="问题详情" />
      {rows ? (
        <ScrollView style={styles.content} contentContainerStyle={styles.cards}>
          {rows.map((row) => (
            <Answer key={row.question} {...row} />
          ))}
        </ScrollView>
      ) : (
        <RecordState {...state} />
      )}
      <HelpBar fromScene="问题详情" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { flex: 1 },
  cards: { padding: px(15), gap: px(15) },
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  question: {
    ...textStyles.heading,
    paddingBottom: px(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    lineHeight: px(22),
  },
  answer: { ...textStyles.body, marginTop: px(12), lineHeight: px(22) },
  picture: { marginTop: px(12) },
});
