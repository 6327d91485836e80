import type { Handlers } from '../caller';
import { tell } from '../notify';
import { callOff, quitQueue, refuseOver, removeMember } from '../orders';
import { Refusal, refuseIf } from '../refusal';
import { activityForStaff, communityFor } from '../rights';
import { participantsOf } from '../rows';
import { activityOf, groupOf, newId, tables, userOf } from '../store';
import type { Activity, User } from '../tables';

export const operations: Handlers<
  'kickOut' | 'kickWaiting' | 'dissolutionActivity' | 'addActivityBulletin' | 'delActivityBulletin'
> = {
  kickOut(caller, { activityId, userId }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    removeMember(userId ?? 0, activity.activityId);
    tell(userOf(userId ?? 0) as User, {
      kind: 'activity',
      roomId: activity.activityId,
      messageTitle: '您已被移出活动',
      messageContent: '费用将原路返还，如有疑问请联系主办方',
    });
  },
  kickWaiting(caller, { activityId, userId }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    quitQueue(userId ?? 0, activity.activityId);
    tell(userOf(userId ?? 0) as User, {
      kind: 'activity',
      roomId: activity.activityId,
      messageTitle: '您已被移出候补名单',
      messageContent: '预付的金额将原路返还',
    });
  },
  dissolutionActivity(caller, { activityId, reason }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    refuseOver(activity);
    callOff(activity, reason, caller.user.userId);
  },
  addActivityBulletin(caller, { activityId, bulletinContent }) {
    const activity = activityForStaff(caller, activityId, 'staff');
    refuseIf(!bulletinContent?.trim(), '请填写公告内容');
    tables.bulletins.insert({
      rowId: newId(),
      activityId: activity.activityId,
      activityBulletinContent: bulletinContent?.trim() ?? '',
      createTime: Date.now(),
    });
    for (const user of participantsOf(activity.activityId))
      tell(user, {
        kind: 'activity',
        roomId: activity.activityId,
        messageTitle: '活动公告',
        messageContent: bulletinContent?.trim() ?? '',
        actorId: caller.user.userId,
      });
  },
  delActivityBulletin(caller, { rowId }) {
    const bulletin = tables.bulletins.find({ rowId: rowId ?? 0 });
    if (!bulletin) throw new Refusal('公告已删除');
    communityFor(caller, groupOf(activityOf(bulletin.activityId) as Activity).communityId, 'staff');
    tables.bulletins.remove(bulletin);
  },
};
