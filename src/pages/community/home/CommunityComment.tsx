/*
 * Draws the rating section of a community's page: the score with its stars beside one sample
 * comment and its writer. It takes all its data from props and draws nothing without a score above
 * zero. The count in the heading and the card itself both lead to the full list of comments.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { StarRating } from '@/components/form/StarRating';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { getImageURI_square } from '@/services/upload';
import type { CommunityHome, CommunityComment as Rating } from '@/shared/api/types';
import { infoStyles } from './infoStyles';

interface Props {
  /**
   * Null and undefined are treated alike: the whole section is left out, heading included.
   */
  communityComment?: Rating | null;
  communityInfo: CommunityHome;
}

/** What people who were there think of a community, with one of them in words. */
export function CommunityComment({ communityComment, communityInfo: { communityId } }: Props) {
  // Stands before the early return because hooks must run in the same order on each render, and
  // the rating may arrive only on a later one.
  const navigation = useNavigation();
  // The comparison is negated instead of written as "<= 0", so that a score missing at run time is
  // caught too: undefined > 0 is false, and so is undefined <= 0. A score of 0 hides the section,
  // while 0.5 shows it.
  if (!communityComment || !(communityComment.commentScore > 0)) return null;
  // The score comes twice: the number fills the stars, and the string is printed as it came, so no
  // rounding happens here. A missing count reads as 0, and a missing time as an empty text; in a
  // time that is there, each "-" becomes ".".
  const { commentScore, commentScoreStr, commentsNumber, commentTime } = communityComment;
  const openAll = () => navigation.navigate('CommentList', { communityId });
  return (
    <View style={infoStyles.section}>
      <View style={styles.head}>
        <Text role="heading" style={infoStyles.title}>
          评价
        </Text>
        <Pressable role="link" hitSlop={10} style={styles.all} onPress={openAll}>
          <Text style={styles.count}>共{commentsNumber ?? 0}条评价</Text>
          <Icon name="$icon_activity_next" size={px(12)} color={colors.textOnDark} />
        </Pressable>
      </View>
      <Pressable role="link" aria-label="评分详情" style={[infoStyles.band, styles.card]} onPress={openAll}>
        <View style={styles.rating}>
          <Text style={styles.score}>{commentScoreStr}</Text>
          <StarRating score={commentScore} starSize={18} />
          <Text style={styles.full}>满分5分</Text>
        </View>
        <View style={styles.sample}>
          <Text numberOfLines={3} style={styles.text}>
            {communityComment.commentDetail}
          </Text>
          <View style={styles.author}>
            <Picture
              source={{ uri: getImageURI_square(communityComment.commentUserAvatar, 60) }}
              style={styles.avatar}
            />
            <Text numberOfLines={1} style={styles.nick}>
              {communityComment.commentUserNickname}
            </Text>
            <Text style={styles.time}>{(commentTime ?? '').replaceAll('-', '.')}</Text>
          </View>
        </View>
      </Pressable>
    </View>
  );
}

/**
 * The sample takes the width that the score leaves, and its minWidth of 0 lets it become narrower
 * than its content, so long words can't push the card wider. The nickname does the same within its
 * line: it is cut short while the time stays whole.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  all: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  count: { fontSize: px(12), color: colors.textOnDarkSoft },
  card: { marginTop: px(12), padding: px(15), flexDirection: 'row', gap: px(15) },
  rating: { alignItems: 'center', justifyContent: 'center' },
  score: { fontSize: px(40), lineHeight: px(48), fontWeight: 'bold', color: colors.textOnDark },
  full: { marginTop: px(4), fontSize: px(11), color: colors.textOnDarkSoft },
  sample: { flex: 1, minWidth: 0, justifyContent: 'space-between', gap: px(10) },
  text: { fontSize: px(13), lineHeight: px(20), color: colors.textOnDark },
  author: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  avatar: { width: px(20), height: px(20), borderRadius: px(10), backgroundColor: colors.groundPicture },
  nick: { flex: 1, minWidth: 0, fontSize: px(12), fontWeight: 'bold', color: colors.textOnDark },
  time: { fontSize: px(11), color: colors.textOnDarkSoft },
});
