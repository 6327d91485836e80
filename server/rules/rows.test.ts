/*
 * Checks the words for an activity's time as a reader gets them, by setting the same begin and end
 * in the tables for each case and asking for the page.
 */
import { expect, it } from 'vitest';
import { ActivityTimeType } from '../../src/shared/api/types';
import { tables } from '../base/store';
import { activityNamed } from '../seed/activities';
import { Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const backEnd = await BackEnd.forTests();

// The last case has the daily kind too, but several sessions, so it reads like the second.
it.each([
  [
    'an activity that is open daily',
    '大梅沙海边露营',
    ActivityTimeType.LONG_TIME,
    '12.26 - 02.02 每天 18:00-20:00',
  ],
  ['one in one go', '大梅沙海边露营', ActivityTimeType.SHORT_TIME, '12.26 周六 18:00 - 02.02 20:00'],
  ['one of several sessions', '梧桐山日出徒步', ActivityTimeType.LONG_TIME, '12.26 周六 18:00 - 02.02 20:00'],
])('says when %s takes place', async (_name, name, activityTimeType, text) => {
  const activity = activityNamed(tables, name);
  const { activityId, groupId } = activity;
  const group = tables.activityGroups.find({ groupId });
  if (group) tables.activityGroups.change(group, { activityTimeType });
  // Without a zone, `Date.parse` takes these as local time, whatever the machine's zone.
  tables.activities.change(activity, {
    activityMeetTime: Date.parse('2026-12-26T18:00'),
    activityFinishTime: Date.parse('2027-02-02T20:00'),
  });
  const { data } = await backEnd.as(Who.XIN, 'getActivityInfo', { activityId });
  expect(data.activityTimeStr).toBe(text);
});
