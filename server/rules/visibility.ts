import { ActivityVisibilityType, ApplyStatus, BanScope } from '../../src/shared/api/types';
import { isStaff } from '../base/roles';
import { communityOf, groupOf, roleOf, tables } from '../base/store';
import { type Activity, TicketState } from '../base/tables';
import { DAY_MS } from '../base/times';

/** The `BanScope` that a community has set a user; 0 for none. */
export const blackAuthOf = (userId: number, communityId: number): number =>
  tables.blackEntries
    .where({ communityId, userId })
    .find((row) => row.blackInfinityTime || Date.now() < row.blackStartTime + row.blackDays * DAY_MS)
    ?.blackAuth ?? 0;

/** Whether the community isn't there for the user, as if it didn't exist. */
export const isHiddenFrom = (userId: number, communityId: number): boolean =>
  blackAuthOf(userId, communityId) === BanScope.COMMUNITY;

const { GIVEN_UP } = TicketState;

/** Whether somebody has a ticket or waits for one; once the activity is called off, whether they ever did. */
export const takesPart = ({ activityId, isDissolved }: Activity, userId: number): boolean =>
  tables.tickets.where({ userId, activityId }).some(({ state }) => isDissolved || state !== GIVEN_UP);

const worksForPartner = ({ groupId }: Activity, userId: number): boolean =>
  tables.jointInvites
    .where({ groupId, messageStatus: ApplyStatus.AGREED })
    .some(({ communityId }) => isStaff(roleOf(userId, communityId)));

/** Whether the activity is meant for the user, whom its community may have barred all the same. */
export function isMeantFor(activity: Activity, userId: number): boolean {
  const group = groupOf(activity);
  const { communityId, activityVisibilityType: visibility } = group;
  if (communityOf(communityId)?.isDismissed) return false;
  if (visibility === ActivityVisibilityType.ACCESS_ALL) return true;
  const role = roleOf(userId, communityId);
  if (isStaff(role) || worksForPartner(activity, userId) || takesPart(activity, userId)) return true;
  if (visibility === ActivityVisibilityType.ONLY_FANS) return role > 0;
  const isChosen = group.activityVisibilityUser.includes(userId);
  return isChosen === (visibility === ActivityVisibilityType.ACCESS_PART);
}

/** Whether the user may see the activity, be it over or not. */
export const isVisibleTo = (activity: Activity, userId: number): boolean =>
  !blackAuthOf(userId, groupOf(activity).communityId) && isMeantFor(activity, userId);

/** Whether the user may open the activity's page. Whoever takes part can do so, whatever has happened since. */
export const mayOpen = (activity: Activity, userId: number): boolean =>
  isVisibleTo(activity, userId) || takesPart(activity, userId);
