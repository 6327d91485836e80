/*
 * Draws the box at the foot of a notice or answer that recalls what it refers to: a post, a
 * comment with its post, a question with its activity, or a line saying that the post is gone. The
 * two boxes about a post share one summary, laid straight on the page or set into a larger box
 * under the comment. None of them handles presses or keeps state, so a press is left to the entry
 * around them. Missing data gives empty texts rather than an error.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { getImageURI_compress } from '@/services/upload';
import { FileType } from '@/shared/api/types';
import type { AnswerNotice, PostNotice } from './types';

/**
 * For the two boxes about a post. The question's box takes an AnswerNotice instead, which has an
 * activity in place of a post.
 */
interface NoticeProps {
  dynamic: PostNotice;
}

/**
 * Shown as the text of a post that has none.
 */
const NO_TEXT = '发布图片/视频';

/** The post that a notice is about, in short. */
function PostSummary({ post }: { post: PostNotice['postInfo'] }) {
  // Also proves to TypeScript that the post exists, which is why the next line can read its
  // address without optional chaining.
  const isVideo = post?.fileType === FileType.VIDEO;
  // A video's address is used unchanged. Otherwise the chain uses || so that an empty address, and
  // not just a missing one, falls back to the author's avatar.
  const picture = isVideo ? post.fileUrl : getImageURI_compress(post?.fileUrl || post?.userAvatarUrl);
  // Returns two siblings without a frame: the caller's View must carry the `summary` style, which
  // puts them in a row. For a missing post the text stays empty, since NO_TEXT would claim
  // something about a post that isn't there.
  return (
    <>
      <View>
        <Picture source={{ uri: picture }} contentFit="cover" style={styles.thumbnail} />
        {isVideo && <Icon name="$dynamic_play" size={px(24)} style={styles.play} />}
      </View>
      <View style={styles.summaryTexts}>
        <Text numberOfLines={1} style={styles.name}>
          {post?.userNick}
        </Text>
        <Text numberOfLines={2} style={styles.text}>
          {post && (post.postContent || NO_TEXT)}
        </Text>
      </View>
    </>
  );
}

/**
 * The box for a notice whose post isn't deleted and that answers no comment, such as a like of the
 * post itself.
 */
export const DynamicPictureCardView = memo(function DynamicPictureCardView({ dynamic }: NoticeProps) {
  return (
    <View style={[styles.summary, styles.ownBox]}>
      <PostSummary post={dynamic.postInfo} />
    </View>
  );
});

/** The comment that was answered, above the post. */
export const DtnamicCommentCardView = memo(function DtnamicCommentCardView({ dynamic }: NoticeProps) {
  // The nickname is held to 100 and the comment shrinks into what is left, each on one line,
  // because the line's height is fixed. The summary gets a ground of its own to stand out from the
  // box around it.
  const { parentCommentInfo: comment, postInfo } = dynamic;
  return (
    <View style={styles.wideBox}>
      <View style={styles.firstLine}>
        <Text numberOfLines={1} style={[styles.name, styles.commentator]}>
          {comment?.userNick}
        </Text>
        <Text numberOfLines={1} style={styles.comment}>
          {comment?.commentContent}
        </Text>
      </View>
      <View style={[styles.summary, styles.innerBox]}>
        <PostSummary post={postInfo} />
      </View>
    </View>
  );
});

/** The question that was answered, above its activity. */
export const DtnamicAskEveryCardView = memo(function DtnamicAskEveryCardView({
  dynamic: { questionInfo, activityInfo },
}: {
  dynamic: AnswerNotice;
}) {
  // Builds its row by hand instead of using PostSummary, as it has three facts to show. Three
  // lines of 17 and two gaps of 4 make 59, which fits the row's 80 only while each fact keeps to
  // one line.
  return (
    <View style={styles.wideBox}>
      <View style={styles.firstLine}>
        <Text style={styles.questionMark}>问</Text>
        <Text numberOfLines={1} style={[styles.name, styles.question]}>
          {questionInfo?.questionContent}
        </Text>
      </View>
      <View style={[styles.summary, styles.innerBox]}>
        <Picture
          source={{ uri: getImageURI_compress(activityInfo?.activityPosterUrl) }}
          contentFit="cover"
          style={styles.thumbnail}
        />
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.activityName}>
            {activityInfo?.activityName}
          </Text>
          <Text numberOfLines={1} style={styles.text}>
            {activityInfo?.activityTimeStr}
          </Text>
          <Text numberOfLines={1} style={styles.text}>
            {activityInfo?.activityMeetLocation}
          </Text>
        </View>
      </View>
    </View>
  );
});

/** In place of a post that is gone. */
export const DynamicPlainTextView = memo(function DynamicPlainTextView() {
  // Takes no props, so it can't show anything of the deleted post, and memo spares it from being
  // redrawn along with its parent.
  return (
    <View style={[styles.ownBox, styles.gone]}>
      <Text style={styles.text}>抱歉，此动态已被删除。</Text>
    </View>
  );
});

/**
 * Several sizes depend on each other. The wide box's 136 is its padding of 15 twice, the first
 * line's 14 with 12 below it, and the summary's 80, so a taller line needs a taller box. The play
 * icon sits at 21 because (66 - 24) / 2 centres it on the thumbnail. In a summary 8 + 66 + 13 +
 * 245 makes 332, within the width of 345.
 */
const styles = StyleSheet.create({
  summary: {
    width: px(345),
    height: px(80),
    paddingLeft: px(8),
    borderRadius: px(6),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(13),
  },
  ownBox: { width: px(345), marginLeft: px(15), marginTop: px(14), backgroundColor: colors.groundBox },
  innerBox: { backgroundColor: colors.ground },
  thumbnail: { width: px(66), height: px(66), borderRadius: px(6), backgroundColor: colors.line },
  play: { position: 'absolute', left: px(21), top: px(21) },
  summaryTexts: { width: px(245), gap: px(4) },
  name: { fontSize: px(12), lineHeight: px(17), fontWeight: 'bold', color: colors.text },
  text: { ...textStyles.note, lineHeight: px(17) },
  wideBox: {
    width: px(376),
    height: px(136),
    marginTop: px(14),
    padding: px(15),
    backgroundColor: colors.groundBox,
  },
  firstLine: { height: px(14), marginBottom: px(12), flexDirection: 'row', alignItems: 'center', gap: px(5) },
  commentator: { maxWidth: px(100) },
  comment: { flexShrink: 1, maxWidth: px(250), fontSize: px(12), lineHeight: px(17), color: colors.text },
  questionMark: {
    width: px(15),
    height: px(15),
    borderRadius: px(3),
    overflow: 'hidden',
    backgroundColor: colors.link,
    fontSize: px(10),
    lineHeight: px(15),
    color: colors.textOnDark,
    textAlign: 'center',
  },
  question: { maxWidth: px(250) },
  facts: { width: px(245), gap: px(4) },
  activityName: { fontSize: px(12), lineHeight: px(17), color: colors.text },
  gone: { height: px(50), padding: px(15), borderRadius: px(6), justifyContent: 'center' },
});
