import { openPage } from './browser.mjs';
import { frameFigures } from './figures.mjs';

const SPEED = 4000;
const POSTS = 200;
const CARD_HEIGHT = 300;
/** So many differ; then they come again. */
const DIFFERENT = 60;

/** A finger swipes through posts of every kind, page after page. */
export async function measurePosts({ browser, url, stored }) {
  const address = `${url}/bench/posts.html#${encodeURIComponent(stored.Token)}`;
  const open = async () => {
    const view = await openPage(browser, address, { text: '第1条' });
    await view.timeOf();
    await view.settle();
    return view;
  };
  // The back end draws a picture when it is first asked for; a real store has them all.
  const first = await open();
  await first.drag(DIFFERENT * CARD_HEIGHT, SPEED);
  await first.close();

  const view = await open();
  const last = `第${POSTS}条`;
  await view.watch(last);
  const isThere = () => view.page.evaluate((text) => text in globalThis.bench.at, last);
  const { frames } = await view.record(async () => {
    for (let part = 0; part < 20 && !(await isThere()); part++)
      await view.drag((POSTS / 10) * CARD_HEIGHT, SPEED);
  }, false);
  if (!(await isThere())) console.log(`The list ended before its post ${POSTS}.`);
  await view.close();
  return frameFigures(`${POSTS} posts`, frames);
}
