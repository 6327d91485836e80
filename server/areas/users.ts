import { FriendRelation, type UserMineVO } from '../../src/shared/api/types';
import { starSignOf } from '../../src/shared/profileRules';
import type { Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { areFriends, follows, paged, tables, userOf } from '../base/store';
import type { User } from '../base/tables';
import { absolute, withoutHost } from '../base/urls';
import { commonFriendIds, relationTo } from '../rules/friendship';
import { checkProfile, openList, reviewCard } from '../rules/people';
import {
  attendedBy,
  communitiesOf,
  communityRow,
  isVerified,
  userCard,
  userMineVO,
  userRow,
} from '../rules/rows';

const isAddress = (text: string | null | undefined) => /^(https?:\/)?\//.test(text ?? '');

/** What the owner of a profile may change; everything else in the call is ignored. */
const editable = [
  'userBirthday',
  'showAgeType',
  'slogan',
  'province',
  'city',
  'universityGraduated',
  'company',
  'industry',
] as const satisfies (keyof User)[];

const followedCommunities: Handlers<'getFollowedCommunityList'>['getFollowedCommunityList'] = (
  caller,
  { otherUserId, keyword, ...page },
) => {
  const owner = openList(caller, otherUserId, 'showFollowing');
  const found = communitiesOf(owner.userId, caller.user.userId).filter(({ communityName }) =>
    communityName.toLowerCase().includes((keyword ?? '').toLowerCase()),
  );
  return paged(found, page).map((community) => communityRow(community, caller.user.userId));
};

function found(userId: number | null | undefined): User {
  const user = userOf(userId ?? 0);
  if (!user) throw new Refusal('用户不存在');
  return user;
}

export const users: Handlers<
  | 'getUserMineVO'
  | 'getPersonalInformation'
  | 'updatePersonalInformation'
  | 'getOtherUserInfo'
  | 'getUserInfoByUserIds'
  | 'getUserInfoByChat'
  | 'getChatUserCardInfo'
  | 'getFollowedCommunityList'
  | 'getFollowedCommunityListByKeyword'
  | 'getUserSecurityVerification'
  | 'certification'
> = {
  getUserMineVO: ({ user }): UserMineVO => userMineVO(user),
  getPersonalInformation: ({ user }) => ({
    userId: user.userId,
    userAvatarUrl: absolute(user.userAvatarUrl),
    fenloCode: user.fenloCode,
    userNick: user.userNick,
    slogan: user.slogan,
    userSex: user.userSex,
    userBirthday: user.userBirthday,
    userConstellation: user.userConstellation,
    showAgeType: user.showAgeType,
    province: user.province,
    city: user.city,
    universityGraduated: user.universityGraduated,
    company: user.company,
    industry: user.industry,
  }),
  updatePersonalInformation({ user }, data) {
    checkProfile(data);
    const { userNick, userAvatarUrl, userBirthday } = data;
    const facts = editable.filter((name) => data[name] !== undefined).map((name) => [name, data[name]]);
    tables.users.change(user, {
      ...Object.fromEntries(facts),
      ...(userNick && { userNick: userNick.trim() }),
      ...(userBirthday && { userConstellation: starSignOf(userBirthday) }),
      ...(userAvatarUrl && { userAvatarUrl: withoutHost(userAvatarUrl) }),
    });
  },
  getOtherUserInfo({ user }, { userId }) {
    const other = found(userId);
    const relation = relationTo(user.userId, other.userId);
    const isKnown = relation === FriendRelation.FRIEND || relation === FriendRelation.APPLYING;
    const { slogan, friendNumber, followedTotalNumber, interestNumber, ...facts } = userMineVO(
      other,
      user.userId,
    );
    return {
      ...userRow(other, user.userId),
      slogan,
      friendNumber,
      followedTotalNumber,
      interestNumber,
      followedCommunityNumber: followedTotalNumber,
      followedUserNumber: tables.follows.count({ userId: other.userId }),
      commonFriendNumber: commonFriendIds(user.userId, other.userId).length,
      attendActivityNumber: attendedBy(other.userId, user.userId).length,
      showActivity: facts.showActivity,
      showFollowing: facts.showFollowing,
      showLike: facts.showLike,
      isFollowed: follows(user.userId, other.userId),
      addFriendState: isKnown ? (relation as 1 | 2) : 0,
    };
  },
  getUserInfoByUserIds: ({ user }, { userIds }) =>
    (userIds ?? [])
      .map(userOf)
      .filter((known) => !!known)
      .map((known) => userRow(known, user.userId)),
  getUserInfoByChat({ user }, { userId }) {
    const known = found(userId);
    const isFriend = areFriends(known.userId, user.userId);
    return { ...userCard(known, user.userId), isFriend, slogan: known.slogan };
  },
  getChatUserCardInfo({ user }, { userId }) {
    const { slogan, userSex, userConstellation, ...known } = found(userId);
    return {
      slogan,
      userSex,
      userConstellation,
      joinedActivityCount: attendedBy(known.userId, user.userId).length,
    };
  },
  getFollowedCommunityList: followedCommunities,
  getFollowedCommunityListByKeyword: followedCommunities,

  getUserSecurityVerification: ({ user }) => ({
    name: user.realName,
    idCard: user.idCard,
    verified: isVerified(user),
    certifiedStatus: user.certifiedStatus,
    msg: user.certifiedMsg,
  }),
  certification({ user }, { idcardFaceUrl, idcardBackUrl }) {
    refuseIf(!isAddress(idcardFaceUrl) || !isAddress(idcardBackUrl), '请上传身份证正反面照片');
    reviewCard(user);
  },
};
