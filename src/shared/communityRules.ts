import { type CommunityEditInfo, CommunityVisibility, MembershipStatus, PermissionType } from './api/types';

// What a community must have, in its form and in the back end.

/** A community that nobody has written anything about yet. */
export const blankCommunity: CommunityEditInfo = {
  communityAnnouncement: '',
  communityApprovalAnswer: '',
  communityApprovalQuestion: '',
  communityApprovalTypeId: PermissionType.ALL,
  communityBackgroundColor: '',
  communityBackgroundPictureUrl: '',
  communityCity: '',
  communityProvince: '',
  communityId: 0,
  communityLatitude: 0,
  communityLocation: '',
  communityLongitude: 0,
  communityName: '',
  communityOverview: '',
  communityOverviewMediaUrls: [],
  communityProfilePictureUrl: '',
  communityTags: [],
  communityType: CommunityVisibility.OPEN,
};

/** How long its texts may be in bytes: a Chinese character takes 3. */
export const communityBytes = {
  communityName: 60,
  communityOverview: 1200,
  communityAnnouncement: 90,
  communityApprovalQuestion: 30,
  communityApprovalAnswer: 30,
} as const;

export const TAG_BYTES = 15;
/** Of its own words. Hot ones are added only while there are fewer. */
export const MOST_TAGS = 5;
export const MOST_HOT_TAGS = 3;
export const MOST_PICTURES = 9;
export const REASON_BYTES = 50;

/** How many members may hold a role at once, and what is said to whoever names more. */
export const staffLimits = {
  [MembershipStatus.ADMINISTRATOR]: { most: 5, full: '最多可设置5名管理员' },
  [MembershipStatus.CHECKER]: { most: 10, full: '最多可设置10名验票员' },
} as const;

/** What a community still lacks; nothing when it can be saved. */
export function communityFault(record: CommunityEditInfo): string | undefined {
  if (!record.communityProfilePictureUrl) return '圈子头像不能为空';
  if (!record.communityName.trim()) return '圈子名称不能为空';
  if (!record.communityCity) return '所属城市不能为空';
  if (!record.communityBackgroundPictureUrl) return '圈子背景不能为空';
  if (!record.communityBackgroundColor) return '主题背景色不能为空';
  return undefined;
}

type Permission = Pick<
  CommunityEditInfo,
  'communityApprovalTypeId' | 'communityApprovalQuestion' | 'communityApprovalAnswer'
>;

/** Without a question, or the answer that counts as right, nobody could ever follow. */
export function permissionFault(permission: Permission): string | undefined {
  const { communityApprovalTypeId: type } = permission;
  if (type === PermissionType.ALL) return undefined;
  if (!permission.communityApprovalQuestion.trim()) return '请输入问题';
  if (type === PermissionType.ANSWER && !permission.communityApprovalAnswer.trim()) return '请输入答案';
  return undefined;
}
