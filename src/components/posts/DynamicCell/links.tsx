/*
 * Draws the rows that tie a post to an activity, a place, a community or the person who wrote it.
 * A press leaves by two routes: the activity and the community line hand the whole post to the
 * caller's callback, while the place opens the map and the community heading navigates without the
 * caller. Nearly all data is read with optional chaining, since the parent decides whether a row
 * is mounted and a missing object here would just give empty texts. The activeB flag of a post
 * changes two of the rows.
 */
import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import * as placeMap from '@/components/map/Map';
import { PublishedIn } from '@/components/posts/PublishedIn';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { Tap } from '@/platform/tap';
import { getImageURI_compress, getImageURI_square } from '@/services/upload';
import { column } from './styles';
import type { PostAction, PostProps } from './types';

/** The activity that a post is about. */
export const DynamicActivity = memo(function DynamicActivity({
  dynamic,
  toActivity,
}: PostProps & { toActivity?: PostAction }) {
  // Links mounts this only when the activity is present. When activeB is set, the corner tag is
  // left out.
  const { postActivityInfo: activity, activeB } = dynamic;
  // The name serves as the label for screen readers too, so the row is announced by its activity
  // rather than by its parts. Without toActivity a press does nothing.
  return (
    <Tap
      role="link"
      aria-label={activity?.activityName}
      style={[column.indent, styles.activity]}
      onPress={() => toActivity?.(dynamic)}
    >
      <Picture
        source={{ uri: getImageURI_compress(activity?.activityPosterUrl) }}
        contentFit="cover"
        style={styles.poster}
      />
      <View>
        <Text numberOfLines={1} style={styles.activityName}>
          {activity?.activityName}
        </Text>
        <Text numberOfLines={1} style={styles.activityTime}>
          {activity?.activityTimeStr}
        </Text>
      </View>
      {!activeB && <Text style={styles.activityTag}>活动</Text>}
    </Tap>
  );
});

/** Where a post was written; a tap shows the place on the map. */
export const DynamicLocation = memo(function DynamicLocation({
  dynamic: { postLocation, postLatitude, postLongitude },
}: PostProps) {
  // The map gets the name along with the coordinates. Links mounts this row on the strength of the
  // name alone.
  const addressInfo = { latitude: postLatitude, longitude: postLongitude, name: postLocation };
  // The map is opened by a module function, so this row needs neither navigation nor a callback.
  // `void` drops the call's result, as nothing here waits for it.
  return (
    <Tap
      role="link"
      aria-label={postLocation}
      style={[column.indent, styles.place]}
      onPress={() => void placeMap.open({ addressInfo })}
    >
      <Icon name="$dynamic_location_icon" size={px(11)} />
      <Text numberOfLines={1} style={styles.placeName}>
        {postLocation}
      </Text>
    </Tap>
  );
});

/** The community into which a post was published. */
export const DynamicCommunity = memo(function DynamicCommunity({
  dynamic,
  toCommunity,
}: PostProps & { toCommunity?: PostAction }) {
  // Hands over the whole post and not the community, so the caller picks the id it needs. The feed
  // mounts this only when the community's data is there.
  return (
    <PublishedIn
      communityName={dynamic.postCommunityInfo?.communityName}
      style={[column.indent, styles.publishedIn]}
      onPress={() => toCommunity?.(dynamic)}
    />
  );
});

/** Heads the post of a community, in the author's place. */
export const DynamicCommunityCell = memo(function DynamicCommunityCell({ dynamic }: PostProps) {
  // Needs a surrounding navigator: useNavigation throws outside one. In return the feed and the
  // organisers' list pass nothing but the post.
  const navigation = useNavigation();
  const { postCommunityInfo: community, activeB, officalCommunityFlag, createPostDateStr } = dynamic;
  const open = () => {
    // With activeB set the heading stays a link in looks and role, but a press goes nowhere.
    if (!activeB) navigation.navigate('Community', { communityId: community?.communityId });
  };
  // The number passed for the picture, 108, is three times its drawn width of 36, the same ratio
  // as 54 to 18 in PostUserCard. The official mark is placed against the inner View around the
  // picture and hangs 4 points over its corner, so that View mustn't clip its content.
  return (
    <Tap role="link" aria-label={community?.communityName} style={styles.community} onPress={open}>
      <View>
        <Picture
          source={{ uri: getImageURI_square(community?.communityProfilePictureUrl, 108) }}
          contentFit="cover"
          style={styles.communityPicture}
        />
        {officalCommunityFlag && <Icon name="$icon_find_vip" size={16} style={styles.official} />}
      </View>
      <View>
        <View style={styles.communityLine}>
          <Text numberOfLines={1} style={styles.communityName}>
            {community?.communityName}
          </Text>
          <Text style={styles.communityTag}>圈子</Text>
        </View>
        <Text style={styles.time}>{createPostDateStr}</Text>
      </View>
    </Tap>
  );
});

/** Who wrote a post in the community's name. */
export const PostUserCard = memo(function PostUserCard({ dynamic: { postCommunityUserInfo } }: PostProps) {
  // A plain View without a press handler of its own, unlike the other rows here. The label after
  // the nickname is written as an expression because JSX would trim its leading spaces, and the
  // two would run together.
  return (
    <View style={[column.indent, styles.publisher]}>
      <Picture
        source={{ uri: getImageURI_square(postCommunityUserInfo?.userAvatarUrl, 54) }}
        contentFit="cover"
        style={styles.publisherPicture}
      />
      <Text numberOfLines={1} style={styles.publisherName}>
        {postCommunityUserInfo?.userNick}
        {'  发布'}
      </Text>
    </View>
  );
});

/**
 * The activity's widths keep its name clear of the tag. The name starts at 10 + 34 + 10 = 54 and
 * ends at 54 + 182 = 236, while the tag begins at 292 - 36 = 256. The time may run to 276, since
 * it lies lower: the two lines are 34 high, centred in 54, so the time starts at 29, below the
 * tag's 20. The row's hidden overflow cuts the tag to the rounded corner. For the place, alignSelf
 * makes the frame as wide as its text, up to 290, and flexShrink lets a longer name be cut.
 */
const styles = StyleSheet.create({
  activity: {
    width: px(292),
    height: px(54),
    marginTop: px(10),
    paddingHorizontal: px(10),
    borderRadius: px(8),
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    backgroundColor: colors.groundBox,
  },
  poster: { width: px(34), height: px(34), borderRadius: px(4), backgroundColor: colors.line },
  activityName: {
    width: px(182),
    fontSize: px(12),
    lineHeight: px(17),
    fontWeight: 'bold',
    color: colors.text,
  },
  activityTime: { ...textStyles.tiny, width: px(222), marginTop: px(2), lineHeight: px(15) },
  activityTag: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: px(36),
    height: px(20),
    borderBottomLeftRadius: px(8),
    backgroundColor: colors.brand,
    fontSize: px(11),
    lineHeight: px(20),
    fontWeight: 'bold',
    color: colors.textOnDark,
    textAlign: 'center',
  },
  place: {
    alignSelf: 'flex-start',
    maxWidth: px(290),
    height: px(28),
    marginTop: px(10),
    paddingHorizontal: px(10),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    borderRadius: px(16),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(4),
  },
  placeName: {
    flexShrink: 1,
    fontSize: px(11),
    lineHeight: px(16),
    fontWeight: 'bold',
    color: colors.textMuted,
  },
  publishedIn: { marginBottom: px(8) },
  community: { paddingVertical: px(7), flexDirection: 'row', alignItems: 'center', gap: px(17) },
  communityPicture: {
    width: px(36),
    height: px(36),
    borderRadius: px(8),
    backgroundColor: colors.groundPicture,
  },
  official: { position: 'absolute', right: -4, bottom: -4 },
  communityLine: { height: px(22), flexDirection: 'row', alignItems: 'center', gap: px(6) },
  communityName: { ...textStyles.strong, maxWidth: px(170), lineHeight: px(22) },
  communityTag: {
    width: px(38),
    height: px(20),
    borderRadius: px(4),
    overflow: 'hidden',
    backgroundColor: colors.linkTint,
    fontSize: px(11),
    lineHeight: px(20),
    fontWeight: 'bold',
    color: colors.link,
    textAlign: 'center',
  },
  time: { ...textStyles.tiny, lineHeight: px(14) },
  publisher: { height: px(34), flexDirection: 'row', alignItems: 'flex-end', gap: px(6) },
  publisherPicture: {
    width: px(18),
    height: px(18),
    borderRadius: px(9),
    backgroundColor: colors.groundPicture,
  },
  publisherName: { ...textStyles.note, maxWidth: px(260), lineHeight: px(18) },
});
