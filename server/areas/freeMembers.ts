import { ApplyStatus, FreeMemberTab } from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal } from '../base/refusal';
import { paged, tables } from '../base/store';
import { membersOf } from '../rules/communityPage';
import { isNamed } from '../rules/fans';
import { areInvited, freeInvitesOf, inviteFree, obstacleFor, offerStateOf } from '../rules/freeMembers';
import { activityForStaff, activityToChange, communityFor } from '../rules/rights';
import { userRow } from '../rules/rows';

/** An organiser offers places without a fee. */
export const freeMembers: Handlers<'getCommunityMember' | 'getFreeMember' | 'addActivityFreeUser'> = {
  getCommunityMember(caller, { communityId, activityId, ticketId, keyword, ...page }) {
    const community = communityFor(caller, communityId, 'staff');
    const activity = activityForStaff(caller, activityId, 'staff');
    const members = membersOf(community)
      .map(({ userId }) => tables.users.get({ userId }))
      .filter((user) => isNamed(user, keyword ?? ''));
    return paged(members, page).map((user) => {
      const rejectReason = obstacleFor(user, activity, caller.user);
      return { ...userRow(user, caller.user.userId), canAdd: !rejectReason, rejectReason };
    });
  },
  getFreeMember(caller, { activityId, ticketId, type, ...page }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    const wanted = type === FreeMemberTab.ACCEPTED ? ApplyStatus.AGREED : ApplyStatus.PENDING;
    const invites = freeInvitesOf(activity, ticketId ?? 0).filter(
      (invite) => offerStateOf(invite) === wanted,
    );
    return paged(invites, page).map(({ userId }) =>
      userRow(tables.users.get({ userId }), caller.user.userId),
    );
  },
  addActivityFreeUser(caller, { activityId, ticketId, userIdList }) {
    const activity = activityToChange(caller, activityId);
    const kind = tables.ticketKinds.find({ ticketId, activityId: activity.activityId });
    if (!kind) throw new Refusal('请选择票种');
    // Whoever didn't hear the answer sends the same again.
    if (!areInvited(kind, userIdList)) inviteFree(kind, activity, userIdList, caller.user);
  },
};
