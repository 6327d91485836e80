import { StyleSheet, Text, View } from 'react-native';
import { ImageGridView } from '@/components/media/ImageGridView';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Answer {
  contentWord: string;
  contentImg?: string[];
}

/** What a participant has handed in for a deposit's task. */
export const MissionAnswer = ({ contentWord, contentImg }: Answer) => (
  <>
    <Text style={styles.label}>任务回答内容</Text>
    <Text style={styles.text}>{contentWord}</Text>
    <ImageGridView
      imageUrls={contentImg}
      imageSize={{ width: px(100), height: px(100) }}
      columnOffset={px(6)}
      rowOffset={px(6)}
      containerStyle={styles.pictures}
    />
  </>
);

export const MissionDetail = ({ committedNum, ...answer }: Answer & { committedNum: number }) => (
  <>
    <View style={styles.line}>
      <Text style={textStyles.hint}>提交次数</Text>
      <Text style={textStyles.bodySmall}>第{committedNum}次</Text>
    </View>
    <MissionAnswer {...answer} />
  </>
);

const styles = StyleSheet.create({
  line: { marginTop: px(12), flexDirection: 'row', justifyContent: 'space-between' },
  label: { ...textStyles.hint, marginTop: px(12) },
  text: { ...textStyles.body, marginTop: px(8), lineHeight: px(20) },
  pictures: { marginTop: px(10), alignItems: 'flex-start' },
});
