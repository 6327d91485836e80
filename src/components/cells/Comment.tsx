/*
 * Shows one evaluation as a card: author and stars, time, text, pictures and then the replies. It
 * only reads `item` and holds no state, so `memo` skips the redraw while the same object is
 * passed; a new reply needs a new `item`. Parts that are missing are left blank or replaced by a
 * fallback.
 */
import { memo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Star } from '@/components/form/Star';
import { ImageGridView } from '@/components/media/ImageGridView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { getImageURI_compress } from '@/services/upload';
import { ReplyType } from '@/shared/api/types';

/**
 * All fields are optional, so a caller may pass a partial record. Replies carry no id, hence the
 * list uses their position as the key.
 */
export interface Evaluation {
  userAvatarUrl?: string;
  userNick?: string;
  commentStar?: number;
  commitTimeStr?: string;
  commentContent?: string;
  commentPics?: string[];
  /** `replyType` is a `ReplyType`. */
  replyList?: { replyType: number; replyContent: string }[];
}

/** An evaluation of an activity, with the replies to it. */
export const Comment = memo(function Comment({ item }: { item: Evaluation }) {
  // Anything but a string counts as no text. An empty result is shown as 默认好评 below, whereas a
  // string of spaces is kept as it is.
  const text = typeof item.commentContent === 'string' ? item.commentContent : '';
  // The `!!` before the reply count matters: a bare 0 would be rendered as text outside a `Text`,
  // which React Native rejects. A reply that is not `FOLLOW_UP` is labelled as the organiser's.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Image source={{ uri: getImageURI_compress(item.userAvatarUrl) }} style={styles.avatar} />
        <View style={styles.author}>
          <Text numberOfLines={1} style={styles.name}>
            {item.userNick}
          </Text>
          <Star size={8} score={item.commentStar} />
        </View>
        <Text style={styles.time}>{item.commitTimeStr}</Text>
      </View>
      <Text style={styles.text}>{text || '默认好评'}</Text>
      <ImageGridView
        imageUrls={item.commentPics}
        imageSize={{ width: px(109), height: px(109) }}
        columnOffset={px(9)}
        rowOffset={px(9)}
      />
      {!!item.replyList?.length && (
        <View style={styles.replies}>
          {item.replyList.map(({ replyType, replyContent }, index) => (
            <Text key={index} style={styles.reply}>
              <Text style={styles.replyKind}>
                {replyType === ReplyType.FOLLOW_UP ? '追评' : '主办方回复'}:
              </Text>
              {replyContent}{' '}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
});

/**
 * The head is as high as the avatar, 26. A name line of 15 with its margin of 3 leaves 8 for the
 * stars, so these sizes change together.
 */
const styles = StyleSheet.create({
  card: { width: '100%', paddingTop: px(30), paddingBottom: px(15), backgroundColor: colors.ground },
  head: { height: px(26), paddingHorizontal: px(16), flexDirection: 'row' },
  avatar: { width: px(26), height: px(26), borderRadius: px(13), backgroundColor: colors.groundPicture },
  author: { flex: 1, marginLeft: px(10), paddingRight: px(20) },
  name: { marginBottom: px(3), fontSize: px(13), lineHeight: px(15), fontWeight: 'bold' },
  time: textStyles.tiny,
  text: { marginVertical: px(10), paddingHorizontal: px(16), fontSize: px(14), lineHeight: px(22) },
  replies: {
    marginTop: px(5),
    marginHorizontal: px(16),
    padding: px(15),
    borderRadius: px(8),
    backgroundColor: colors.groundPage,
  },
  reply: { fontSize: px(13), lineHeight: px(20) },
  replyKind: { fontWeight: 'bold' },
});
