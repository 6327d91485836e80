/*
 * Serves what a community's staff find waiting: applications to follow it and invitations to hold
 * an activity jointly. Listing is open to ticket checkers too, but isStaff decides whether the
 * lists and counters are filled. A request with delFlag first takes one entry away and then reads
 * the list, so a single answer covers both. getJoinDetail either shows an invitation's activity or
 * takes the decision on it, depending on agreeFlag.
 */
import { ApplicationType, type FollowApplyItem, type JointApplyItem } from '../../src/shared/api/types';
import type { Caller, Handlers } from '../base/caller';
import { Refusal } from '../base/refusal';
import { isStaff } from '../base/roles';
import { activityOf, groupOf, pagedAfter, roleOf, tables } from '../base/store';
import type { Activity, FollowApply, JointInvite } from '../base/tables';
import { momentText } from '../base/times';
import { absolute } from '../base/urls';
import { decideInvite, hideInvite, inviteStateOf, invitesTo } from '../rules/joint';
import { noticesOf, tellColleagues, unread } from '../rules/notify';
import { countPending } from '../rules/pending';
import { communityFor } from '../rules/rights';
import { activityRow, userRow } from '../rules/rows';

/**
 * msgId is sent a second time as lastMsgId, the name under which the list request expects its
 * cursor, so the last row shown tells where to go on.
 */
const applyRow = (apply: FollowApply, viewerId: number): FollowApplyItem => {
  const { userId, userNick, userAvatarUrl, userSex } = userRow(
    tables.users.get({ userId: apply.userId }),
    viewerId,
  );
  return {
    msgId: apply.msgId,
    lastMsgId: apply.msgId,
    userId,
    userNick,
    userAvatarUrl,
    userSex,
    applyStatus: apply.applyStatus,
    applyContent: '申请关注您的圈子',
    createTimeStr: momentText(apply.sentAt),
  };
};

/**
 * Takes the place of countPending for a ticket checker, so these four counters are present as
 * zeros instead of being absent.
 */
const nothingPending = { refundApplyNum: 0, conditionApplyNum: 0, followedApplyNum: 0, joinApplyNum: 0 };

/**
 * An invitation concerns a whole group, but the client is given an activity: the group's first
 * session stands for it, or 0 if there is none. invitedActivity goes the other way, from the
 * activity back to its group.
 */
function inviteRow(invite: JointInvite): JointApplyItem {
  const group = groupOf(invite);
  const { communityName } = tables.communities.get({ communityId: group.communityId });
  return {
    applicationId: invite.applicationId,
    senderId: invite.senderId,
    activityId: tables.activities.where({ groupId: invite.groupId })[0]?.activityId ?? 0,
    activityName: group.activityName,
    activityPosterUrl: absolute(group.activityPosterUrl),
    messageStatus: inviteStateOf(invite),
    messageContent: `${communityName}向你发起了联名申请`,
    createTimeStr: momentText(invite.sentAt),
  };
}

/** An activity that a community for which the caller decides was asked to hold jointly. */
function invitedActivity({ user }: Caller, activityId: number | null | undefined): Activity {
  const activity = activityOf(activityId);
  const asked = activity ? tables.jointInvites.where({ groupId: activity.groupId }) : [];
  // One invited community in which the caller is staff is enough. The state of the invitation
  // isn't asked for, so one already decided still counts while its row exists.
  const isAsked = asked.some(({ communityId }) => isStaff(roleOf(user.userId, communityId)));
  // An unknown activity and a missing right get the same refusal. The first half also narrows the
  // type for the return.
  if (!activity || !isAsked) throw new Refusal('您不是该圈子的管理员');
  return activity;
}

/** What a community's staff have to decide: who follows it, and what it holds jointly with others. */
export const applications: Handlers<'getQueryApplyMessage' | 'getJoinDetail' | 'getFollowedDetail'> = {
  getQueryApplyMessage(caller, { communityId, applyType, lastMsgId, delFlag, page, size }) {
    const { userId } = caller.user;
    const community = communityFor(caller, communityId, 'checker');
    const id = community.communityId;
    // A ticket checker sees the business side, but has nothing to decide there.
    const isDecider = isStaff(roleOf(userId, id));
    // With delFlag set, lastMsgId names the entry to take away and not the place to go on from, so
    // it must not serve as the cursor as well.
    const cursor = delFlag ? undefined : lastMsgId;
    if (isDecider && delFlag) tellColleagues(id, userId);
    if (applyType === ApplicationType.JOINT) {
      // An invitation goes through hideInvite, whereas a follow application further down has its
      // row removed outright.
      if (isDecider && delFlag) hideInvite(community, lastMsgId ?? 0);
      const asked = isDecider ? invitesTo(id) : [];
      const rows = pagedAfter(asked, ({ applicationId }) => applicationId, { cursor, page, size });
      return { ACTIVITY_UNITE_COMMUNITY_APPLY_NOTICE: { communityApplyListVoList: rows.map(inviteRow) } };
    }
    // Other types get an empty answer, not a refusal.
    if (applyType !== ApplicationType.FOLLOW) return {};
    // The community is part of the condition, so a msgId that belongs to another community removes
    // nothing.
    if (isDecider && delFlag) tables.followApplies.removeWhere({ communityId: id, msgId: lastMsgId ?? 0 });
    // Reversed so that the applications added last come first. A ticket checker gets an empty
    // list.
    const found = isDecider ? tables.followApplies.where({ communityId: id }).toReversed() : [];
    const rows = pagedAfter(found, ({ msgId }) => msgId, { cursor, page, size });
    return {
      FOLLOW_COMMUNITY_APPLY_NOTICE: {
        userApplyListVOList: rows.map((row) => applyRow(row, userId)),
        ...(isDecider ? countPending(id) : nothingPending),
        fansNum: isDecider ? unread(noticesOf(userId, 'newFan', id)) : 0,
        sysMessageNum: isDecider ? unread(noticesOf(userId, 'staffSystem', id)) : 0,
      },
    };
  },
  getJoinDetail(caller, { activityId, communityId, msgId, agreeFlag }) {
    // Tests the type and not the truth of the value: false is a decision too and must not fall
    // through to the details.
    if (typeof agreeFlag === 'boolean') {
      // communityFor is evaluated as an argument, so a refusal there comes before anything is
      // decided.
      decideInvite(communityFor(caller, communityId, 'staff'), msgId ?? 0, agreeFlag, caller.user);
      return undefined;
    }
    // No community is needed for looking; the right follows from the invitations to the activity's
    // group.
    const activity = invitedActivity(caller, activityId);
    const row = activityRow(activity, caller.user.userId);
    return {
      communityName: row.communityName,
      communityProfilePictureUrl: row.communityProfilePictureUrl,
      activityId: row.activityId,
      activityName: row.activityName,
      activityPosterUrl: row.activityPosterUrl,
      activityTimeStr: row.activityTimeStr,
      activityMeetLocation: row.activityMeetLocation,
    };
  },
  getFollowedDetail(caller, { communityId, msgId }) {
    const community = communityFor(caller, communityId, 'staff');
    // Looked for by both ids, so an application to another community isn't found under this one.
    const apply = tables.followApplies.find({ msgId: msgId ?? 0, communityId: community.communityId });
    // A colleague may have removed the row since the list was loaded, hence the wording that it
    // has been dealt with.
    if (!apply) throw new Refusal('该申请已处理');
    const { userNick, userAvatarUrl, verified, fenloCode } = userRow(
      tables.users.get({ userId: apply.userId }),
      caller.user.userId,
    );
    return {
      userNick,
      userAvatarUrl,
      verified,
      fenloId: fenloCode,
      question: apply.question,
      answer: apply.answer,
      file: [],
    };
  },
};
