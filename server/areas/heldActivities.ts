import {
  type ActivityGroupSession,
  ActivityTab,
  ApplyStatus,
  ErrorCode,
  type ActivityGroup as GroupRow,
} from '../../src/shared/api/types';
import type { Handlers } from '../base/caller';
import { Refusal } from '../base/refusal';
import { groupOf, paged, tables } from '../base/store';
import type { Activity, ActivityGroup } from '../base/tables';
import { DAY_MS } from '../base/times';
import { absolute } from '../base/urls';
import { buyersIn, salesIn } from '../rules/figures';
import { moneyOf, yuan } from '../rules/money';
import { communityFor, communityToChange } from '../rules/rights';
import { holdsPlace, isOnTop, partnersOf, timeText } from '../rules/rows';

/** An activity of a community with those of its sessions that take place. */
interface Held {
  group: ActivityGroup;
  sessions: Activity[];
  isOver: boolean;
  isPinned: boolean;
  /** When the next session begins, or the last one ended. */
  at: number;
}

const isToCome = ({ activityFinishTime }: Activity) => activityFinishTime > Date.now();

/** What comes next stands first; behind it what is over, the latest first. */
function inOrder(sessions: Activity[]): Activity[] {
  const sorted = sessions.toSorted(
    (a, b) => a.activityMeetTime - b.activityMeetTime || a.activityId - b.activityId,
  );
  return [...sorted.filter(isToCome), ...sorted.filter((session) => !isToCome(session)).toReversed()];
}

/** The activities that a community organises, or holds with others. What was called off isn't among them. */
function heldBy(communityId: number): Held[] {
  const joint = tables.jointInvites.where({ communityId, messageStatus: ApplyStatus.AGREED }).map(groupOf);
  return [...tables.activityGroups.where({ communityId }), ...joint].flatMap((group) => {
    const { groupId } = group;
    const sessions = inOrder(tables.activities.where({ groupId }).filter(({ isDissolved }) => !isDissolved));
    const [first] = sessions;
    if (!first) return [];
    const isOver = !isToCome(first);
    // Partners have an order of their own.
    const isPinned = isOnTop(group) && group.communityId === communityId;
    const at = isOver ? first.activityFinishTime : first.activityMeetTime;
    return [{ group, sessions, isOver, isPinned, at }];
  });
}

function sessionRow(session: Activity): ActivityGroupSession {
  const { activityId } = session;
  const lately = salesIn({ activityId }).filter(({ at }) => at > Date.now() - DAY_MS);
  return {
    activityId,
    activityTimeStr: timeText(session),
    activityLocation: session.activityMeetLocation,
    soldTicketNumber: tables.tickets.where({ activityId }).filter(holdsPlace).length,
    // As the activity's own page shows it, where what went back stands beside it.
    incomeAmount: yuan(moneyOf({ activityId }).received),
    latelyBuyerNum: buyersIn(lately),
  };
}

const groupRow = ({ group, sessions, isPinned }: Held, communityId: number): GroupRow => ({
  groupId: group.groupId,
  activityName: group.activityName,
  activityPosterUrl: absolute(group.activityPosterUrl),
  activityCategory: group.activityCategory,
  multiStatus: sessions.length > 1 ? 1 : 0,
  toppingStatus: isPinned ? 1 : 0,
  uniteActivity: partnersOf(group).length > 0,
  isSponsor: group.communityId === communityId,
  activityList: sessions.map(sessionRow),
});

/** What a community's staff find on their first page. */
export const heldActivities: Handlers<'getActivityList' | 'getActivityCount' | 'toppingActivity'> = {
  getActivityList(caller, { communityId, tabCode, ...page }) {
    // By this answer the app learns that somebody no longer works for the community.
    const community = communityFor(caller, communityId, 'checker', ErrorCode.RIGHTS_LOST);
    const isPast = tabCode === ActivityTab.PAST;
    const found = heldBy(community.communityId)
      .filter(({ isOver }) => isOver === isPast)
      .sort(
        (a, b) =>
          Number(b.isPinned) - Number(a.isPinned) ||
          (isPast ? b.at - a.at : a.at - b.at) ||
          b.group.groupId - a.group.groupId,
      );
    return paged(found, page).map((held) => groupRow(held, community.communityId));
  },
  getActivityCount(caller, data) {
    const { communityId } = communityFor(caller, data.communityId, 'checker');
    const held = heldBy(communityId);
    const historyNum = held.filter(({ isOver }) => isOver).length;
    return {
      currentNum: held.length - historyNum,
      historyNum,
      draftNum: tables.drafts.count({ communityId }),
    };
  },
  toppingActivity(caller, { groupId, topFlag, communityId }) {
    const chosen = tables.activityGroups.find({ groupId });
    const community = communityToChange(caller, chosen?.communityId ?? communityId, 'staff');
    if (!chosen) throw new Refusal('活动不存在');
    // One activity at a time has the first place.
    for (const group of tables.activityGroups.where({ communityId: community.communityId }))
      if (group.isPinned !== (topFlag && group === chosen))
        tables.activityGroups.change(group, { isPinned: topFlag && group === chosen });
  },
};
