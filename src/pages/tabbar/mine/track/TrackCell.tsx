/*
 * Draws the rows of a user's track along a vertical line: a day becomes a ring with its date, and
 * a post becomes a tappable block of community, text, media, activity, place and action bar.
 * TrackCell tells the two apart by `postId`. What a tap, a like or a share does comes from the
 * `track` object of useTrack, so the cell holds no state of its own.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import type { ListedPost } from '@/components/posts/DynamicCell';
import { DynamicBottom } from '@/components/posts/DynamicCell/actionBars';
import { DynamicActivity, DynamicLocation } from '@/components/posts/DynamicCell/links';
import { DynamicVideoView, ImageListView } from '@/components/posts/DynamicCell/media';
import { PublishedIn } from '@/components/posts/PublishedIn';
import { TruncatedText } from '@/components/posts/TruncatedText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Tap } from '@/platform/tap';
import { PostMedia, type TrackDate } from '@/shared/api/types';
import type { Track, TrackRow } from './useTrack';

/**
 * The ring is px(18) wide and starts after the row's px(15) of padding, so its middle is at 15 + 9
 * = 24, just where `line` runs.
 */
export const StepViewPoint = () => (
  <View style={styles.ring}>
    <View style={styles.dot} />
  </View>
);

/**
 * A month of 5 with the year 2024 reads "5月2024年". `!!` turns a year of 0 into false, which draws
 * nothing, whereas a bare 0 would be printed.
 */
export const DateView = ({ date, month, year }: Pick<TrackDate, 'date' | 'month' | 'year'>) => (
  <View style={styles.day}>
    <StepViewPoint />
    <Text style={styles.date}>{date}</Text>
    <Text style={styles.month}>
      {month}月{!!year && `${year}年`}
    </Text>
  </View>
);

export function CommuniotyView({ community }: { community: NonNullable<ListedPost['postCommunityInfo']> }) {
  const navigation = useNavigation();
  // `communityId` may be absent from a post; 0 is then passed to the Community page.
  const { communityId = 0, communityName } = community;
  return (
    <PublishedIn
      icon="$mine_community_icon"
      communityName={communityName}
      style={styles.community}
      onPress={() => navigation.navigate('Community', { communityId })}
    />
  );
}

/** One row of a user's track: a day, or a post of it. */
export function TrackCell({ row, track }: { row: TrackRow; track: Track }) {
  // Days carry no `postId`, so its absence marks them. The check narrows nothing for the compiler,
  // hence the casts here and below.
  if (!row.postId)
    return (
      <View style={styles.row}>
        <View style={styles.line} />
        <DateView {...(row as TrackDate)} />
      </View>
    );
  const post = row as ListedPost;
  const { posts, toDynamic, toActivity } = track;
  // The line comes first so that all the rest is painted over it. `!!` keeps an empty text or
  // place from becoming a bare string outside a Text, which React Native doesn't allow. Pictures
  // and video exclude each other, as both depend on the one `postContentType`.
  return (
    <Tap style={styles.row} onPress={() => toDynamic(post)}>
      <View style={styles.line} />
      {post.postCommunityInfo && <CommuniotyView community={post.postCommunityInfo} />}
      {!!post.postContent && (
        <TruncatedText
          text={post.postContent}
          linesToTruncate={3}
          textStyle={styles.text}
          AtUser={post.postMention}
          Topics={post.topics}
        />
      )}
      {post.postContentType === PostMedia.PICTURES && <ImageListView dynamic={post} />}
      {post.postContentType === PostMedia.VIDEO && <DynamicVideoView dynamic={post} />}
      {post.postActivityInfo && <DynamicActivity dynamic={post} toActivity={toActivity} />}
      {!!post.postLocation && <DynamicLocation dynamic={post} />}
      <DynamicBottom
        dynamic={post}
        showSplitLine={false}
        toDynamic={toDynamic}
        onShare={posts.onShare}
        onLike={posts.onLike}
      />
      <View style={styles.end} />
    </Tap>
  );
}

/**
 * Aligns a post's content with the day's number: 15 of padding + 53 = 68, and in a day row 15 + 18
 * for the ring + 35 of margin = 68. Changing one of these means changing the others.
 */
const INDENT = px(53);

/**
 * `line` starts px(14) below its row's top and ends px(14) below its bottom, which is where the
 * next row's line starts, so the pieces join into one without overlapping. useTrack works out row
 * heights with `getTrackCellHeight`, so check that when changing heights or margins here.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: px(15) },
  line: {
    position: 'absolute',
    top: px(14),
    bottom: -px(14),
    left: px(24),
    width: px(1),
    backgroundColor: colors.brand,
    opacity: 0.2,
  },
  ring: {
    width: px(18),
    height: px(18),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(9),
    backgroundColor: '#FFE3C7',
  },
  dot: { width: px(8), height: px(8), borderRadius: px(4), backgroundColor: colors.brand },
  day: { height: px(32), flexDirection: 'row', alignItems: 'center' },
  date: { marginLeft: px(35), fontSize: px(22), fontWeight: 'bold', color: colors.text },
  month: { ...textStyles.note, marginTop: px(6), marginLeft: px(4) },
  community: { height: px(34), marginLeft: INDENT },
  text: { ...textStyles.body, marginTop: px(2), marginLeft: INDENT, lineHeight: px(22) },
  end: { height: px(20) },
});
