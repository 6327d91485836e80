import { figure, frameFigures, median } from './figures.mjs';
import { COMMUNITY_ID, openBusinessSide } from './signIn.mjs';

const FANS = 10_000;
const LETTERS = ['Z', 'L', 'W', 'A', 'X', 'F'];
const SEARCHES = ['粉丝9999', '粉丝777', '孙'];
const SPEED = 4000;
const SWIPES = 8;
const RESULT_LIMIT_MS = 1000;
const FRAME_LIMIT_MS = 100;

const longestOf = (name, { frames }) =>
  figure(`${FANS} fans ${name}: longest frame`, Math.max(...frames), 'ms', FRAME_LIMIT_MS);

/** Everybody who follows a large community, as its owner finds one of them. */
export async function* measureFans(setting) {
  await setting.control('fill', { fansOf: COMMUNITY_ID, count: FANS });
  const view = await openBusinessSide(setting, '管理');
  const { page } = view;
  // Taps, for a mouse would go on pointing at the rows that pass below it.
  await page.getByText('管理', { exact: true }).last().tap();
  const door = page.getByText('粉丝管理', { exact: true }).first();
  await door.waitFor();
  await view.settle();

  const opening = await view.record(async () => {
    await door.tap();
    await page.getByText('ID:').first().waitFor();
    await view.settle();
  }, false);
  yield longestOf('open', opening);
  const jumping = await view.record(async () => {
    for (const letter of LETTERS) {
      await page.getByRole('button', { name: `跳到${letter}` }).tap();
      await page.waitForTimeout(300);
    }
  }, false);
  yield longestOf('letter by letter', jumping);
  const scrolling = await view.record(() => view.swipe(SWIPES, 4000, SPEED), false);
  yield* frameFigures(`${FANS} fans scrolled`, scrolling.frames);
  const times = [];
  const searching = await view.record(async () => {
    const field = page.getByPlaceholder('请输入用户昵称或ID');
    for (const word of SEARCHES) {
      const begin = performance.now();
      await field.fill(word);
      await page.getByText('没有更多了').or(page.getByText('ID:').first()).first().waitFor();
      times.push(performance.now() - begin);
      await view.settle();
    }
  }, false);
  yield longestOf('searched', searching);
  yield figure('Fans: results after typing', median(times), 'ms', RESULT_LIMIT_MS);
  await view.close();
}
