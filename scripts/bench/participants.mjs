import { figure, frameFigures, median } from './figures.mjs';
import { openBusinessSide } from './signIn.mjs';

const ACTIVITY = { id: 1001, place: '梧桐山风景区' };
const PEOPLE = 5000;
const SPEED = 4000;
const SWIPES = 8;
const ROUNDS = 3;
const SEARCHES = 5;
const RESULT_LIMIT_MS = 100;
const FILE_LIMIT_MS = 1000;

/** From the reply to a search until what it found is on the screen. */
async function timeResults(view) {
  const { page } = view;
  const field = page.getByPlaceholder('请输入用户名或票号');
  const times = [];
  for (let i = 0; i < SEARCHES; i++) {
    const name = `队员${4000 + i}号`;
    await view.watch(name);
    await field.fill(name);
    times.push(await view.timeAfterReply('getRegistrationList', name));
    await page.getByRole('button', { name: '清除' }).click();
    await page.waitForTimeout(500);
  }
  return median(times);
}

/** From the press of the button until the spreadsheet is there. */
async function timeFile({ page }) {
  const begin = performance.now();
  await page.getByRole('button', { name: '下载表单' }).click();
  const link = await page.getByText('/export/').textContent();
  await (await fetch(link)).arrayBuffer();
  return performance.now() - begin;
}

/** Taps, for a mouse would go on pointing at the rows that pass below it. */
async function openList(setting) {
  const view = await openBusinessSide(setting, ACTIVITY.place);
  await view.page.getByText(ACTIVITY.place).first().tap();
  await view.page.getByText('报名情况', { exact: true }).last().tap();
  await view.page.getByText('张票 ￥').first().waitFor();
  await view.settle();
  return view;
}

/** The middle one of several lists, each opened anew: whatever else the machine does comes and goes. */
async function scrollLists(setting) {
  const rounds = [];
  for (let i = 0; i < ROUNDS; i++) {
    const view = await openList(setting);
    const { frames } = await view.record(() => view.swipe(SWIPES, 4000, SPEED), false);
    rounds.push(frameFigures(`${PEOPLE} participants`, frames));
    await view.close();
  }
  return rounds.sort(([a], [b]) => a.value - b.value)[Math.floor(ROUNDS / 2)];
}

/** The participants of a large activity, as its organiser sees them. */
export async function* measureParticipants(setting) {
  await setting.control('fill', { activityId: ACTIVITY.id, count: PEOPLE });
  yield* await scrollLists(setting);
  const view = await openList(setting);
  yield figure('Participants: results after their reply', await timeResults(view), 'ms', RESULT_LIMIT_MS);
  yield figure('Participants: their spreadsheet', await timeFile(view), 'ms', FILE_LIMIT_MS);
  await view.close();
}
