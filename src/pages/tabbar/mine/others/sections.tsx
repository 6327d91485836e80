import { StackActions, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { SidewaysScroll } from '@/components/list/SidewaysScroll';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import { useToUser } from '@/hooks/useToUser';
import { Icon } from '@/icons/Icon';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { Picture } from '@/platform/picture';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import type { OtherUserInfo } from '@/shared/api/types';

const FIRST_PAGE = { page: 1, size: 10 };

interface StripProps {
  title: string;
  /** Kept free for the entries, so that nothing below moves when they come. */
  height: number;
  onShowAll(): void;
  children: ReactNode;
}

/** The first entries of a list, side by side, and the way to all of them. */
function Strip({ title, height, onShowAll, children }: StripProps) {
  return (
    <View>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Pressable
          role="link"
          aria-label={`查看全部${title}`}
          hitSlop={px(10)}
          style={styles.all}
          onPress={onShowAll}
        >
          <Text style={styles.allText}>查看全部</Text>
          <Icon name="$icon_activity_black_next" size={px(12)} />
        </Pressable>
      </View>
      <SidewaysScroll contentContainerStyle={[styles.strip, { minHeight: height }]}>
        {children}
      </SidewaysScroll>
    </View>
  );
}

export function CommonFriendCell({ user: { userId, commonFriendNumber } }: { user: OtherUserInfo }) {
  const navigation = useNavigation();
  const toUser = useToUser();
  const { data: friends = [] } = useRecord(() =>
    apiCatalogue.getOtherFriendsList({ otherUserId: userId, ...FIRST_PAGE }),
  );
  return (
    <Strip
      title={`共同好友 ${commonFriendNumber}`}
      height={px(72)}
      onShowAll={() => navigation.dispatch(StackActions.push('CommonFriends', { userId }))}
    >
      {friends.map((friend) => (
        <Pressable
          key={friend.userId}
          role="link"
          aria-label={friend.userNick}
          style={styles.friend}
          onPress={() => toUser(friend.userId)}
        >
          <VerifiedPicture
            uri={getImageURI_square(friend.userAvatarUrl, 150)}
            verified={friend.verified}
            style={styles.avatar}
          />
          <Text numberOfLines={1} style={styles.friendName}>
            {friend.remarkName ? `${friend.userNick}(${friend.remarkName})` : friend.userNick}
          </Text>
        </Pressable>
      ))}
    </Strip>
  );
}

export function ActivityListCell({ user: { userId, attendActivityNumber } }: { user: OtherUserInfo }) {
  const navigation = useNavigation();
  const toActivity = useToActivity();
  const { data: activities = [] } = useRecord(() =>
    apiCatalogue.getAttendActivity({ otherUserId: userId, ...FIRST_PAGE }),
  );
  return (
    <Strip
      title={`TA去过的活动${attendActivityNumber}`}
      height={px(136)}
      onShowAll={() => navigation.dispatch(StackActions.push('ActivityList', { userId }))}
    >
      {activities.map((activity) => (
        <Pressable
          key={activity.activityId}
          role="link"
          aria-label={activity.activityName}
          style={styles.activity}
          onPress={() => toActivity(activity)}
        >
          <Picture
            source={{ uri: getImageURI_square(activity.activityPosterUrl, 330) }}
            contentFit="cover"
            style={styles.poster}
          />
          <Text numberOfLines={1} style={styles.activityName}>
            {activity.activityName}
          </Text>
        </Pressable>
      ))}
    </Strip>
  );
}

const styles = StyleSheet.create({
  head: {
    paddingTop: px(20),
    paddingBottom: px(12),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: textStyles.title,
  all: { flexDirection: 'row', alignItems: 'center', gap: px(2) },
  allText: textStyles.note,
  strip: { paddingHorizontal: px(15), gap: px(12) },
  friend: { width: px(60), alignItems: 'center' },
  avatar: { width: px(50), height: px(50), borderRadius: px(25), backgroundColor: colors.groundPicture },
  friendName: { ...textStyles.note, marginTop: px(6), lineHeight: px(16), color: colors.textSoft },
  activity: { width: px(110) },
  poster: { width: px(110), height: px(110), borderRadius: px(10), backgroundColor: colors.groundPicture },
  activityName: { ...textStyles.bodySmall, marginTop: px(8), lineHeight: px(18) },
});
