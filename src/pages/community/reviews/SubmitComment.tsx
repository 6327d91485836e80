import { StyleSheet, Text, View } from 'react-native';
import { TapRating } from '@/components/form/Rating/TapRating';
import { TextInputView } from '@/components/form/TextInputView';
import { MediaPickTool } from '@/components/media/MediaPickTool';
import type { Uploads } from '@/components/media/useUploads';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';

interface Props {
  handleCommentStar: (stars: number) => void;
  handleCommentStr: (text: string) => void;
  pictures: Uploads;
}

export const REVIEW_BYTES = 450;

/** Where a review is written. */
export const SubmitComment = ({ handleCommentStar, handleCommentStr, pictures }: Props) => (
  <View style={styles.card}>
    <View style={styles.stars}>
      <Text style={styles.title}>我的评价</Text>
      <TapRating
        size={25}
        rating={0}
        showReview
        reviewColor={colors.textMuted}
        reviewSize={px(14)}
        unselectedColor="#eee"
        starStyle={styles.star}
        onFinishRating={handleCommentStar}
      />
    </View>
    <TextInputView
      maxByteLen={REVIEW_BYTES}
      placeholderText="活动体验如何，分享一下吧~"
      changeTextValue={(text) => handleCommentStr(text.trim())}
      style={styles.text}
      inputStyle={styles.field}
    />
    <MediaPickTool
      options={{ assetType: 'Photos', maxNum: 9 }}
      containerStyle={styles.pictures}
      uploads={pictures}
      onChoose={pictures.choose}
    />
  </View>
);

/** Where a review is added to. */
export const SubmitReply = ({ handleReplyContent }: { handleReplyContent: (text: string) => void }) => (
  <TextInputView
    maxByteLen={REVIEW_BYTES}
    placeholderText="请输入追评内容"
    changeTextValue={(text) => handleReplyContent(text.trim())}
  />
);

const styles = StyleSheet.create({
  card: { marginTop: px(10), padding: px(15), backgroundColor: colors.ground },
  stars: { height: px(30), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: textStyles.heading,
  star: { marginLeft: px(4) },
  text: { padding: 0, marginTop: px(15) },
  field: { backgroundColor: colors.groundPage },
  pictures: { marginTop: px(5), marginBottom: px(10) },
});
