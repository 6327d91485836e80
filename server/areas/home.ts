import {
  ActivityOrder,
  ActivityStatus,
  type HomepageActivityGroup,
  type HomepageCollection,
} from '../../src/shared/api/types';
import { MOST_ROWS } from '../../src/shared/paging';
import type { Caller, Handlers } from '../base/caller';
import { distanceText, metresBetween, type Point } from '../base/distance';
import { Refusal } from '../base/refusal';
import { activityOf, groupOf, paged, pagedAfter, pageOf, tables } from '../base/store';
import type { Activity, Collection } from '../base/tables';
import { dayOf } from '../base/times';
import { absolute } from '../base/urls';
import { fullCityName } from '../rules/cities';
import { openList } from '../rules/people';
import {
  activitiesOf,
  activityRow,
  activityTypes,
  attendedBy,
  communityRow,
  homepageItem,
  isOpenTo,
  oneSessionEach,
  soonestFirst,
  statusOf,
} from '../rules/rows';
import { isHiddenFrom, isMeantFor, isVisibleTo } from '../rules/visibility';

const parts = (text: string | null | undefined) => (text ?? '').split(',').filter(Boolean);

/** Whether an activity takes place on one of these days; a long one does on each day until it ends. */
function isOnDay({ activityMeetTime, activityFinishTime }: Activity, days: string[]) {
  const [first, last] = [dayOf(activityMeetTime), dayOf(activityFinishTime)];
  return days.some((day) => first <= day && day <= last);
}

interface Filter {
  city?: string | null;
  cityArea?: string | null;
  dateStr?: string | null;
}

/** What begins next, then what has begun already. */
function* soonest(): Iterable<Activity> {
  const sorted = tables.activities.sorted();
  const next = tables.activities.firstAbove(Date.now());
  for (let i = next; i < sorted.length; i++) yield sorted[i] as Activity;
  for (let i = 0; i < next; i++) yield sorted[i] as Activity;
}

/** What isn't over yet and wanted, the nearest first. */
const nearest = (place: Point, isWanted: (activity: Activity) => boolean): Activity[] =>
  tables.activities
    .all()
    .filter((activity) => activity.activityFinishTime > Date.now() && isWanted(activity))
    .map((activity) => ({ activity, metres: metresBetween(activity, place) }))
    .sort((a, b) => a.metres - b.metres)
    .map(({ activity }) => activity);

/** What isn't over yet, the soonest first unless told otherwise. An empty filter lets everything through. */
function coming(
  userId: number,
  { city, cityArea, dateStr }: Filter,
  activities = soonest(),
  isWanted: (activity: Activity) => boolean = () => true,
): Iterable<Activity> {
  const [cityName, districts, days] = [city && fullCityName(city), parts(cityArea), parts(dateStr)];
  return oneSessionEach(
    activities,
    (activity) =>
      activity.activityFinishTime > Date.now() &&
      (!cityName || activity.city === cityName) &&
      (districts.length === 0 || districts.includes(activity.district)) &&
      (days.length === 0 || isOnDay(activity, days)) &&
      isWanted(activity) &&
      isOpenTo(activity, userId),
  );
}

/** What the communities that a user belongs to have planned. */
const followedActivities = (userId: number): Activity[] =>
  tables.memberships
    .where({ userId })
    .flatMap(({ communityId }) => tables.activityGroups.where({ communityId }))
    .flatMap(({ groupId }) => tables.activities.where({ groupId }))
    .filter((activity) => statusOf(activity) < ActivityStatus.ENDED)
    .sort((a, b) => statusOf(a) - statusOf(b) || soonestFirst(a, b));

const isOfType = (type: number | string | null | undefined) => (activity: Activity) =>
  groupOf(activity).activityType === String(type);

const collection = (
  { collectionId, collectionName, activityIds, hotLabels }: Collection,
  userId: number,
): HomepageCollection => ({
  collectionId,
  collectionName,
  list: activitiesOf(activityIds)
    .filter((activity) => isOpenTo(activity, userId))
    .map((activity) => ({
      ...activityRow(activity, userId),
      hotLabel: hotLabels[activity.activityId] ?? '',
    })),
});

const collections = ({ user }: Caller, isWanted: (row: Collection) => boolean = () => true) =>
  tables.collections
    .all()
    .filter(isWanted)
    .map((row) => collection(row, user.userId))
    .filter(({ list }) => list.length > 0);

/** Sets the collection as the call says: sent twice, it changes nothing more. */
const setInterest: Handlers<'updateInterestStatus'>['updateInterestStatus'] = (caller, data) => {
  const { userId } = caller.user;
  const activity = activityOf(data.activityId);
  // Whom a community bars from its activities still finds them on its page.
  const isListed = activity && !isHiddenFrom(userId, groupOf(activity).communityId);
  if (!isListed || !isMeantFor(activity, userId)) throw new Refusal('活动不存在');
  const { activityId } = activity;
  const isInterest = !!data.isInterest;
  const known = tables.interests.find({ userId, activityId });
  if (known) tables.interests.change(known, { isInterest });
  else if (isInterest) tables.interests.insert({ userId, activityId, isInterest });
};

export const home: Handlers<
  | 'getActivityTypeList'
  | 'getHomepageActivityList'
  | 'getActivityTweetsCarousel'
  | 'getHomepageCollection'
  | 'getHomeCollection'
  | 'getActivityTypeCollection'
  | 'getMoreActivityTab'
  | 'getMoreList'
  | 'getCalendarActivityList'
  | 'getNowDaily'
  | 'updateInterestStatus'
  | 'updateActivityInterestStatus'
  | 'userInterestList'
  | 'getAttendActivity'
> = {
  getActivityTypeList: () => [
    { key: 'FOLLOW', value: 'FOLLOW', name: '关注' },
    { key: 'ALL', value: 'ALL', name: '全部' },
    ...activityTypes,
  ],

  getHomepageActivityList({ user: { userId } }, data) {
    const group = (activities: [Activity, ...Activity[]]): HomepageActivityGroup => ({
      ...communityRow(tables.communities.get({ communityId: groupOf(activities[0]).communityId }), userId),
      activityList: activities.map((activity) => homepageItem(activity, userId)),
    });
    if (data.type !== 'FOLLOW') {
      const isWanted = data.type === 'ALL' ? undefined : isOfType(data.type);
      return pageOf(coming(userId, data, undefined, isWanted), data).map((activity) => group([activity]));
    }
    const byCommunity = new Map<number, [Activity, ...Activity[]]>();
    // This list stands without the choice of districts and days, which the app sends with every type.
    for (const activity of coming(userId, { city: data.city }, followedActivities(userId))) {
      const { communityId } = groupOf(activity);
      const known = byCommunity.get(communityId);
      if (known) known.push(activity);
      else byCommunity.set(communityId, [activity]);
    }
    return pageOf(byCommunity.values(), data).map(group);
  },

  getActivityTweetsCarousel: () =>
    tables.articles.all().map(({ tweetsId, tweetsTitle, tweetsCover, pageViews }) => ({
      tweetsId,
      tweetsTitle,
      pageViews,
      tweetsCover: absolute(tweetsCover),
    })),
  getHomepageCollection: (caller) => collections(caller),
  getHomeCollection: (caller, { collectionId }) =>
    collections(caller, (row) => !collectionId || row.collectionId === collectionId),
  getActivityTypeCollection: (caller, { activityType }) =>
    collections(caller, ({ activityIds }) =>
      activitiesOf(activityIds).some((activity) => Number(groupOf(activity).activityType) === activityType),
    ),

  getMoreActivityTab: () =>
    activityTypes.map(({ name, value }) => ({ typeName: name, activityType: Number(value) })),
  getMoreList({ user: { userId } }, { activityType, orderType, latitude, longitude, city, ...page }) {
    const place = latitude && longitude ? { latitude, longitude } : undefined;
    const isWanted = isOfType(activityType);
    const sorted = place && orderType === ActivityOrder.BY_DISTANCE ? nearest(place, isWanted) : undefined;
    return pageOf(coming(userId, { city }, sorted, isWanted), page).map((activity) => ({
      ...activityRow(activity, userId),
      distanceStr: place ? distanceText(metresBetween(activity, place)) : '',
    }));
  },
  getCalendarActivityList: ({ user: { userId } }, data) =>
    pageOf(coming(userId, data), data).map((activity) => activityRow(activity, userId)),
  getNowDaily: ({ user: { userId } }) =>
    pageOf(coming(userId, { dateStr: dayOf(Date.now()) }), { size: MOST_ROWS }).map((activity) =>
      activityRow(activity, userId),
    ),

  // Both names stand for one address.
  updateInterestStatus: setInterest,
  updateActivityInterestStatus: setInterest,
  userInterestList(caller, { otherUserId, activityId, size }) {
    const owner = openList(caller, otherUserId, 'showLike');
    const newestFirst = tables.interests.where({ userId: owner.userId }).toReversed();
    const rest = pagedAfter(newestFirst, (row) => row.activityId, {
      cursor: activityId,
      size: newestFirst.length,
    });
    return activitiesOf(rest.filter((row) => row.isInterest).map((row) => row.activityId))
      .filter((activity) => isVisibleTo(activity, caller.user.userId))
      .slice(0, size || undefined)
      .map((activity) => activityRow(activity, caller.user.userId));
  },
  getAttendActivity(caller, { otherUserId, ...page }) {
    const owner = openList(caller, otherUserId, 'showActivity');
    const attended = attendedBy(owner.userId, caller.user.userId).sort((a, b) => soonestFirst(b, a));
    return paged(attended, page).map((activity) => activityRow(activity, caller.user.userId));
  },
};
