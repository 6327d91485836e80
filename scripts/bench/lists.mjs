import { openPage } from './browser.mjs';
import { figure, frameFigures, median } from './figures.mjs';

const SPEED = 4000;
/** Far enough that every row has shown another one's content many times. */
const DISTANCE = 500 * 60;
const SHORT_LIST_LENGTH = 200 * 60;
const HEAP_GROWTH = 1.2;
const ROUNDS = 3;

async function openList({ browser, url }, name) {
  const view = await openPage(browser, `${url}/bench/lists.html#${name}`, { text: '第1行' });
  await view.timeOf();
  await view.settle();
  return view;
}

async function measureRecycler(setting) {
  const view = await openList(setting, 'recycler');
  const [frames, heaps] = [[], []];
  let gaps = 0;
  for (const distance of [DISTANCE, -DISTANCE, DISTANCE]) {
    const pass = await view.record(() => view.drag(distance, SPEED));
    frames.push(...pass.frames);
    gaps += pass.gaps;
    await view.settle();
    heaps.push(await view.heap());
  }
  await view.close();
  return [
    ...frameFigures('2,000 recycled rows', frames),
    figure('2,000 recycled rows: gaps seen', gaps, '', 0),
    figure('2,000 recycled rows: heap after three passes', heaps[2], 'MB', heaps[0] * HEAP_GROWTH, 1),
  ];
}

/** What icons may cost a list: in percent of its frames, and two refreshes of the screen once. */
const [MORE_SLOW_FRAMES, LONGER_MS] = [3, 34];

async function measureIcons(setting) {
  const rounds = { plain: [], icons: [] };
  for (let i = 0; i < ROUNDS; i++)
    for (const [name, figures] of Object.entries(rounds)) {
      const view = await openList(setting, name);
      const { frames } = await view.record(() => view.drag(SHORT_LIST_LENGTH, SPEED));
      figures.push(frameFigures('', frames).map(({ value }) => value));
      await view.close();
    }
  const [plain, icons] = Object.values(rounds).map((figures) =>
    [0, 1].map((part) => median(figures.map((round) => round[part]))),
  );
  return [
    figure('200 rows with 5 icons: frames over 33 ms', icons[0], '%', plain[0] + MORE_SLOW_FRAMES, 1),
    figure('200 rows with 5 icons: longest frame', icons[1], 'ms', plain[1] + LONGER_MS),
  ];
}

export async function* measureLists(setting) {
  yield* await measureRecycler(setting);
  yield* await measureIcons(setting);
}
