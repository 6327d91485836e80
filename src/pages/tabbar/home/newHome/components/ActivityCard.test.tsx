import { expect, test } from 'vitest';
import type { HomepageActivityGroup } from '@/shared/api/types';
import { render } from '@/testing/render';
import { FOLLOW } from '../sizes';
import { ActivityCard } from './ActivityCard';

test.each(['ALL', FOLLOW])('a card of the tab %s is drawn without any picture', async (tab) => {
  const activity = {
    activityId: 1,
    activityName: '夜爬',
    activityPosterUrl: null,
    activityMeetTime: 0,
    memberAvatarList: null,
    memberNum: 3,
  };
  const group = { communityId: 1, communityProfilePictureUrl: null, activityList: [activity] };
  const { unmount } = await render(
    <ActivityCard data={group as unknown as HomepageActivityGroup} type={tab} />,
  );
  expect(document.body.textContent).toContain('3人参加');
  await unmount();
});
