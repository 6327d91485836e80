import {
  type ActivityListItem,
  ActivityStatus,
  ActivityTimeType,
  ApplyStatus,
  type ChatCommunityCard,
  type CommunityRow,
  type CommunityToB,
  FeeMode,
  type HomepageActivityItem,
  MembershipStatus,
  ShownAge,
  SUBSCRIBE_STATUS,
  type UserCard,
  type UserMineVO,
  type UserRow,
  VerifyStatus,
} from '../../src/shared/api/types';
import {
  activityOf,
  areFriends,
  communityOf,
  friendIdsOf,
  groupOf,
  roleOf,
  tables,
  userOf,
} from '../base/store';
import {
  type Activity,
  type ActivityGroup,
  type Community,
  type Ticket,
  TicketState,
  type User,
} from '../base/tables';
import { DAY_MS, periodText } from '../base/times';
import { absolute } from '../base/urls';
import { tagsOf } from './tags';
import { isHiddenFrom, isMeantFor, isVisibleTo } from './visibility';

// Each row has one builder, and every list sends the whole row: no page misses a field.

/** For so long an activity counts as new. */
const NEWS_MS = 3 * DAY_MS;

function ageOf({ userBirthday }: User): number {
  const [year = 0, month = 1, day = 1] = userBirthday.split('/').map(Number);
  const now = new Date();
  const hadBirthday = now.getMonth() + 1 > month || (now.getMonth() + 1 === month && now.getDate() >= day);
  return now.getFullYear() - year - (hadBirthday ? 0 : 1);
}

export const avatarOf = ({ userAvatarUrl }: User) => absolute(userAvatarUrl);

/** Has shown who they are. */
export const isVerified = ({ certifiedStatus }: User) => certifiedStatus === VerifyStatus.SUCCESS;

const extraOf = (user: User) =>
  user.showAgeType === ShownAge.AGE ? `${ageOf(user)}岁` : user.userConstellation;

export function userRow(user: User, viewerId: number): UserRow {
  const isFriend = areFriends(user.userId, viewerId);
  const remark = tables.remarks.find({ userId: viewerId, aboutId: user.userId });
  return {
    userId: user.userId,
    userNick: user.userNick,
    remarkName: remark?.remarkName ?? '',
    userAvatarUrl: avatarOf(user),
    userSex: user.userSex,
    verified: isVerified(user),
    extUserInfo: extraOf(user),
    fenloCode: user.fenloCode,
    isFriend,
    strangerMessage: isFriend ? 0 : 1,
    isDelete: user.isDelete,
  };
}

export function userCard(user: User, viewerId: number): UserCard {
  const { fenloCode, isFriend, isDelete, ...card } = userRow(user, viewerId);
  return card;
}

/** The communities that a user follows or runs, the newest first, without those that have barred the viewer. */
export const communitiesOf = (userId: number, viewerId = userId): Community[] =>
  tables.memberships
    .where({ userId })
    .sort((a, b) => b.joinedAt - a.joinedAt || a.communityId - b.communityId)
    .map(({ communityId }) => communityOf(communityId))
    .filter((community) => !!community)
    .filter((community) => !community.isDismissed && !isHiddenFrom(viewerId, community.communityId));

/** The activities that a user has collected, as far as the viewer may see them. */
const interestsOf = (userId: number, viewerId: number): Activity[] =>
  activitiesOf(
    tables.interests.where({ userId, isInterest: true }).map(({ activityId }) => activityId),
  ).filter((activity) => isVisibleTo(activity, viewerId));

export const userMineVO = (user: User, viewerId = user.userId): UserMineVO => ({
  ...userRow(user, user.userId),
  strangerMessage: 0,
  slogan: user.slogan,
  friendNumber: friendIdsOf(user.userId).length,
  followedTotalNumber: communitiesOf(user.userId, viewerId).length,
  interestNumber: interestsOf(user.userId, viewerId).length,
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

/** Of an activity with several sessions the next one, or the last when all are over. */
function sessionToShow({ groupId }: ActivityGroup): Activity | undefined {
  const sessions = tables.activities
    .where({ groupId })
    .filter(({ isDissolved }) => !isDissolved)
    .sort(soonestFirst);
  return sessions.find(({ activityFinishTime }) => activityFinishTime > Date.now()) ?? sessions.at(-1);
}

/**
 * The activities that somebody finds on a community's page, also those that it holds with others; of each, one session.
 * Whoever is barred from its activities alone finds them listed.
 */
export function activitiesOn(communityId: number, viewerId: number): Activity[] {
  const sessions = (groups: ActivityGroup[]) => groups.map(sessionToShow).filter((activity) => !!activity);
  const own = tables.activityGroups.where({ communityId });
  const joint = tables.jointInvites.where({ communityId, messageStatus: ApplyStatus.AGREED }).map(groupOf);
  return [
    ...sessions(own).filter((activity) => isMeantFor(activity, viewerId)),
    ...sessions(joint).filter((activity) => isVisibleTo(activity, viewerId)),
  ];
}

const { NOT_SUBSCRIBE, IN_REVIEWING, SUBCRIBED } = SUBSCRIBE_STATUS;

export function communityRow(community: Community, viewerId: number): CommunityRow {
  const { communityId } = community;
  const activities = activitiesOn(communityId, viewerId);
  const members = tables.memberships.count({ communityId });
  const role = roleOf(viewerId, communityId);
  const seenAt = tables.newsSeen.find({ userId: viewerId, communityId })?.at ?? 0;
  const newsFrom = Math.max(seenAt, Date.now() - NEWS_MS);
  const isApplying = tables.followApplies.has({
    communityId,
    userId: viewerId,
    applyStatus: ApplyStatus.PENDING,
  });
  return {
    communityId,
    communityName: community.communityName,
    communityProfilePictureUrl: absolute(community.communityProfilePictureUrl),
    officalCommunityFlag: community.officialCommunityFlag,
    communityType: community.communityType,
    communityTags: tagsOf(community).map(({ tagName }) => tagName),
    communityAnnouncement: community.communityAnnouncement,
    memberNumber: members,
    memberNum: members,
    activityNum: activities.length,
    statusCode: role ? SUBCRIBED : isApplying ? IN_REVIEWING : NOT_SUBSCRIBE,
    membershipStatusId: role || (isApplying ? MembershipStatus.APPLYING : 0),
    isOwner: role === MembershipStatus.OWNER,
    updateNewsNum: activities.filter((activity) => groupOf(activity).publishedAt > newsFrom).length,
    orderNumber: 0,
  };
}

/** What those who were there give a community, from 1 to 5; 0 without any review. */
export function scoreOf(communityId: number): number {
  const reviews = tables.reviews.where({ communityId, commentStatus: true });
  const sum = reviews.reduce((stars, { commentStar }) => stars + commentStar, 0);
  return reviews.length === 0 ? 0 : Math.round((sum / reviews.length) * 10) / 10;
}

export const communityCard = (community: Community): ChatCommunityCard => ({
  communityId: community.communityId,
  communityName: community.communityName,
  communityProfilePictureUrl: absolute(community.communityProfilePictureUrl),
  officalCommunityFlag: community.officialCommunityFlag,
});

const roleNames: Record<number, string> = {
  [MembershipStatus.OWNER]: '圈子主',
  [MembershipStatus.ADMINISTRATOR]: '管理员',
  [MembershipStatus.CHECKER]: '验票员',
};

/** What somebody is in a community, in words. */
export const communityRoleName = (userId: number, communityId: number) => {
  const role = roleOf(userId, communityId);
  return roleNames[role] ?? (role ? '粉丝' : '未关注');
};

/** Until how many hours before the begin a fee comes back; without hours it doesn't. */
export const refundConditions: { code: number; text: string; hours?: number }[] = [
  { code: 1, text: '活动开始前可退款', hours: 0 },
  { code: 2, text: '活动开始前24小时可退款', hours: 24 },
  { code: 3, text: '活动开始前48小时可退款', hours: 48 },
  { code: 4, text: '活动开始前72小时可退款', hours: 72 },
  { code: 5, text: '报名后不可退款' },
];

const refundConditionOf = ({ activityRefundConditionType: code }: ActivityGroup) =>
  refundConditions.find((condition) => condition.code === code);

export const refundHoursOf = (group: ActivityGroup) => refundConditionOf(group)?.hours;

/** The refund rule of an activity, in words. */
export const refundText = (group: ActivityGroup) =>
  group.activityCategory === FeeMode.FREE
    ? '免费活动，活动开始前可随时退出'
    : (refundConditionOf(group)?.text ?? '报名后不可退款');

/** The communities that hold an activity jointly with its organiser. */
export const partnersOf = ({ groupId }: Pick<ActivityGroup, 'groupId'>): Community[] =>
  tables.jointInvites
    .where({ groupId, messageStatus: ApplyStatus.AGREED })
    .map(({ communityId }) => tables.communities.get({ communityId }))
    .filter(({ isDismissed }) => !isDismissed);

/** Strangers learn nothing of a community that says nothing about itself. */
const REMINDER = '圈子资料还不完整，完善后更容易吸引粉丝';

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
    remind: community.communityAnnouncement && community.communityOverview ? '' : REMINDER,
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

export const typeNameOf = ({ activityType }: Pick<ActivityGroup, 'activityType'>) =>
  activityTypes.find(({ value }) => value === activityType)?.name ?? '';

export function statusOf(activity: Activity): number {
  if (activity.isDissolved) return 3;
  if (activity.activityFinishTime <= Date.now()) return 2;
  return activity.activityMeetTime <= Date.now() ? 1 : 0;
}

/** Whether no session of an activity is to come or in progress. */
export const isAllOver = ({ groupId }: Pick<ActivityGroup, 'groupId'>) =>
  tables.activities.where({ groupId }).every((activity) => statusOf(activity) >= ActivityStatus.ENDED);

/** Whether an activity stands first among its community's. Once it is over it takes its place among the others. */
export const isOnTop = (group: ActivityGroup) => group.isPinned && !isAllOver(group);

/** When a session takes place, in words. The kind of time is only chosen for an activity with a single one. */
export function timeText({ groupId, activityMeetTime, activityFinishTime }: Activity): string {
  const isDaily =
    groupOf({ groupId }).activityTimeType === ActivityTimeType.LONG_TIME &&
    tables.activities.count({ groupId }) === 1;
  return periodText(activityMeetTime, activityFinishTime, isDaily);
}

export function activityRow(activity: Activity, viewerId: number): ActivityListItem {
  const group = groupOf(activity);
  const { communityId } = group;
  const { communityName, communityProfilePictureUrl } = tables.communities.get({ communityId });
  return {
    activityId: activity.activityId,
    communityId,
    communityName,
    communityProfilePictureUrl: absolute(communityProfilePictureUrl),
    communityFollowNum: tables.memberships.count({ communityId }),
    activityPosterUrl: absolute(group.activityPosterUrl),
    activityName: group.activityName,
    activityTimeStr: timeText(activity),
    activityMeetTime: activity.activityMeetTime,
    activityFinishTime: activity.activityFinishTime,
    activityMeetLocation: activity.activityMeetLocation,
    activityStatus: statusOf(activity),
    activityTypeStr: typeNameOf(group),
    activityCategory: group.activityCategory,
    isMultiple: tables.activities.count({ groupId: group.groupId }) > 1,
    uniteActivity: partnersOf(group).length > 0,
    toppingStatus: isOnTop(group),
    distanceStr: '',
    orderNumber: 0,
    collectStatus: tables.interests.has({
      userId: viewerId,
      activityId: activity.activityId,
      isInterest: true,
    }),
    commentStatus: false,
  };
}

const { WAITING, USED, GIVEN_UP } = TicketState;
export const holdsPlace = ({ state }: Ticket) => state !== WAITING && state !== GIVEN_UP;

/** Who takes part in a session: everybody whose ticket has a place, in the order of signing up. */
export const participantsOf = (activityId: number): User[] => {
  const holders = tables.tickets.where({ activityId }).filter(holdsPlace);
  return [...new Set(holders.map(({ userId }) => userId))].map(userOf).filter((user) => !!user);
};

/** Whether the holder was let in. Where nobody checked tickets, everybody with a place was there. */
const wasUsed = (ticket: Ticket) =>
  ticket.state === USED ||
  (holdsPlace(ticket) && !tables.tickets.has({ activityId: ticket.activityId, state: USED }));

/** Where a user has been, as far as the viewer may see it. Where they are going to be is nobody else's business. */
export const attendedBy = (userId: number, viewerId: number): Activity[] => {
  const used = tables.tickets.where({ userId }).filter(wasUsed);
  return activitiesOf([...new Set(used.map(({ activityId }) => activityId))]).filter(
    (activity) => !activity.isDissolved && statusOf(activity) > 0 && isVisibleTo(activity, viewerId),
  );
};

export function homepageItem(activity: Activity, viewerId: number): HomepageActivityItem {
  const people = participantsOf(activity.activityId);
  return {
    ...activityRow(activity, viewerId),
    friendNum: people.filter(({ userId }) => areFriends(viewerId, userId)).length,
    viewNum: activity.viewNum,
    memberNum: people.length,
    memberAvatarList: people.slice(0, 3).map(avatarOf),
  };
}

/** Whether the user finds the activity among those to come. */
export const isOpenTo = (activity: Activity, userId: number) =>
  statusOf(activity) < 2 && isVisibleTo(activity, userId);

export const soonestFirst = (a: Activity, b: Activity) =>
  a.activityMeetTime - b.activityMeetTime || a.activityId - b.activityId;

export const activitiesOf = (ids: number[]) => ids.map(activityOf).filter((activity) => !!activity);

/** A list shows an activity once, by the first of its sessions that belongs there. */
export function* oneSessionEach(
  activities: Iterable<Activity>,
  isWanted: (activity: Activity) => boolean,
): Iterable<Activity> {
  const groupIds = new Set<number>();
  for (const activity of activities) {
    if (groupIds.has(activity.groupId) || !isWanted(activity)) continue;
    groupIds.add(activity.groupId);
    yield activity;
  }
}
