import { FriendApplyStatus, FriendRelation } from '../../src/shared/api/types';
import { REMARK_BYTES } from '../../src/shared/profileRules';
import { validate } from '../../src/shared/validate';
import type { Caller, Handlers } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { push } from '../base/socket';
import { areFriends, follows, friendIdsOf, newId, paged, pagedAfter, tables, userOf } from '../base/store';
import type { User } from '../base/tables';
import { applyStateOf, commonFriendIds, friendApplyOf, relationTo } from '../rules/friendship';
import { decideApply } from '../rules/membership';
import { tellColleagues, tellOfApplication, tellOfChange } from '../rules/notify';
import { communityFor } from '../rules/rights';
import { userRow } from '../rules/rows';

function knownUser(userId: number | null | undefined): User {
  const user = userOf(userId ?? 0);
  if (!user || user.isDelete) throw new Refusal('该用户已注销');
  return user;
}

function setFollow(userId: number, followedUserId: number, isFollowed: boolean) {
  if (isFollowed === follows(userId, followedUserId)) return;
  if (isFollowed) tables.follows.insert({ userId, followedUserId });
  else tables.follows.removeWhere({ userId, followedUserId });
}

/** Both may have asked, the first so long ago that it had expired. */
const appliesBetween = (one: number, other: number) =>
  [friendApplyOf(one, other), friendApplyOf(other, one)].filter((apply) => !!apply);

function agree({ user: { userId } }: Caller, otherId: number) {
  // The answer to the agreement may have got lost.
  if (areFriends(userId, otherId)) return;
  const apply = friendApplyOf(otherId, userId);
  refuseIf(!apply || apply.isAgreed, '该申请已处理');
  refuseIf(apply && applyStateOf(apply) === FriendApplyStatus.EXPIRED, '该申请已过期');
  knownUser(otherId);
  for (const row of appliesBetween(userId, otherId)) tables.friendApplies.change(row, { isAgreed: true });
  tables.friendships.insert({ userId, friendId: otherId }, { userId: otherId, friendId: userId });
  setFollow(userId, otherId, true);
  setFollow(otherId, userId, true);
  push({ userId: otherId }, () => ({
    msgType: 'TYPE_CONTENT',
    msgSubType: 'TYPE_NEW_FRIEND',
    msgId: userId,
    msgData: {},
  }));
}

/** The users with these ids whose nickname or remark holds the keyword. */
const rowsOf = ({ user }: Caller, ids: number[], keyword?: string | null) => {
  const word = keyword?.toLowerCase() ?? '';
  return ids
    .map(userOf)
    .filter((known): known is User => !!known)
    .map((known) => userRow(known, user.userId))
    .filter((row) => [row.userNick, row.remarkName].some((name) => name.toLowerCase().includes(word)));
};

const friendRows = (caller: Caller, keyword?: string | null) =>
  rowsOf(caller, friendIdsOf(caller.user.userId), keyword);

const followedUsers = (caller: Caller, keyword?: string | null) =>
  rowsOf(
    caller,
    tables.follows.where({ userId: caller.user.userId }).map((row) => row.followedUserId),
    keyword,
  );

export const friends: Handlers<
  | 'addFriend'
  | 'refUserFriend'
  | 'getqueryApplyFriend'
  | 'agreeFriendShipApply'
  | 'delFriend'
  | 'followOrUnfollowUser'
  | 'setUserRemark'
  | 'getUserPostAtFriendsList'
  | 'getUserAtFriendsList'
  | 'getUserFriendList'
  | 'getUserFriendListByKeyword'
  | 'getOtherFriendsList'
  | 'getFollowedNum'
  | 'getFollowedUserList'
  | 'getUserFollowedListByKeyword'
> = {
  addFriend(caller, { userId: otherId }) {
    const { userId } = caller.user;
    const other = knownUser(otherId);
    refuseIf(other.userId === userId, '不能添加自己为好友');
    const relation = relationTo(userId, other.userId);
    refuseIf(relation === FriendRelation.FRIEND, '你们已经是好友了');
    if (relation === FriendRelation.APPLYING) return;
    // Who asks somebody that has asked them agrees.
    if (relationTo(other.userId, userId) === FriendRelation.APPLYING) return agree(caller, other.userId);
    tables.friendApplies.removeWhere({ fromId: userId, toId: other.userId });
    tables.friendApplies.insert({
      fromId: userId,
      toId: other.userId,
      sentAt: Date.now(),
      isAgreed: false,
      isRead: false,
    });
    tellOfApplication([{ userId: other.userId }], 'friend', newId(), caller.user.userNick);
  },
  refUserFriend: ({ user }, { userId }) => relationTo(user.userId, userId ?? 0),
  getqueryApplyFriend({ user }, { lastMsgId, page, size }) {
    const received = tables.friendApplies.where({ toId: user.userId }).toReversed();
    const rows = pagedAfter(received, ({ fromId }) => fromId, { cursor: lastMsgId, page, size });
    const items = rows.map((row) => ({
      ...userRow(tables.users.get({ userId: row.fromId }), user.userId),
      applyStatus: applyStateOf(row),
    }));
    for (const row of received) if (!row.isRead) tables.friendApplies.change(row, { isRead: true });
    return items;
  },
  agreeFriendShipApply(caller, { isB, userId, communityId, agreeFlag, content, delFlag, followedFlag }) {
    const otherId = userId ?? 0;
    if (isB) {
      const community = communityFor(caller, communityId, 'staff');
      decideApply(community, otherId, !!agreeFlag, content ?? '');
      return tellColleagues(community.communityId, caller.user.userId);
    }
    if (delFlag) tables.friendApplies.removeWhere({ fromId: otherId, toId: caller.user.userId });
    else if (followedFlag) agree(caller, otherId);
  },
  delFriend({ user: { userId } }, { userId: otherId }) {
    const friendId = otherId ?? 0;
    if (!areFriends(userId, friendId)) return;
    tables.friendships.removeWhere({ userId, friendId });
    tables.friendships.removeWhere({ userId: friendId, friendId: userId });
    // Both may ask anew.
    tables.friendApplies.remove(...appliesBetween(userId, friendId));
    tellOfChange([{ userId: friendId }]);
  },
  // A deleted account can still be let go of.
  followOrUnfollowUser: ({ user }, { followedUserId, status }) =>
    setFollow(user.userId, status ? knownUser(followedUserId).userId : (followedUserId ?? 0), !!status),
  setUserRemark({ user }, { userId: aboutId, remarkName }) {
    const pair = { userId: user.userId, aboutId: knownUser(aboutId).userId };
    refuseIf(validate.getByteLen(remarkName) > REMARK_BYTES, '内容过长，请精简后重试');
    tables.remarks.removeWhere(pair);
    if (remarkName?.trim()) tables.remarks.insert({ ...pair, remarkName: remarkName.trim() });
  },

  getUserPostAtFriendsList: (caller, data) => paged(friendRows(caller, data.name), data),
  getUserAtFriendsList: (caller) => friendRows(caller),
  getUserFriendList: (caller, data) => paged(friendRows(caller), data),
  getUserFriendListByKeyword: (caller, data) => paged(friendRows(caller, data.keyword), data),
  getOtherFriendsList: (caller, { otherUserId, ...page }) =>
    paged(rowsOf(caller, commonFriendIds(caller.user.userId, otherUserId ?? 0)), page),
  getFollowedNum: (caller) => followedUsers(caller).length,
  getFollowedUserList: (caller, data) => paged(followedUsers(caller), data),
  getUserFollowedListByKeyword: (caller, data) => paged(followedUsers(caller, data.keyword), data),
};
