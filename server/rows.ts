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
import { activityOf, areFriends, communityOf, friendIdsOf, roleOf, tables, userOf } from './store';
import type { Activity, Community, User } from './tables';
import { absolute } from './urls';

// Each row has one builder, and every list sends the whole row: no page misses a field.

const AGE = 0;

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

export const userMineVO = (user: User): UserMineVO => ({
  ...userRow(user, user.userId),
  strangerMessage: 0,
  slogan: user.slogan,
  friendNumber: friendIdsOf(user.userId).length,
  followedTotalNumber: tables.memberships.filter((row) => row.userId === user.userId).length,
  interestNumber: tables.interests.filter((row) => row.userId === user.userId).length,
  showFollowing: user.showFollowing,
  showLike: user.showLike,
  showActivity: user.showActivity,
  certifiedStatus: user.certifiedStatus,
  msg: '',
  userMobile: user.mobilePhone,
  age: ageOf(user),
  city: user.city,
  province: user.province,
});

const isOver = ({ activityFinishTime, isDissolved }: Activity) =>
  isDissolved || activityFinishTime <= Date.now();

const staffRoles = [1, 10];
export const isStaff = (role: number) => staffRoles.includes(role);

export function communityRow(community: Community, viewerId: number): CommunityRow {
  const { communityId } = community;
  const members = tables.memberships.filter((row) => row.communityId === communityId).length;
  const role = roleOf(viewerId, communityId);
  const isApplying = tables.followApplies.some(
    (row) => row.communityId === communityId && row.userId === viewerId,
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
    activityNum: new Set(
      tables.activities.filter((row) => row.communityId === communityId).map(({ groupId }) => groupId),
    ).size,
    statusCode: role ? 2 : isApplying ? 1 : 0,
    membershipStatusId: role || (isApplying ? 3 : 0),
    isOwner: role === 1,
    updateNewsNum: 0,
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
    msg: '',
    remind: '',
  };
};

const twoDigits = (value: number) => String(value).padStart(2, '0');
const clock = (date: Date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
const monthDay = (date: Date) => `${twoDigits(date.getMonth() + 1)}.${twoDigits(date.getDate())}`;
const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

/** The local day of an instant, "YYYY-MM-DD". */
export function dayOf(time: number) {
  const date = new Date(time);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

function timeText(from: number, to: number) {
  const [begin, end] = [new Date(from), new Date(to)];
  const start = `${monthDay(begin)} ${weekdays[begin.getDay()]} ${clock(begin)}`;
  return dayOf(from) === dayOf(to) ? `${start}-${clock(end)}` : `${start} - ${monthDay(end)} ${clock(end)}`;
}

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
  const community = communityOf(activity.communityId) as Community;
  const { communityName, communityProfilePictureUrl, memberNum } = communityRow(community, viewerId);
  return {
    activityId: activity.activityId,
    communityId: activity.communityId,
    communityName,
    communityProfilePictureUrl,
    communityFollowNum: memberNum,
    activityPosterUrl: absolute(activity.activityPosterUrl),
    activityName: activity.activityName,
    activityTimeStr: timeText(activity.activityMeetTime, activity.activityFinishTime),
    activityMeetTime: activity.activityMeetTime,
    activityFinishTime: activity.activityFinishTime,
    activityMeetLocation: activity.activityMeetLocation,
    activityStatus: statusOf(activity),
    activityTypeStr: activityTypes.find(({ value }) => value === activity.activityType)?.name ?? '',
    activityCategory: activity.activityCategory,
    isMultiple: tables.activities.filter(({ groupId }) => groupId === activity.groupId).length > 1,
    uniteActivity: activity.uniteCommunityIds.length > 0,
    toppingStatus: activity.isPinned,
    distanceStr: '',
    orderNumber: 0,
    collectStatus: tables.interests.some(
      (row) => row.userId === viewerId && row.activityId === activity.activityId,
    ),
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

const blackAuthOf = (userId: number, communityId: number) =>
  tables.blackEntries.find((row) => row.userId === userId && row.communityId === communityId)?.blackAuth ?? 0;

/** Whether this user may see the community at all. */
export const seesCommunity = (userId: number, communityId: number) => blackAuthOf(userId, communityId) !== 2;

/** What a user can find: not over, not dissolved, open to the user, and not of a community that barred the user. */
export function isOpenTo(activity: Activity, userId: number): boolean {
  const { communityId, visibleTo } = activity;
  if (isOver(activity) || communityOf(communityId)?.isDismissed || blackAuthOf(userId, communityId))
    return false;
  if (!visibleTo || isStaff(roleOf(userId, communityId))) return true;
  return visibleTo === 'fans' ? roleOf(userId, communityId) > 0 : visibleTo.includes(userId);
}

export const soonestFirst = (a: Activity, b: Activity) =>
  a.activityMeetTime - b.activityMeetTime || a.activityId - b.activityId;

export const activitiesOf = (ids: number[]) => ids.map(activityOf).filter((activity) => !!activity);
