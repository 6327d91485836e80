import { openPage } from './browser.mjs';
import { figure, frameFigures, median } from './figures.mjs';
import { COMMUNITY_ID, OWNER_ID, signIn } from './signIn.mjs';

const ACTIVITIES = 200;
const SESSIONS = 5;
const ROUNDS = 3;
const SPEED = 3000;
const SWIPES = 12;
/** The button for new activities lies over the middle of the list. */
const BESIDE_BUTTON = 40;
const TABS_LIMIT_MS = 300;
const [USER_TABS, BUSINESS_TABS] = ['首页', '当前活动'];

const press = (page, name) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();

/** From the reply with the other side's token until that side's tabs stand, in milliseconds. */
async function timeChange(view, text) {
  await view.watch(text);
  await press(view.page, '确定');
  return view.timeAfterReply('switchToken', text);
}

/** Through the menu of the tab, up to the question. */
async function askToChange({ page, settle }, tab) {
  await page.getByRole('tab', { name: tab }).filter({ visible: true }).click();
  await settle();
  await press(page, '菜单');
  await settle();
  await press(page, '切换身份');
  await settle();
}

/** Changing sides back and forth, and a community with many activities. */
export async function measureBusiness({ browser, url, control }) {
  await control('fill', { communityId: COMMUNITY_ID, count: ACTIVITIES, sessions: SESSIONS });
  const view = await openPage(browser, url, { text: '我的', stored: await signIn(control, OWNER_ID) });
  const { page, settle } = view;
  await view.timeOf();
  await page.locator('#splash').waitFor({ state: 'hidden' });

  const times = { business: [], user: [] };
  let scrolling;
  for (let i = 0; i < ROUNDS; i++) {
    await askToChange(view, '我的');
    await press(page, '确定');
    await page.getByRole('radio', { name: '山野徒步社' }).click();
    await settle();
    times.business.push(await timeChange(view, BUSINESS_TABS));
    await settle();
    scrolling ??= await view.record(() => view.swipe(SWIPES, 3000, SPEED, BESIDE_BUTTON), false);
    await askToChange(view, '管理');
    times.user.push(await timeChange(view, USER_TABS));
    await settle();
  }
  await view.close();
  return [
    figure('Business tabs after the reply', median(times.business), 'ms', TABS_LIMIT_MS),
    figure('User tabs after the reply', median(times.user), 'ms', TABS_LIMIT_MS),
    ...frameFigures(`${ACTIVITIES} activities with ${SESSIONS} sessions each`, scrolling.frames),
  ];
}
