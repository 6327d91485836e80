import { openPage } from './browser.mjs';
import { figure, frameFigures, median } from './figures.mjs';

const [FEW, MANY] = [50, 5000];
const ROUNDS = 5;
const SLOWER = 1.4;
const SPEED = 4000;
/** About how much of the past one drag brings into view. */
const DRAG = 20_000;
const DRAGS = 3;
const OWN_MESSAGE_MS = 100;
const DOOR = '打开聊天';

/** A phone on which so many messages are stored, as it is after a restart of the app. */
async function openDoor({ browser, url, stored }, count) {
  const view = await openPage(browser, `${url}/bench/chat.html#${count}`, { text: DOOR, stored });
  await view.timeOf();
  await view.page.reload();
  await view.timeOf();
  await view.settle();
  return view;
}

/** From a tap on a button until the open chat shows a text, in milliseconds. */
async function timeTap({ page }, button, text) {
  await page.evaluate((wanted) => {
    globalThis.shown = new Promise((resolve) => {
      const begin = () => {
        const start = performance.now();
        const look = () => {
          const isThere = document.querySelector('[role="log"]')?.textContent.includes(wanted);
          if (!isThere) return requestAnimationFrame(look);
          requestAnimationFrame(() => resolve(performance.now() - start));
        };
        look();
      };
      document.addEventListener('click', begin, { capture: true, once: true });
    });
  }, text);
  await page.getByText(button, { exact: true }).tap();
  return page.evaluate(() => globalThis.shown);
}

async function timeOpening(setting, count) {
  const view = await openDoor(setting, count);
  const time = await timeTap(view, DOOR, `第${count - 1}条`);
  await view.close();
  return time;
}

async function measureRoom(setting) {
  const view = await openDoor(setting, MANY);
  await timeTap(view, DOOR, `第${MANY - 1}条`);
  await view.settle();
  const sent = [];
  for (let i = 0; i < ROUNDS; i++) {
    await view.page.getByRole('textbox').fill(`我的第${i}句`);
    sent.push(await timeTap(view, '发送', `我的第${i}句`));
  }
  await view.settle();
  const { frames } = await view.record(async () => {
    for (let i = 0; i < DRAGS; i++) await view.drag(-DRAG, SPEED);
  }, false);
  await view.close();
  return [
    figure('Own message in the chat after the tap', median(sent), 'ms', OWN_MESSAGE_MS),
    ...frameFigures(`Back through ${MANY} messages`, frames),
  ];
}

/** A chat must stay as quick as on its first day, however long it grows. */
export async function* measureChat(setting) {
  const times = { [FEW]: [], [MANY]: [] };
  for (let i = 0; i < ROUNDS; i++)
    for (const count of [FEW, MANY]) times[count].push(await timeOpening(setting, count));
  const few = median(times[FEW]);
  yield figure(`Chat with ${FEW} messages opens`, few, 'ms');
  yield figure(`Chat with ${MANY} messages opens`, median(times[MANY]), 'ms', few * SLOWER);
  yield* await measureRoom(setting);
}
