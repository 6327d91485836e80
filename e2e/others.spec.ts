import { Club, Who } from '../server/seed/names';
import { expect, test } from './fixtures';
import { button, look, press, seen, tab } from './screen';

// What one person does reaches the open pages of the others.

const { LIN, ZHOU, SU, HE, TANG } = Who;
const DAY_MS = 86_400_000;

test('an open chat follows the name of its community, and a shared activity tells where it takes place now', async ({
  page,
  backEnd,
}) => {
  const roomId = `room_0_${Club.HIKE}_${LIN}_B`;
  const sunrise = 1001;
  await backEnd.signIn(page, LIN);
  await backEnd.send(await backEnd.tokenOf(ZHOU, Club.HIKE), 'sendChatMeessage', {
    uuid: 'shared',
    roomId,
    chatType: 0,
    isCommunityMsg: 0,
    messageContentType: 5,
    messageContent: '[活动]梧桐山日出徒步',
    strangerMessage: 0,
    shareId: sunrise,
  });
  await tab(page, '消息').click();
  await tab(page, /^聊天/).click();
  await press(page, '山野徒步社');
  await expect(page.getByRole('log').getByText('梧桐山日出徒步')).toBeVisible();

  const { data: community } = await backEnd.as(ZHOU, 'getCommunityDetailB', { communityId: Club.HIKE });
  const renamed = { ...community, communityId: Club.HIKE, communityName: '山海徒步社' };
  await backEnd.as(ZHOU, 'updateCommunity', renamed);
  await expect(page.getByRole('heading', { name: '山海徒步社' })).toBeVisible();

  const query = { activityId: sunrise, communityId: Club.HIKE, isCreateAgain: false };
  const { data: activity } = await backEnd.as(ZHOU, 'getActivityParamModel', query);
  for (const session of activity.activityTimesInfo) session.activityMeetLocation = '深圳湾公园';
  await press(page, '返回');
  expect((await backEnd.as(ZHOU, 'editActivity', activity)).msg).toBe('');
  await press(page, '山海徒步社');
  await expect(page.getByRole('log').getByText('深圳湾公园')).toBeVisible();
});

test('whoever waits sees the queue move', async ({ page, backEnd }) => {
  await backEnd.signIn(page, LIN);
  await tab(page, '我的').click();
  await press(page, '菜单');
  await press(page, '我的票夹');
  await tab(page, '候补中').click();
  await expect(seen(page, '当前候补排名第3位')).toBeVisible();
  const folder = { page: 1, size: 1, ticketFolderTab: 2 };
  const { data } = await backEnd.as(HE, 'myTicketFolder', folder);
  await backEnd.as(HE, 'quitWaiting', { activityId: data[0]?.activityId });
  await expect(seen(page, '当前候补排名第2位')).toBeVisible();
});

test('whoever is taken out of an activity while showing the ticket sees that it is void', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await tab(page, '我的').click();
  const inCalendar = page.getByRole('link', { name: '梧桐山日出徒步' }).filter({ visible: true });
  await inCalendar.click();
  await expect(seen(page, /^票号/)).toBeVisible();
  const voidMark = page.getByRole('img', { name: '已失效' });
  await expect(voidMark).toHaveCount(0);
  await backEnd.as(ZHOU, 'kickOut', { activityId: 1001, userId: LIN });
  await expect(voidMark).toBeVisible();
  await press(page, '返回');
  await expect(tab(page, '我的')).toBeVisible();
  await expect(inCalendar).toHaveCount(0);
});

test('staff see at once that an application is gone, and so is an activity that its organiser called off', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, SU, Club.READ);
  const cards = page.getByTestId('activity').filter({ visible: true });
  await expect(cards.filter({ hasText: '坪山陶艺快闪工作坊' })).toBeVisible();
  const { data } = await backEnd.as(SU, 'getActivityList', { communityId: Club.READ, tabCode: 1 });
  const joint = data.find(({ activityName }) => activityName === '坪山陶艺快闪工作坊');
  const body = { communityId: Club.CLAY, reason: '场地停电', topFlag: false };
  for (const { activityId = 0 } of joint?.activityList ?? [])
    await backEnd.as(TANG, 'dissolutionActivity', { ...body, activityId });
  await expect(cards.filter({ hasText: '坪山陶艺快闪工作坊' })).toHaveCount(0);

  await tab(page, '消息').click();
  await expect(button(page, '审批')).toContainText('3');
  await backEnd.as(HE, 'followingCommunity', { communityId: Club.READ, follow: false });
  await expect(button(page, '审批')).toContainText('2');
});

test('whoever comes back to Home on another day finds nothing there that is over', async ({
  page,
  backEnd,
}) => {
  await backEnd.signIn(page, LIN);
  await expect(seen(page, '卡坦岛八人赛')).toBeVisible();
  await look(page, 'hidden');
  await backEnd.control('age', { minutes: 60 * 24 * 60 });
  await page.clock.setFixedTime(Date.now() + DAY_MS);
  await look(page, 'visible');
  await expect(page.getByText('卡坦岛八人赛')).toHaveCount(0);
});
