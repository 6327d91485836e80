import { execFileSync } from 'node:child_process';
import { chromium } from '@playwright/test';

/** A slow phone takes so long for `work`. */
const PHONE_WORK_MS = 28;
const WORK_ROUNDS = 30;
const SCREEN = { width: 375, height: 667 };
const [LOCALE, TIMEZONE, PERMISSIONS] = ['zh-CN', 'Asia/Shanghai', ['geolocation', 'notifications']];
const PLACE = { latitude: 22.54, longitude: 114.06 };
const READY_LIMIT_MS = 30_000;
const SETTLE_MS = 1000;
const LOOK_EVERY_MS = 100;

export const launch = () =>
  chromium.launch({
    executablePath: execFileSync('sh', ['-c', 'command -v chromium'], { encoding: 'utf8' }).trim(),
  });

/** Runs in a page: how long a fixed piece of work takes at best, in milliseconds. */
function work(rounds) {
  let fastest = Infinity;
  for (let round = 0; round < rounds; round++) {
    const start = performance.now();
    const rows = Array.from({ length: 20_000 }, (_, i) => ({ id: (i * 7919) % 20_011, name: `row ${i}` }));
    rows.sort((a, b) => a.id - b.id);
    const names = new Map(rows.map((row) => [row.name, row]));
    JSON.parse(JSON.stringify([...names.values()]));
    fastest = Math.min(fastest, performance.now() - start);
  }
  return fastest;
}

let slowdown = 1;

/** Makes all pages as slow as the same phone, however fast this machine is today. Gives how many times it is slowed. */
export async function slowToPhone() {
  const browser = await launch();
  const page = await browser.newPage();
  slowdown = Math.max(1, PHONE_WORK_MS / (await page.evaluate(work, WORK_ROUNDS)));
  await browser.close();
  return slowdown;
}

/** Runs in each page before its own scripts: notes when a text has come or gone, and times the frames. */
function instruments() {
  const bench = { at: {} };
  globalThis.bench = bench;

  bench.watch = (text, isWanted = true) => {
    delete bench.at[text];
    const look = () => {
      const isThere = !!document.getElementById('root')?.textContent.includes(text);
      if (isThere !== isWanted) return requestAnimationFrame(look);
      // The frame that changed it is on the screen when the next one begins.
      requestAnimationFrame(() => {
        bench.at[text] = performance.now();
      });
    };
    look();
  };

  // Where no row covers the middle of the screen, the list's own content lies open.
  const isGap = () => {
    const found = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    return !found || found.clientHeight > innerHeight || found.scrollHeight > found.clientHeight * 2;
  };
  const GAP_EVERY = 4;

  // Looking for a gap lays the page out, which slows the frames: either is recorded, or the other.
  bench.record = (looksForGaps) => {
    const record = { frames: [], gaps: 0, isOn: true };
    bench.recorded = record;
    let last;
    const tick = (now) => {
      if (!record.isOn) return;
      if (last !== undefined) record.frames.push(now - last);
      last = now;
      if (looksForGaps && record.frames.length % GAP_EVERY === 0 && isGap()) record.gaps++;
      requestAnimationFrame(tick);
    };
    requestAnimationFrame(tick);
  };
}

/** Runs before the scripts of a page, too: signs somebody in, and waits for a text. */
function prepare([wanted, values]) {
  const prefix = location.host.split('.')[0];
  for (const [key, value] of Object.entries(values)) localStorage.setItem(`${prefix}_${key}`, value);
  // Not in the frames of charts, which would look for it for ever.
  if (globalThis === globalThis.top) globalThis.bench.watch(wanted);
}

/** Opens an address on a slow phone on which nothing is cached and nobody is signed in unless `stored` says so. */
export async function openPage(browser, url, { text, stored = {} }) {
  const context = await browser.newContext({
    viewport: SCREEN,
    isMobile: true,
    hasTouch: true,
    locale: LOCALE,
    timezoneId: TIMEZONE,
    permissions: PERMISSIONS,
    geolocation: PLACE,
  });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.addInitScript(instruments);
  await page.addInitScript(prepare, [text, stored]);
  await page.goto(url, { waitUntil: 'commit' });

  const touch = (type, x, y) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x, y }] });

  return {
    page,
    devTools,
    close: () => context.close(),
    settle: () => page.waitForTimeout(SETTLE_MS),

    /** Looks out for a text, which may come or go, and for replies from now on. */
    watch: (wanted, isWanted = true) =>
      page.evaluate(
        ([name, comes]) => {
          performance.clearResourceTimings();
          globalThis.bench.watch(name, comes);
        },
        [wanted, isWanted],
      ),

    /** From the reply of an endpoint until the watched text had come or gone, in milliseconds. */
    async timeAfterReply(endpoint, watched) {
      const shownAt = await this.timeOf(watched);
      const repliedAt = await page.evaluate(
        (path) =>
          performance.getEntriesByType('resource').findLast(({ name }) => name.includes(path)).responseEnd,
        endpoint,
      );
      return shownAt - repliedAt;
    },

    /** When a watched text had come or gone, in milliseconds since the page was asked for. */
    timeOf: (watched = text) =>
      page
        .waitForFunction((name) => globalThis.bench.at[name], watched, { timeout: READY_LIMIT_MS })
        .then((time) => time.jsonValue()),

    /** One steady move of a finger, in points and points per second; it may go on far beyond the screen. */
    async drag(distance, speed, x = SCREEN.width / 2) {
      const from = SCREEN.height / 2 + Math.sign(distance) * 200;
      const start = performance.now();
      await touch('touchStart', x, from);
      for (let moved = 0; moved < Math.abs(distance); ) {
        moved = Math.min(((performance.now() - start) / 1000) * speed, Math.abs(distance));
        await touch('touchMove', x, from - Math.sign(distance) * moved);
      }
      await touch('touchEnd');
    },

    async swipe(times, distance, speed, x) {
      for (let i = 0; i < times; i++) await this.drag(distance, speed, x);
    },

    /** The lengths of the frames meanwhile, and how often the middle of the screen was found empty. */
    async record(during, looksForGaps = true) {
      await page.evaluate((looks) => globalThis.bench.record(looks), looksForGaps);
      await during();
      return page.evaluate(() => {
        globalThis.bench.recorded.isOn = false;
        return globalThis.bench.recorded;
      });
    },

    /** In megabytes, after everything that nobody holds any more has been thrown away. */
    async heap() {
      await devTools.send('HeapProfiler.collectGarbage');
      const { usedSize } = await devTools.send('Runtime.getHeapUsage');
      return usedSize / 1e6;
    },
  };
}

/**
 * Opens an address on the same phone, and gives back what `read` finds there once the text is shown. For each error that
 * a page of Playwright's makes, the engine describes the whole stack to the inspector; the start of the app would take
 * 100 ms longer. This page has no inspector that listens.
 */
export async function loadPage(browser, url, { text, stored = {} }, read) {
  const devTools = await browser.newBrowserCDPSession();
  const { browserContextId } = await devTools.send('Target.createBrowserContext');
  const { targetId } = await devTools.send('Target.createTarget', { url: 'about:blank', browserContextId });
  const { sessionId } = await devTools.send('Target.attachToTarget', { targetId });
  const waiting = new Map();
  devTools.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result, error } = JSON.parse(message);
    const reply = waiting.get(id);
    if (error) reply?.reject(new Error(error.message));
    else reply?.resolve(result);
  });
  const send = (method, params = {}) =>
    new Promise((resolve, reject) => {
      const id = waiting.size + 1;
      waiting.set(id, { resolve, reject });
      const message = JSON.stringify({ id, method, params });
      devTools.send('Target.sendMessageToTarget', { sessionId, message }).catch(reject);
    });

  const scripts = [`(${instruments})()`, `(${prepare})(${JSON.stringify([text, stored])})`];
  await devTools.send('Browser.grantPermissions', { browserContextId, permissions: PERMISSIONS });
  await send('Emulation.setDeviceMetricsOverride', { ...SCREEN, deviceScaleFactor: 1, mobile: true });
  await send('Emulation.setTouchEmulationEnabled', { enabled: true });
  await send('Emulation.setLocaleOverride', { locale: LOCALE });
  await send('Emulation.setTimezoneOverride', { timezoneId: TIMEZONE });
  await send('Emulation.setGeolocationOverride', { ...PLACE, accuracy: 0 });
  await send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await send('Page.enable');
  for (const source of scripts) await send('Page.addScriptToEvaluateOnNewDocument', { source });
  await send('Page.navigate', { url });

  const evaluate = async (expression) =>
    (await send('Runtime.evaluate', { expression, returnByValue: true })).result.value;
  const deadline = Date.now() + READY_LIMIT_MS;
  let readyAt;
  while (!readyAt) {
    if (Date.now() > deadline) throw new Error(`${url} never showed "${text}".`);
    await new Promise((resolve) => setTimeout(resolve, LOOK_EVERY_MS));
    readyAt = await evaluate(`globalThis.bench?.at[${JSON.stringify(text)}]`);
  }
  const found = await evaluate(`(${read})(${readyAt})`);
  await devTools.send('Target.disposeBrowserContext', { browserContextId });
  await devTools.detach();
  return { ...found, readyAt };
}
