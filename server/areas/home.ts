import type { HomepageActivityGroup } from '../../src/services/api/types';
import type { Handlers } from '../caller';
import { fullCityName } from '../cities';
import { refuseIf } from '../refusal';
import {
  activitiesOf,
  activityRow,
  activityTypes,
  communityRow,
  dayOf,
  homepageItem,
  isOpenTo,
  soonestFirst,
} from '../rows';
import { activityOf, communityOf, paged, roleOf, tables } from '../store';
import type { Activity, Community } from '../tables';
import { absolute } from '../urls';

const parts = (text: string | null | undefined) => (text ?? '').split(',').filter(Boolean);

/** Whether an activity takes place on one of these days; a long one does on each day until it ends. */
const isOnDay = ({ activityMeetTime, activityFinishTime }: Activity, days: string[]) =>
  days.some((day) => dayOf(activityMeetTime) <= day && day <= dayOf(activityFinishTime));

function setInterest(
  { user }: { user: { userId: number } },
  activityId?: number | null,
  isInterest?: boolean | null,
) {
  refuseIf(!activityOf(activityId), '活动不存在');
  tables.interests = tables.interests.filter(
    (row) => row.userId !== user.userId || row.activityId !== activityId,
  );
  if (isInterest) tables.interests.push({ userId: user.userId, activityId: activityId ?? 0 });
}

export const home: Handlers<
  | 'getActivityTypeList'
  | 'getHomepageActivityList'
  | 'getActivityTweetsCarousel'
  | 'getHomepageCollection'
  | 'updateInterestStatus'
  | 'updateActivityInterestStatus'
> = {
  getActivityTypeList: () => [
    { key: 'FOLLOW', value: 'FOLLOW', name: '关注' },
    { key: 'ALL', value: 'ALL', name: '全部' },
    ...activityTypes,
  ],

  getHomepageActivityList({ user: { userId } }, data) {
    const [districts, days] = [parts(data.cityArea), parts(data.dateStr)];
    const city = data.city ? fullCityName(data.city) : '';
    const found = tables.activities
      .filter(
        (activity) =>
          isOpenTo(activity, userId) &&
          (!city || activity.city === city) &&
          (districts.length === 0 || districts.includes(activity.district)) &&
          (days.length === 0 || isOnDay(activity, days)),
      )
      .sort(soonestFirst);

    const group = (activities: Activity[]): HomepageActivityGroup => ({
      ...communityRow(communityOf(activities[0]?.communityId) as Community, userId),
      activityList: activities.map((activity) => homepageItem(activity, userId)),
    });
    if (data.type !== 'FOLLOW') {
      const ofType =
        data.type === 'ALL' ? found : found.filter(({ activityType }) => activityType === data.type);
      return paged(ofType, data).map((activity) => group([activity]));
    }
    const followed = found.filter(({ communityId }) => roleOf(userId, communityId) > 0);
    const byCommunity = new Map<number, Activity[]>();
    for (const activity of followed)
      byCommunity.set(activity.communityId, [...(byCommunity.get(activity.communityId) ?? []), activity]);
    return paged([...byCommunity.values()], data).map(group);
  },

  getActivityTweetsCarousel: () =>
    tables.articles.map((article) => ({ ...article, tweetsCover: absolute(article.tweetsCover) })),
  getHomepageCollection: ({ user: { userId } }) =>
    tables.collections.map(({ collectionId, collectionName, activityIds, hotLabels }) => ({
      collectionId,
      collectionName,
      list: activitiesOf(activityIds)
        .filter((activity) => isOpenTo(activity, userId))
        .map((activity) => ({
          ...activityRow(activity, userId),
          hotLabel: hotLabels[activity.activityId] ?? '',
        })),
    })),

  updateInterestStatus: (caller, { activityId, isInterest }) => setInterest(caller, activityId, isInterest),
  updateActivityInterestStatus: (caller, { activityId, isInterest }) =>
    setInterest(caller, activityId, isInterest),
};
