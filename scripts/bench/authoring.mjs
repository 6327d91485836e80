import { figure } from './figures.mjs';
import { COMMUNITY_ID, OWNER_ID, openBusinessSide, signIn } from './signIn.mjs';

const PAID = 20;
const SESSIONS = 20;
const KINDS = 5;
const NAME = '二十场徒步';
const LETTERS = 12;
const LETTER_LIMIT_MS = 50;
const STEP_LIMIT_MS = 200;

/** Runs in the page: notes how long each press and each letter takes until the screen shows what it does. */
function watchEvents() {
  globalThis.shownAfter = [];
  new PerformanceObserver((list) => {
    for (const { name, duration } of list.getEntries()) globalThis.shownAfter.push([name, duration]);
  }).observe({ type: 'event', durationThreshold: 16 });
}

/** A draft with many sessions of many kinds of tickets, made from an activity of the seed. */
async function saveDraft({ url, control }) {
  const { Token } = await signIn(control, OWNER_ID, COMMUNITY_ID);
  const call = async (path, body) => {
    const reply = await fetch(`${url}/app/activity/business/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'fenlo-token': Token, 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
    return (await reply.json()).data;
  };
  const community = `communityId=${COMMUNITY_ID}`;
  const groups = await call(`getActivityList?${community}&tabCode=1&page=1&size=50`);
  const { activityId } = groups.find(({ activityCategory }) => activityCategory === PAID).activityList[0];
  const record = await call(`getActivityParamModel?${community}&activityId=${activityId}&isCreateAgain=true`);
  const [session] = record.activityTimesInfo;
  const [ticket] = session.activityTicketInfo;
  const tickets = Array.from({ length: KINDS }, (_, i) => ({ ...ticket, ticketName: `第${i + 1}种票` }));
  const activityTimesInfo = Array(SESSIONS).fill({ ...session, activityTicketInfo: tickets });
  await call('draft/saveDraft', { ...record, activityName: NAME, multiStatus: true, activityTimesInfo });
}

/** An organiser writes an activity with many sessions. */
export async function measureAuthoring(setting) {
  await saveDraft(setting);
  const view = await openBusinessSide(setting, '草稿箱');
  const { page, settle } = view;
  await page.evaluate(watchEvents);
  const button = (name) => page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
  const longest = async (wanted, during) => {
    await page.evaluate(() => {
      globalThis.shownAfter = [];
    });
    await during();
    await settle();
    const times = await page.evaluate(
      (name) => globalThis.shownAfter.filter(([event]) => event === name),
      wanted,
    );
    return Math.max(0, ...times.map(([, duration]) => duration));
  };
  const type = async (name) => {
    await page.getByRole('textbox', { name }).click();
    await settle();
    return longest('keydown', async () => {
      for (let i = 0; i < LETTERS; i++) await page.keyboard.press('a', { delay: 80 });
    });
  };
  const press = (name) => longest('click', () => button(name).click());

  await button('草稿箱').click();
  await button(`编辑${NAME}`).click();
  await button('下一步').waitFor();
  await settle();
  const inName = await type('活动名');
  const steps = [await press('下一步'), await press('下一步'), await press('上一步'), await press('上一步')];
  await button('场次管理').click();
  await settle();
  const inSession = await type(`场次${SESSIONS}详细地址`);
  await view.close();
  return [
    figure(`${SESSIONS} sessions: a letter in the name`, inName, 'ms', LETTER_LIMIT_MS),
    figure(`${SESSIONS} sessions: a letter in a session's address`, inSession, 'ms', LETTER_LIMIT_MS),
    figure(`${SESSIONS} sessions: the slowest step of the wizard`, Math.max(...steps), 'ms', STEP_LIMIT_MS),
  ];
}
