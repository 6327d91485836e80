import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ImageGridView } from '@/components/media/ImageGridView';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { ApplyView } from './blocks/cards';
import { numeralOf } from './deposit/numerals';

export type Params = { approveId: number };

/** The answers that the user has handed in for a conditional deposit. */
export default function PreChargeApplyHistoryPage({ route }: PageProps<Params>) {
  const { approveId } = route.params;
  const { data: answers, ...state } = useRecord(() => apiCatalogue.getHistoryInfo({ approveId }));
  return (
    <View style={styles.page}>
      <Header title="历史提交内容" />
      {answers ? (
        <ScrollView contentContainerStyle={styles.content}>
          {answers.map(({ committedNum, contentWord, contentImg = [] }) => (
            <ApplyView
              key={committedNum}
              title={`第${numeralOf(committedNum)}次提交`}
              renderReason={() => (
                <View style={styles.answer}>
                  <Text style={styles.text}>{contentWord}</Text>
                  <ImageGridView
                    imageUrls={contentImg}
                    imageSize={{ height: px(92) }}
                    columnOffset={px(8)}
                    rowOffset={px(8)}
                    containerStyle={styles.pictures}
                  />
                </View>
              )}
            />
          ))}
        </ScrollView>
      ) : (
        <RecordState {...state} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.groundBox },
  content: { paddingHorizontal: px(15), paddingBottom: px(30) },
  answer: { paddingVertical: px(12), gap: px(10) },
  text: { ...textStyles.body, lineHeight: px(21) },
  pictures: { alignItems: 'flex-start' },
});
