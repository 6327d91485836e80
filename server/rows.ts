import type {
  ActivityListItem,
  ChatCommunityCard,
  CommunityRow,
  CommunityToB,
  HomepageActivityItem,
  UserCard,
  UserMineVO,
  UserRow,
} from '../src/services/api/types';
import { isStaff } from './rights';
import { activityOf, areFriends, communityOf, friendIdsOf, groupOf, roleOf, tables, userOf } from './store';
import type { Activity, Community, User } from './tables';
import { DAY_MS, periodText } from './times';
import { absolute } from './urls';

// Each row has one builder, and every list sends the whole row: no page misses a field.

const AGE = 0;
/** For so long an activity counts as new. */
const NEWS_MS = 3 * DAY_MS;

export function ageOf({ userBirthday }: User): number {
  const [year = 0, month = 1, day = 1] = userBirthday.split('/').map(Number);
  const now = new Date();
  const hadBirthday = now.getMonth() + 1 > month || (now.getMonth() + 1 === month && now.getDate() >= day);
  return now.getFullYear() - year - (hadBirthday ? 0 : 1);
}

export const avatarOf = (user: User) =>
  user.isDelete ? absolute('/picture/avatar/deleted.png') : absolute(user.userAvatarUrl);
const nickOf = (user: User) => (user.isDelete ? '已注销用户' : user.userNick);

const extraOf = (user: User) => (user.showAgeType === AGE ? `${ageOf(user)}岁` : user.userConstellation);

export function userRow(user: User, viewerId: number): UserRow {
  const isFriend = areFriends(user.userId, viewerId);
  const remark = tables.remarks.find((row) => row.userId === viewerId && row.aboutId === user.userId);
  return {
    userId: user.userId,
    userNick: nickOf(user),
    remarkName: remark?.remarkName ?? '',
    userAvatarUrl: avatarOf(user),
    userSex: user.userSex,
    verified: user.certifiedStatus === 3,
    extUserInfo: extraOf(user),
    fenloCode: user.fenloCode,
    isFriend,
    strangerMessage: isFriend ? 0 : 1,
    isDelete: user.isDelete,
  };
}

export function userCard(user: User, viewerId: number): UserCard {
  const { userId, userNick, userAvatarUrl, userSex, verified, strangerMessage, extUserInfo } = userRow(
    user,
    viewerId,
  );
  return { userId, userNick, userAvatarUrl, userSex, verified, strangerMessage, extUserInfo };
}

/** The communities that a user follows or runs, the newest first. */
export const communitiesOf = (userId: number): Community[] =>
  tables.memberships
    .filter((row) => row.userId === userId)
    .sort((a, b) => b.joinedAt - a.joinedAt || a.communityId - b.communityId)
    .map(({ communityId }) => communityOf(communityId))
    .filter((community): community is Community => !!community && !community.isDismissed);

/** The activities that a user has collected. */
export const interestsOf = (userId: number): number[] =>
  tables.interests
    .filter((row) => row.userId === userId && row.isInterest)
    .map(({ activityId }) => activityId);

export const userMineVO = (user: User): UserMineVO => ({
  ...userRow(user, user.userId),
  strangerMessage: 0,
  slogan: user.slogan,
  friendNumber: friendIdsOf(user.userId).length,
  followedTotalNumber: communitiesOf(user.userId).length,
  interestNumber: interestsOf(user.userId).length,
  showFollowing: user.showFollowing,
  showLike: user.showLike,
  showActivity: user.showActivity,
  certifiedStatus: user.certifiedStatus,
  msg: user.certifiedMsg,
  userMobile: user.mobilePhone,
  age: ageOf(user),
  city: user.city,
  province: user.province,
});

export function communityRow(community: Community, viewerId: number): CommunityRow {
  const { communityId } = community;
  const members = tables.memberships.filter((row) => row.communityId === communityId).length;
  const role = roleOf(viewerId, communityId);
  const groups = tables.activityGroups.filter((row) => row.communityId === communityId);
  const isApplying = tables.followApplies.some(
    (row) => row.communityId === communityId && row.userId === viewerId && row.applyStatus === 0,
  );
  return {
    communityId,
    communityName: community.communityName,
    communityProfilePictureUrl: absolute(community.communityProfilePictureUrl),
    officalCommunityFlag: community.officialCommunityFlag,
    communityType: community.communityType,
    communityTags: community.communityTags,
    communityAnnouncement: community.communityAnnouncement,
    memberNumber: members,
    memberNum: members,
    activityNum: groups.length,
    statusCode: role ? 2 : isApplying ? 1 : 0,
    membershipStatusId: role || (isApplying ? 3 : 0),
    isOwner: role === 1,
    updateNewsNum: groups.filter(({ publishedAt }) => Date.now() - publishedAt < NEWS_MS).length,
    orderNumber: 0,
  };
}

export const communityCard = (community: Community): ChatCommunityCard => ({
  communityId: community.communityId,
  communityName: community.communityName,
  communityProfilePictureUrl: absolute(community.communityProfilePictureUrl),
  officalCommunityFlag: community.officialCommunityFlag,
});

const roleNames: Record<number, string> = { 1: '圈子主', 10: '管理员', 16: '验票员' };

export const communityToB = (community: Community, user: User): CommunityToB => {
  const membershipStatusId = roleOf(user.userId, community.communityId);
  return {
    communityId: community.communityId,
    communityName: community.communityName,
    communityProfilePictureUrl: absolute(community.communityProfilePictureUrl),
    membershipStatusId,
    userIdentity: roleNames[membershipStatusId] ?? '',
    officialCommunityFlag: community.officialCommunityFlag,
    subMchid: community.subMchid,
    userId: user.userId,
    userNick: user.userNick,
    userAvatarUrl: avatarOf(user),
    communityApprovalTypeId: community.communityApprovalTypeId,
    certifiedStatus: user.certifiedStatus,
    msg: user.certifiedMsg,
    remind: '',
  };
};

export const activityTypes = [
  { key: 'OUTDOOR', value: '1', name: '户外' },
  { key: 'SPORT', value: '2', name: '运动' },
  { key: 'READ', value: '3', name: '读书' },
  { key: 'PHOTO', value: '4', name: '摄影' },
  { key: 'GAME', value: '5', name: '桌游' },
  { key: 'CRAFT', value: '6', name: '手作' },
  { key: 'MUSIC', value: '7', name: '音乐' },
  { key: 'FOOD', value: '8', name: '美食' },
];

export function statusOf(activity: Activity): number {
  if (activity.isDissolved) return 3;
  if (activity.activityFinishTime <= Date.now()) return 2;
  return activity.activityMeetTime <= Date.now() ? 1 : 0;
}

export function activityRow(activity: Activity, viewerId: number): ActivityListItem {
  const group = groupOf(activity);
  const community = communityOf(group.communityId) as Community;
  const { communityId, communityName, communityProfilePictureUrl, memberNum } = communityRow(
    community,
    viewerId,
  );
  return {
    activityId: activity.activityId,
    communityId,
    communityName,
    communityProfilePictureUrl,
    communityFollowNum: memberNum,
    activityPosterUrl: absolute(group.activityPosterUrl),
    activityName: group.activityName,
    activityTimeStr: periodText(activity.activityMeetTime, activity.activityFinishTime),
    activityMeetTime: activity.activityMeetTime,
    activityFinishTime: activity.activityFinishTime,
    activityMeetLocation: activity.activityMeetLocation,
    activityStatus: statusOf(activity),
    activityTypeStr: activityTypes.find(({ value }) => value === group.activityType)?.name ?? '',
    activityCategory: group.activityCategory,
    isMultiple: tables.activities.filter(({ groupId }) => groupId === group.groupId).length > 1,
    uniteActivity: group.uniteCommunityIds.length > 0,
    toppingStatus: group.isPinned,
    distanceStr: '',
    orderNumber: 0,
    collectStatus: interestsOf(viewerId).includes(activity.activityId),
    commentStatus: false,
  };
}

export function homepageItem(activity: Activity, viewerId: number): HomepageActivityItem {
  const friends = friendIdsOf(viewerId);
  const people = activity.participantIds.map(userOf).filter((user) => !!user);
  return {
    ...activityRow(activity, viewerId),
    friendNum: activity.participantIds.filter((id) => friends.includes(id)).length,
    viewNum: activity.viewNum,
    memberNum: people.length,
    memberAvatarList: people.slice(0, 3).map(avatarOf),
  };
}

/** What a community has barred a user from: 0 nothing, 1 its activities, 2 everything. */
export const blackAuthOf = (userId: number, communityId: number): number =>
  tables.blackEntries.find(
    (row) =>
      row.userId === userId &&
      row.communityId === communityId &&
      (row.blackInfinityTime || Date.now() < row.blackStartTime + row.blackDays * DAY_MS),
  )?.blackAuth ?? 0;

/** Whether the user may see the activity, be it over or not. */
export function isVisibleTo(activity: Activity, userId: number): boolean {
  const { communityId, visibleTo } = groupOf(activity);
  if (communityOf(communityId)?.isDismissed || blackAuthOf(userId, communityId)) return false;
  const role = roleOf(userId, communityId);
  if (!visibleTo || isStaff(role)) return true;
  return visibleTo === 'fans' ? role > 0 : visibleTo.includes(userId);
}

/** Whether the user finds the activity among those to come. */
export const isOpenTo = (activity: Activity, userId: number) =>
  statusOf(activity) < 2 && isVisibleTo(activity, userId);

export const soonestFirst = (a: Activity, b: Activity) =>
  a.activityMeetTime - b.activityMeetTime || a.activityId - b.activityId;

export const activitiesOf = (ids: number[]) => ids.map(activityOf).filter((activity) => !!activity);

/** A list shows an activity once, by the first of its sessions there. */
export const oneSessionEach = (activities: Activity[]): Activity[] => {
  const groupIds = new Set<number>();
  return activities.filter(({ groupId }) => !groupIds.has(groupId) && groupIds.add(groupId));
};
