import { expect, it } from 'vitest';
import { type ActivityParamModel, ApplyStatus } from '../../src/shared/api/types';
import { groupOf, tables } from '../base/store';
import type { ActivityGroup } from '../base/tables';
import { Club, Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const partner = { userId: Who.SU, communityId: Club.READ };

const backEnd = await BackEnd.forTests();

/** An activity that the partner holds with another community, and those who run that. */
function held() {
  const { communityId, messageStatus } = { ...partner, messageStatus: ApplyStatus.AGREED };
  const group = groupOf(tables.jointInvites.find({ communityId, messageStatus })!);
  const { userId } = tables.memberships.find({ communityId: group.communityId, membershipStatusId: 1 })!;
  return { group, organiserId: userId, sessions: tables.activities.where({ groupId: group.groupId }) };
}

/** What its staff were told last, and whether the activity still stands in their list. */
async function seenByPartner({ groupId }: ActivityGroup) {
  const { userId, communityId } = partner;
  const query = { page: 1, size: 1, type: 0, isB: true, communityId };
  const [news] = (await backEnd.as(userId, 'getQuerySysNotify', query)).data;
  const { data } = await backEnd.as(userId, 'getActivityList', { communityId, tabCode: 1 });
  return { ...news, isListed: data.some((row) => row.groupId === groupId) };
}

async function edit(change: (record: ActivityParamModel) => void) {
  const { group, organiserId, sessions } = held();
  const query = { activityId: sessions[0]?.activityId, communityId: group.communityId, isCreateAgain: false };
  const { data } = await backEnd.as(organiserId, 'getActivityParamModel', query);
  change(data);
  expect((await backEnd.as(organiserId, 'editActivity', data)).msg).toBe('');
}

it('tells a partner where and when the activity takes place now', async () => {
  const { group } = held();
  await edit(({ activityTimesInfo: [session] }) =>
    Object.assign(session!, { activityMeetLocation: '深圳湾', activityMeetPoint: '' }),
  );
  expect(await seenByPartner(group)).toMatchObject({
    messageTitle: '联名活动时间或地点有变更',
    messageContent: expect.stringMatching(`^${group.activityName}，现为.* 深圳湾$`),
    isListed: true,
  });
});

it('tells a partner of all sessions at once when one edit moves them', async () => {
  const { communityId } = partner;
  const ofPartner = tables.jointInvites.find({ communityId, messageStatus: ApplyStatus.AGREED })!;
  const { groupId } = tables.activityGroups.find({ activityName: '高山湖泊两日行' })!;
  tables.jointInvites.change(ofPartner, { groupId });
  const noticesBefore = tables.notices.count(partner);
  await edit(({ activityTimesInfo }) => {
    for (const session of activityTimesInfo)
      Object.assign(session, { activityMeetLocation: '深圳湾', activityMeetPoint: '' });
  });
  expect(tables.notices.count(partner)).toBe(noticesBefore + 1);
  expect(await seenByPartner(groupOf({ groupId }))).toMatchObject({
    messageContent: expect.stringMatching(/，现为.* 深圳湾；.* 深圳湾$/),
  });
});

it('tells a partner that the organiser has called the activity off', async () => {
  const { group, organiserId, sessions } = held();
  const why = { communityId: group.communityId, reason: '台风', topFlag: false };
  for (const { activityId } of sessions)
    await backEnd.as(organiserId, 'dissolutionActivity', { activityId, ...why });
  expect(await seenByPartner(group)).toMatchObject({
    messageTitle: '联名活动已解散',
    messageContent: expect.stringContaining('原因：台风'),
    isListed: false,
  });
});

it('tells a partner that the organiser goes on without it', async () => {
  const { group } = held();
  await edit((record) => Object.assign(record, { uniteCommunityInfo: [] }));
  expect(await seenByPartner(group)).toMatchObject({
    messageTitle: '主办方取消了联名',
    messageContent: group.activityName,
    isListed: false,
  });
});

it('tells an organiser that a partner, or a community that was asked, is no more', async () => {
  const { group } = held();
  const asking = groupOf(
    tables.jointInvites.find({ communityId: Club.READ, messageStatus: ApplyStatus.PENDING })!,
  );
  await backEnd.as(partner.userId, 'dissolutionCommunity', {
    communityId: Club.READ,
    reason: '大家都搬走了',
  });

  for (const { groupId, communityId, activityName } of [group, asking]) {
    const userId = tables.memberships.find({ communityId, membershipStatusId: 1 })!.userId;
    const { activityId } = tables.activities.find({ groupId })!;
    const query = { activityId, communityId, isCreateAgain: false };
    const { uniteCommunityInfo } = (await backEnd.as(userId, 'getActivityParamModel', query)).data;
    expect(uniteCommunityInfo.map((known) => known.communityId)).not.toContain(Club.READ);
    expect(tables.notices.where({ userId, communityId }).at(-1)).toMatchObject({
      messageTitle: '周末读书会已解散，不再联名',
      messageContent: activityName,
    });
  }
});
