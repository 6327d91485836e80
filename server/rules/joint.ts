import { ApplyStatus, ErrorCode } from '../../src/shared/api/types';
import { Refusal, refuseIf } from '../base/refusal';
import { push } from '../base/socket';
import { communityOf, groupOf, newId, tables } from '../base/store';
import type { ActivityGroup, Community, JointInvite, User } from '../base/tables';
import { staffOf, tell, tellOfApplication, tellOfChange } from './notify';
import { isAllOver, partnersOf } from './rows';

// How communities come to hold an activity jointly: they are asked, and are partners once they have agreed.

const { PENDING, AGREED, REFUSED, ENDED, DISSOLVED, INVALID } = ApplyStatus;

/** How an invitation stands. Nobody can accept one any more once the last session is over. */
export const inviteStateOf = ({ groupId, messageStatus }: JointInvite): number =>
  messageStatus === PENDING && isAllOver({ groupId }) ? ENDED : messageStatus;

/** The invitations that a community was sent, the newest first. */
export const invitesTo = (communityId: number): JointInvite[] =>
  tables.jointInvites
    .where({ communityId })
    .filter(({ isHidden }) => !isHidden)
    .toReversed();

/** How many of them wait for an answer. */
export const countWaitingInvites = (communityId: number): number =>
  tables.jointInvites
    .where({ communityId, messageStatus: PENDING })
    .filter((row) => !row.isHidden && inviteStateOf(row) === PENDING).length;

/** Takes an invitation out of the invited community's list. */
export function hideInvite({ communityId }: Community, applicationId: number) {
  const asked = tables.jointInvites.find({ applicationId, communityId });
  if (asked) tables.jointInvites.change(asked, { isHidden: true });
}

/** The invitations of an activity that its organiser still sees. */
export const invitesOf = ({ groupId }: Pick<ActivityGroup, 'groupId'>): JointInvite[] =>
  tables.jointInvites.where({ groupId }).filter(({ messageStatus }) => messageStatus !== INVALID);

/** Ends an invitation without the invited community's own decision: its staff have one less to answer. */
function settle(invite: JointInvite, messageStatus: number, exceptUserId?: number) {
  const wasWaiting = invite.messageStatus === PENDING;
  tables.jointInvites.change(invite, { messageStatus });
  if (!wasWaiting) return;
  for (const reader of staffOf(invite.communityId))
    if (reader.userId !== exceptUserId)
      push(reader, () => ({
        msgType: 'TYPE_CONTENT',
        msgSubType: 'TYPE_CUT_NUM',
        msgId: invite.applicationId,
        msgData: {},
      }));
}

export function invite({ groupId, activityName }: ActivityGroup, communityId: number, { userId }: User) {
  const applicationId = newId();
  tables.jointInvites.insert({
    applicationId,
    groupId,
    communityId,
    senderId: userId,
    sentAt: Date.now(),
    messageStatus: PENDING,
  });
  tellOfApplication(staffOf(communityId), 'joint', applicationId, activityName);
}

/** Takes an invitation back, or ends the partnership that came of it. */
export function withdraw(asked: JointInvite) {
  const wasPartner = asked.messageStatus === AGREED;
  settle(asked, INVALID);
  if (wasPartner) tellStaff(asked.communityId, '主办方取消了联名', groupOf(asked).activityName);
}

/** Decides an invitation once. */
export function decideInvite(community: Community, applicationId: number, isAgreed: boolean, user: User) {
  const { communityId, communityName } = community;
  const asked = tables.jointInvites.find({ applicationId, communityId });
  if (!asked || asked.messageStatus !== PENDING) throw new Refusal('该申请已处理', ErrorCode.DECIDED_BEFORE);
  refuseIf(inviteStateOf(asked) !== PENDING, '活动已结束');
  settle(asked, isAgreed ? AGREED : REFUSED, user.userId);
  tellOrganiser(asked, isAgreed ? `${communityName}同意联名` : `${communityName}拒绝联名`);
}

/** A partner leaves an activity that it holds jointly. */
export function leaveJoint({ groupId }: Pick<ActivityGroup, 'groupId'>, community: Community) {
  const { communityId, communityName } = community;
  const asked = tables.jointInvites.find({ groupId, communityId, messageStatus: AGREED });
  if (!asked) throw new Refusal('您的圈子没有联合举办该活动');
  settle(asked, INVALID);
  tellOrganiser(asked, `${communityName}取消了联名`);
}

/** A dissolved community holds nothing any more, nor will it answer: the organisers go on without it. */
export function partWithAll({ communityId, communityName }: Community) {
  for (const asked of tables.jointInvites.where({ communityId })) {
    const isOpen = asked.messageStatus === PENDING || asked.messageStatus === AGREED;
    // What is over stays as it was.
    if (!isOpen || isAllOver(asked)) continue;
    settle(asked, INVALID);
    tellOrganiser(asked, `${communityName}已解散，不再联名`);
  }
}

/** The activity was called off as a whole. */
export function closeInvites({ groupId }: Pick<ActivityGroup, 'groupId'>) {
  for (const asked of tables.jointInvites.where({ groupId, messageStatus: PENDING }))
    settle(asked, DISSOLVED);
}

function tellOrganiser(asked: JointInvite, messageTitle: string) {
  const { activityName, communityId } = groupOf(asked);
  if (!communityOf(communityId)?.isDismissed) tellStaff(communityId, messageTitle, activityName);
}

/** Tells every community that holds an activity jointly what its organiser has changed. */
export function tellPartners(group: ActivityGroup, messageTitle: string, details: string) {
  for (const { communityId } of partnersOf(group))
    tellStaff(communityId, messageTitle, `${group.activityName}，${details}`);
}

/** Tells a community's staff; their lists of activities follow. */
function tellStaff(communityId: number, messageTitle: string, messageContent: string) {
  const readers = staffOf(communityId);
  for (const reader of readers) tell(reader, { kind: 'staffSystem', messageTitle, messageContent });
  tellOfChange(readers);
}
