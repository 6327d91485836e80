import {
  type CommunitySwitchInfo,
  ErrorCode,
  MembershipStatus,
  type UserRow,
} from '../../src/shared/api/types';
import { REASON_BYTES } from '../../src/shared/communityRules';
import { validate } from '../../src/shared/validate';
import type { Caller, Handlers } from '../base/caller';
import { refuseIf } from '../base/refusal';
import { repeatable } from '../base/repeatable';
import { isOnBusinessSide } from '../base/roles';
import { paged, roleOf, tables, userOf } from '../base/store';
import type { Community, User } from '../base/tables';
import { absolute } from '../base/urls';
import { isNamed } from '../rules/fans';
import { appoint, dismiss, dissolve, kickOut } from '../rules/membership';
import { communityFor, communityToChange } from '../rules/rights';
import { communitiesOf, communityToB, userRow } from '../rules/rows';
import { tagsOf } from '../rules/tags';

const { FOLLOWER, ADMINISTRATOR, CHECKER } = MembershipStatus;

function switchInfo(caller: Caller, data: { communityId?: number | null }): CommunitySwitchInfo {
  const community = communityFor(caller, data.communityId, 'checker', ErrorCode.RIGHTS_LOST);
  return {
    ...communityToB(community, caller.user),
    communityBackgroundPictureUrl: absolute(community.communityBackgroundPictureUrl),
    communityAnnouncement: community.communityAnnouncement,
    communityTags: tagsOf(community).map(({ tagName }) => tagName),
    memberNumber: tables.memberships.count({ communityId: community.communityId }),
  };
}

/** Who holds a role, in the order of joining. */
const holders = ({ communityId }: Community, role: number): User[] =>
  tables.memberships
    .where({ communityId, membershipStatusId: role })
    .sort((a, b) => a.joinedAt - b.joinedAt || a.userId - b.userId)
    .map(({ userId }) => userOf(userId))
    .filter((user) => !!user);

/** People as the caller knows them. */
const seenBy = (caller: Caller, users: User[]): UserRow[] =>
  users.map((user) => userRow(user, caller.user.userId));

export const communityAdmin: Handlers<
  | 'getCommunitySwitchInfoList'
  | 'getCommunitySwitchInfo'
  | 'getSwitchInfoByCommunityId'
  | 'getCommunityMemberInfo'
  | 'selectCheckerList'
  | 'getMemberList'
  | 'searchFans'
  | 'addCommunityAdmin'
  | 'delCommunityAdmin'
  | 'addChecker'
  | 'delChecker'
  | 'kickOutFans'
  | 'dissolutionCommunity'
> = {
  getCommunitySwitchInfoList: ({ user }, data) =>
    paged(
      communitiesOf(user.userId)
        .filter(({ communityId }) => isOnBusinessSide(roleOf(user.userId, communityId)))
        .map((known) => communityToB(known, user)),
      data,
    ),
  getCommunitySwitchInfo: switchInfo,
  getSwitchInfoByCommunityId: switchInfo,

  getCommunityMemberInfo: (caller, { communityId }) =>
    seenBy(caller, holders(communityFor(caller, communityId, 'staff'), ADMINISTRATOR)),
  selectCheckerList: (caller, { communityId }) =>
    seenBy(caller, holders(communityFor(caller, communityId, 'staff'), CHECKER)),
  getMemberList(caller, { communityId, keyword, ...page }) {
    const followers = holders(communityFor(caller, communityId, 'staff'), FOLLOWER);
    const found = followers.filter((follower) => isNamed(follower, keyword ?? ''));
    return seenBy(caller, paged(found, page));
  },
  searchFans(caller, { communityId, searchKey, ...page }) {
    const word = searchKey?.trim() ?? '';
    const fans = seenBy(caller, holders(communityFor(caller, communityId, 'staff'), FOLLOWER));
    return paged(
      fans.filter(({ userNick, remarkName }) => userNick.includes(word) || remarkName.includes(word)),
      page,
    );
  },

  addCommunityAdmin: (caller, { communityId, adminIds }) =>
    appoint(communityToChange(caller, communityId, 'owner'), adminIds ?? [], ADMINISTRATOR),
  delCommunityAdmin: (caller, { communityId, adminId }) =>
    dismiss(communityToChange(caller, communityId, 'owner'), adminId ?? 0, ADMINISTRATOR),
  addChecker: (caller, { communityId, userIds }) =>
    appoint(communityToChange(caller, communityId, 'staff'), userIds ?? [], CHECKER),
  delChecker: (caller, { communityId, userId }) =>
    dismiss(communityToChange(caller, communityId, 'staff'), userId ?? 0, CHECKER),
  kickOutFans: (caller, { communityId, userId }) =>
    kickOut(communityToChange(caller, communityId, 'staff'), userId ?? 0),
  dissolutionCommunity: (caller, { communityId, reason }) =>
    // Whoever has lost the answer has no community left to dissolve, but must get away from its pages.
    repeatable('dissolutionCommunity', caller.user.userId, communityId, () => {
      const community = communityFor(caller, communityId, 'owner');
      const why = reason?.trim() ?? '';
      refuseIf(validate.getByteLen(why) > REASON_BYTES, '内容过长，请精简后重试');
      dissolve(community, why);
    }),
};
