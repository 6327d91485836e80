/*
 * Turns the stored fields of an activity into the short texts that people read: the time of a
 * session, who may see the activity, and its partners.
 */
import { type ActivityParamModel, type ActivitySession, ActivityVisibilityType } from '@/shared/api/types';
import { weekdays } from '@/shared/weekdays';

/**
 * "2024-05-05" loses its year and becomes "05.05".
 */
const monthDay = (day: string) => day.slice(5).replace('-', '.');

/** When a session takes place: "05.05  周日 09:00 - 11:00 ", or "05.01 - 06.30  09:00 - 17:00". */
export function parseDate(session: ActivitySession) {
  const { activityMeetDateStr: from, activityFinishDateStr: to } = session;
  const hours = `${session.activityMeetTimeStr} - ${session.activityFinishTimeStr}`;
  if (from !== to) return `${monthDay(from)} - ${monthDay(to)}  ${hours}`;
  // The date is built from its parts, month less one, to get local midnight. new
  // Date('2024-05-05') would mean midnight UTC, which is still Saturday west of Greenwich.
  const [year = 0, month = 0, day] = from.split('-').map(Number);
  return `${monthDay(from)}  ${weekdays[new Date(year, month - 1, day).getDay()]} ${hours} `;
}

const visibilities: Record<number, string> = {
  [ActivityVisibilityType.ACCESS_ALL]: '所有人可见',
  [ActivityVisibilityType.ONLY_FANS]: '仅圈子粉丝可见',
  [ActivityVisibilityType.ACCESS_PART]: '选中成员可见',
  [ActivityVisibilityType.NOT_ACCESS_PART]: '选中成员不可见',
};

export const getVisibilityStr = (activityVisibilityType: number) =>
  visibilities[activityVisibilityType] ?? '';

/** The names of the communities that hold the activity jointly. */
export const getUniteStr = ({ uniteCommunityInfo }: Partial<ActivityParamModel>) =>
  (uniteCommunityInfo ?? []).map(({ communityName }) => communityName).join('、');
