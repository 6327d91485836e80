import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Avatar } from '@/components/cells/Avatar';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { followText } from '@/services/followText';
import { getImageURI_square } from '@/services/upload';
import type { HomepageActivityGroup, HomepageActivityItem } from '@/shared/api/types';
import { MembershipStatus } from '@/shared/api/types/records';
import { FOLLOW, rowHeightOf } from '../sizes';
import { formateActivityTime, formatedNumView } from './activityTexts';
import clock from './assets/icon_clock.png';
import friends from './assets/icon_friend.png';
import pin from './assets/icon_locate.png';
import jointBackground from './assets/img_lianminghuodong.png';

/** A picture this small, stretched over the card, is a blurred one; the screen needn't blur it. */
const BLURRED_SIZE = 16;
/** Pictures are asked for as sharp as the sharpest screens draw them. */
const thumbnail = (url: string, size: number) => ({ uri: getImageURI_square(url, size * 3) });
const avatarsOf = ({ memberAvatarList }: HomepageActivityItem, size: number) =>
  (memberAvatarList ?? []).slice(0, 3).map((url) => getImageURI_square(url, size * 3) ?? '');

function FollowBadge({ status }: { status?: number }) {
  const text = followText(status);
  let look: TextStyle = styles.toFollow;
  if (text) look = status === MembershipStatus.APPLYING ? styles.applying : styles.following;
  return <Text style={[styles.followBadge, look]}>{text ?? '关注'}</Text>;
}

// The marks don't change when a list hands its card to another activity, and needn't be drawn again.
const FriendHereTag = memo(() => (
  <LinearGradient
    colors={['#FFA13D', '#FF5B3D']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    style={styles.friendTag}
  >
    <Picture source={friends} style={styles.friendMark} />
    <Text style={styles.friendText}>好友在这</Text>
  </LinearGradient>
));

const MutipleTag = memo(() => <Text style={styles.multipleTag}>多场次</Text>);

const UniteTag = memo(() => (
  <View style={styles.jointTag}>
    <Picture source={jointBackground} style={styles.jointBackground} />
    <Text style={styles.jointText}>联名活动</Text>
  </View>
));

const FactMarks = memo(() => (
  <>
    <Picture source={clock} style={[styles.mark, styles.time]} />
    <Picture source={pin} style={[styles.mark, styles.place]} />
  </>
));

interface CardsProps {
  data: HomepageActivityItem[];
  toActivityHome: (activity: HomepageActivityItem) => void;
}

const NoActivity = () => (
  <View style={[styles.normalCard, styles.noActivity]}>
    <Text style={styles.numbers}>还没有活动</Text>
  </View>
);

function FollowCards({ data, toActivityHome }: CardsProps) {
  if (data.length === 0) return <NoActivity />;
  return (
    <SidewaysScroll contentContainerStyle={styles.followCards}>
      {data.map((activity) => (
        <Pressable
          key={activity.activityId}
          role="link"
          aria-label={activity.activityName}
          style={styles.followCard}
          onPress={() => toActivityHome(activity)}
        >
          <Picture source={thumbnail(activity.activityPosterUrl, 138)} style={styles.followPoster} />
          <LinearGradient colors={['rgba(255,255,255,0)', 'white']} locations={[0, 0.45]} style={styles.fade}>
            <Text numberOfLines={1} style={styles.followName}>
              {activity.activityName}
            </Text>
            <Text numberOfLines={1} style={styles.followTime}>
              {formateActivityTime(activity.activityMeetTime)}
            </Text>
            <View style={styles.people}>
              <Text style={styles.numbers}>{formatedNumView(activity.viewNum, activity.memberNum)}</Text>
              <Avatar images={avatarsOf(activity, 18)} size={18} reverse />
            </View>
          </LinearGradient>
          {activity.friendNum > 0 && <FriendHereTag />}
        </Pressable>
      ))}
    </SidewaysScroll>
  );
}

function NormalCard({ data: [activity], toActivityHome }: CardsProps) {
  if (!activity) return <NoActivity />;
  return (
    <Pressable
      role="link"
      aria-label={activity.activityName}
      style={styles.normalCard}
      onPress={() => toActivityHome(activity)}
    >
      <Picture source={thumbnail(activity.activityPosterUrl, 109)} style={styles.poster} />
      {activity.friendNum > 0 && (
        <View style={styles.onPoster}>
          <FriendHereTag />
        </View>
      )}
      <View style={styles.heading}>
        <Text numberOfLines={2} style={styles.name}>
          {activity.activityName}
        </Text>
        {(activity.uniteActivity || activity.isMultiple) && (
          <View style={styles.tags}>
            {activity.uniteActivity && <UniteTag />}
            {activity.isMultiple && <MutipleTag />}
          </View>
        )}
      </View>
      <FactMarks />
      <Text numberOfLines={1} style={[styles.fact, styles.time]}>
        {activity.activityTimeStr}
      </Text>
      <Text numberOfLines={1} style={[styles.fact, styles.place]}>
        {activity.activityMeetLocation}
      </Text>
      <View style={[styles.people, styles.belowPoster]}>
        <Avatar images={avatarsOf(activity, 24)} size={24} reverse />
        <Text style={[styles.numbers, styles.atEnd]}>
          {formatedNumView(activity.viewNum, activity.memberNum)}
        </Text>
      </View>
    </Pressable>
  );
}

interface Props {
  data: HomepageActivityGroup;
  /** The key of the tab that shows the card. */
  type: string;
}

/** A community with its activities: all of them for its followers, else the first. */
export const ActivityCard = memo(function ActivityCard({ data, type }: Props) {
  const navigation = useNavigation();
  const toActivityHome = useToActivity();
  const isFollowTab = type === FOLLOW;
  const Cards = isFollowTab ? FollowCards : NormalCard;
  const picture = data.communityProfilePictureUrl;

  return (
    <View style={[styles.card, { height: rowHeightOf(type) - GAP }]}>
      <Picture source={{ uri: getImageURI_square(picture, BLURRED_SIZE) }} style={styles.background} />
      <View style={styles.veil} />
      <Pressable
        role="link"
        aria-label={data.communityName}
        style={styles.community}
        onPress={() => navigation.navigate('Community', { communityId: data.communityId })}
      >
        <Picture source={thumbnail(picture, 32)} style={styles.communityPicture} />
        {data.officalCommunityFlag && <Icon name="$icon_guanv_16px" size={px(12)} style={styles.official} />}
        <View style={styles.communityWords}>
          <Text numberOfLines={1} style={styles.communityName}>
            {data.communityName}
          </Text>
          <Text numberOfLines={1} style={styles.announcement}>
            {data.communityAnnouncement}
          </Text>
        </View>
        {!isFollowTab && <FollowBadge status={data.membershipStatusId} />}
      </Pressable>
      <Cards
        // The list draws other rows in this view; each community's activities begin with the first.
        key={isFollowTab ? data.communityId : undefined}
        data={data.activityList}
        toActivityHome={toActivityHome}
      />
    </View>
  );
});

/** Between two cards. */
const GAP = px(12);
const PADDING = px(8);
const POSTER = px(109);
const BESIDE_POSTER = PADDING + POSTER + px(10);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: px(15),
    borderRadius: px(12),
    overflow: 'hidden',
    backgroundColor: '#666',
  },
  background: StyleSheet.absoluteFill,
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  community: {
    height: px(52),
    paddingHorizontal: px(12),
    flexDirection: 'row',
    alignItems: 'center',
  },
  communityPicture: {
    width: px(32),
    height: px(32),
    borderRadius: px(6),
    backgroundColor: colors.groundPicture,
  },
  official: { position: 'absolute', left: px(36), bottom: px(7) },
  communityWords: { flex: 1, marginHorizontal: px(10), gap: px(2) },
  communityName: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  announcement: { fontSize: px(11), color: 'rgba(255, 255, 255, 0.85)' },

  followBadge: {
    height: px(24),
    paddingHorizontal: px(10),
    borderRadius: px(12),
    borderWidth: 1,
    borderColor: 'transparent',
    overflow: 'hidden',
    fontSize: px(11),
    lineHeight: px(24) - 2,
    color: colors.textOnDark,
  },
  toFollow: { backgroundColor: colors.brand },
  following: { borderColor: 'rgba(255, 255, 255, 0.5)', color: 'rgba(255, 255, 255, 0.75)' },
  applying: { backgroundColor: 'rgba(255, 255, 255, 0.25)', color: 'rgba(255, 255, 255, 0.75)' },

  friendTag: {
    position: 'absolute',
    top: 0,
    left: 0,
    height: px(18),
    paddingHorizontal: px(5),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(2),
    borderTopLeftRadius: px(8),
    borderBottomRightRadius: px(8),
  },
  friendMark: { width: px(12), height: px(12) },
  friendText: { fontSize: px(10), color: colors.textOnDark },
  multipleTag: {
    height: px(16),
    paddingHorizontal: px(4),
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: px(3),
    fontSize: px(10),
    lineHeight: px(16) - 2,
    color: colors.brand,
  },
  jointTag: { width: px(56), height: px(16), alignItems: 'center', justifyContent: 'center' },
  jointBackground: { position: 'absolute', width: px(56), height: px(16) },
  jointText: { fontSize: px(10), color: colors.textOnDark },

  followCards: { paddingHorizontal: px(12), gap: px(8) },
  followCard: {
    width: px(138),
    height: px(183),
    borderRadius: px(8),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  followPoster: { width: px(138), height: px(138), backgroundColor: colors.groundPicture },
  fade: {
    position: 'absolute',
    top: px(78),
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: px(8),
    paddingBottom: px(8),
    justifyContent: 'flex-end',
    gap: px(3),
  },
  followName: { fontSize: px(13), fontWeight: 'bold', color: colors.text },
  followTime: { fontSize: px(11), color: colors.textSoft },

  normalCard: {
    flex: 1,
    marginHorizontal: px(10),
    marginBottom: px(10),
    borderRadius: px(8),
    backgroundColor: colors.ground,
  },
  noActivity: { alignItems: 'center', justifyContent: 'center' },
  // Each part has its fixed place, so that a new text moves no other.
  poster: {
    position: 'absolute',
    top: PADDING,
    left: PADDING,
    width: POSTER,
    height: POSTER,
    borderRadius: px(8),
    backgroundColor: colors.groundPicture,
  },
  onPoster: { position: 'absolute', top: PADDING, left: PADDING, width: POSTER },
  belowPoster: { position: 'absolute', bottom: PADDING, left: PADDING, right: PADDING, height: px(24) },
  heading: { position: 'absolute', top: PADDING, left: BESIDE_POSTER, right: PADDING },
  name: { ...textStyles.heading, lineHeight: px(20) },
  tags: { marginTop: px(6), flexDirection: 'row', gap: px(5) },
  mark: { position: 'absolute', left: BESIDE_POSTER, width: px(12), height: px(12), marginTop: px(2) },
  fact: {
    ...textStyles.note,
    position: 'absolute',
    left: BESIDE_POSTER + px(16),
    right: PADDING,
    lineHeight: px(16),
  },
  time: { top: PADDING + POSTER - px(37) },
  place: { top: PADDING + POSTER - px(16) },
  // As high as its pictures, whether there are any or not.
  people: { height: px(18), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  numbers: textStyles.tiny,
  atEnd: { marginLeft: 'auto' },
});
