import { FriendApplyStatus, FriendRelation } from '../../src/shared/api/types';
import { areFriends, friendIdsOf, tables, userOf } from '../base/store';
import type { FriendApply } from '../base/tables';
import { DAY_MS } from '../base/times';

// How two people stand to each other.

const APPLY_LIFE_MS = 7 * DAY_MS;

/** How an application for a friendship stands. */
export const applyStateOf = ({ isAgreed, sentAt }: FriendApply) =>
  isAgreed
    ? FriendApplyStatus.ADDED
    : Date.now() > sentAt + APPLY_LIFE_MS
      ? FriendApplyStatus.EXPIRED
      : FriendApplyStatus.PENDING;

export const friendApplyOf = (fromId: number, toId: number) => tables.friendApplies.find({ fromId, toId });

/** How the user stands to another one. */
export function relationTo(userId: number, otherId: number): number {
  if (userOf(otherId)?.isDelete) return FriendRelation.DELETED;
  if (areFriends(userId, otherId)) return FriendRelation.FRIEND;
  const apply = friendApplyOf(userId, otherId);
  if (!apply || apply.isAgreed) return FriendRelation.STRANGER;
  return applyStateOf(apply) === FriendApplyStatus.EXPIRED
    ? FriendRelation.OVER_DATE
    : FriendRelation.APPLYING;
}

export const commonFriendIds = (one: number, other: number) => {
  const ids = friendIdsOf(other);
  return friendIdsOf(one).filter((id) => ids.includes(id));
};
