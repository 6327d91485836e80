import { StyleSheet, Text, View } from 'react-native';
import { UserCell, UserCellType } from '@/components/cells/UserCell';
import { Button } from '@/components/form/Button';
import { Star } from '@/components/form/Star';
import { ImageGridView } from '@/components/media/ImageGridView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Picture } from '@/platform/picture';
import { getImageURI_compress } from '@/services/upload';
import { type ActivityReview, ReplyType } from '@/shared/api/types';
import { organiserReplyOf } from './useReviews';

interface Props {
  review: ActivityReview;
  /** Replies to the review, or deletes the reply that there is. */
  onClickAdd: () => void;
}

/** One review of an activity, with what was added to it. */
export function EvaluationCards({ review, onClickAdd }: Props) {
  const { userId, userNick, userAvatarUrl, userSex, verified, commitTimeStr } = review;
  const followUp = review.replyList.find(({ replyType }) => replyType === ReplyType.FOLLOW_UP);
  const reply = organiserReplyOf(review);
  const author = { userId, userNick, userAvatarUrl, userSex, verified, datetime: commitTimeStr };
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.author}>
          <UserCell type={UserCellType.AUTHOR} userInfo={author} />
        </View>
        <Star count={review.commentStar} score={review.commentStar} size={16} />
      </View>
      {!!review.commentContent && (
        <Text numberOfLines={8} style={styles.text}>
          {review.commentContent}
        </Text>
      )}
      <ImageGridView
        imageUrls={review.commentPics}
        imageSize={{ width: px(100), height: px(100) }}
        columnOffset={px(8)}
        rowOffset={px(8)}
        containerStyle={styles.pictures}
      />
      {followUp && (
        <>
          <Text style={styles.followUp}>追加评价</Text>
          <Text style={styles.text}>{followUp.replyContent}</Text>
        </>
      )}
      <View style={styles.activity}>
        <Picture
          source={{ uri: getImageURI_compress(review.activityPosterUrl) }}
          contentFit="cover"
          style={styles.poster}
        />
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.name}>
            {review.activityName}
          </Text>
          <Text numberOfLines={1} style={styles.time}>
            {review.activityTimeStr}
          </Text>
        </View>
      </View>
      <View style={styles.foot}>
        {reply && (
          <Text style={styles.reply}>
            <Text style={styles.replier}>{reply.replyUserNick} 回复：</Text>
            {reply.replyContent}
          </Text>
        )}
        <Button
          title={reply ? '删除回复' : '回复评价'}
          look="outlined"
          containerStyle={[styles.button, reply && styles.delete]}
          textColor={reply ? colors.alert : undefined}
          textStyle={styles.buttonText}
          onPress={onClickAdd}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginBottom: px(10),
    paddingVertical: px(10),
    paddingHorizontal: px(15),
    backgroundColor: colors.ground,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  author: { flex: 1 },
  text: { ...textStyles.body, marginTop: px(6), lineHeight: px(22) },
  pictures: { marginTop: px(10), alignItems: 'flex-start' },
  followUp: { ...textStyles.strong, marginTop: px(10), color: colors.brand },
  activity: {
    marginTop: px(12),
    padding: px(8),
    borderRadius: px(8),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    backgroundColor: colors.groundBox,
  },
  poster: {
    width: px(50),
    height: px(40),
    borderRadius: px(5),
    backgroundColor: colors.groundPicture,
  },
  facts: { flex: 1, gap: px(4) },
  name: { ...textStyles.bodySmall, fontWeight: 'bold' },
  time: textStyles.tiny,
  foot: {
    marginTop: px(12),
    paddingTop: px(10),
    gap: px(10),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  reply: { ...textStyles.bodySmall, lineHeight: px(20) },
  replier: { fontWeight: 'bold' },
  button: { alignSelf: 'flex-end', width: px(76), height: px(28) },
  delete: { borderColor: colors.alert },
  buttonText: { fontSize: px(12), fontWeight: '400' },
});
