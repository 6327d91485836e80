import type { CommunityRow, UserRow } from './records';

/** What others see beside the sex mark. */
export const ShownAge = { AGE: 0, STAR_SIGN: 1 } as const;

/** The profile as its owner edits it. */
export interface PersonalInformation {
  userId: number;
  userAvatarUrl: string;
  fenloCode: string;
  userNick: string;
  slogan: string;
  userSex: string;
  /** "YYYY/MM/DD" */
  userBirthday: string;
  /** With its "座". */
  userConstellation: string;
  /** A `ShownAge`. */
  showAgeType: number;
  province: string;
  city: string;
  universityGraduated: string;
  company: string;
  industry: string;
}

/** How the viewer and another user stand: 0 strangers, 1 the viewer asked, 2 friends. */
export type AddFriendState = 0 | 1 | 2;

export interface OtherUserInfo extends UserRow {
  slogan: string;
  friendNumber: number;
  followedTotalNumber: number;
  interestNumber: number;
  followedCommunityNumber: number;
  followedUserNumber: number;
  commonFriendNumber: number;
  attendActivityNumber: number;
  showActivity: number;
  showFollowing: number;
  showLike: number;
  /** The viewer follows this user's posts. */
  isFollowed: boolean;
  addFriendState: AddFriendState;
}

/** The relation of the signed-in user to another one. */
export const FriendRelation = { STRANGER: 0, APPLYING: 1, FRIEND: 2, DELETED: 3, OVER_DATE: 4 } as const;

export const FriendApplyStatus = { PENDING: 0, ADDED: 2, EXPIRED: 4 } as const;

export interface FriendApplyItem extends UserRow {
  /** A `FriendApplyStatus`. */
  applyStatus: number;
  remarkContent?: string;
}

/** The real-name check of a user: what was read from the identity card, and how the check stands. */
export interface RealNameRecord {
  name: string;
  idCard: string;
  verified: boolean;
  /** A `VerifyStatus`. */
  certifiedStatus: number;
  msg: string;
}

export interface UsersReplies {
  getPersonalInformation: PersonalInformation;
  updatePersonalInformation: undefined;
  getOtherUserInfo: OtherUserInfo;
  getUserInfoByUserIds: UserRow[];
  addFriend: undefined;
  delFriend: undefined;
  refUserFriend: number;
  getqueryApplyFriend: FriendApplyItem[];
  agreeFriendShipApply: undefined;
  followOrUnfollowUser: undefined;
  setUserRemark: undefined;
  getUserFriendList: UserRow[];
  getUserFriendListByKeyword: UserRow[];
  getUserAtFriendsList: UserRow[];
  getUserPostAtFriendsList: UserRow[];
  getOtherFriendsList: UserRow[];
  getFollowedCommunityList: CommunityRow[];
  getFollowedCommunityListByKeyword: CommunityRow[];
  followedCommunityList: CommunityRow[];
  getFollowedNum: number;
  getFollowedUserList: UserRow[];
  getUserFollowedListByKeyword: UserRow[];
  getUserSecurityVerification: RealNameRecord;
  certification: undefined;
}
