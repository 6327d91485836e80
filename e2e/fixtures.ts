import { type ChildProcess, spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { type AddressInfo, createServer } from 'node:net';
import { test as base, type Page } from '@playwright/test';
import { BackEndClient } from '../server/test/client';
import { SUCCESS } from '../src/shared/api/types';

/** A port that nobody listens on, so that runs beside each other don't meet. */
const freePort = () =>
  new Promise<number>((resolve) => {
    const probe = createServer();
    probe.listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => resolve(port));
    });
  });

/** The name that a value has in the app's store, for an app that speaks to this back end. */
const storedName = (url: string, key: string) => `${new URL(url).host.split('.')[0]}_${key}`;

/** What the app keeps on the phone under this key. */
export const storedText = (page: Page, key: string) =>
  page.evaluate((name) => localStorage.getItem(name), storedName(page.url(), key));

/** The local back end of one worker. */
export class BackEnd extends BackEndClient {
  private server?: ChildProcess;

  constructor(private readonly port: number) {
    super(`http://127.0.0.1:${port}`);
  }

  async start() {
    const server = launch(this.port);
    this.server = server;
    const isUp = () =>
      fetch(`${this.url}/app/weakNet/weakNetTest`)
        .then(() => true)
        .catch(() => false);
    while (!(await isUp())) {
      if (server.exitCode !== null) throw new Error('the back end did not start');
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  }

  async stop() {
    const { server } = this;
    if (!server || server.exitCode !== null) return;
    server.kill();
    await new Promise((resolve) => server.once('exit', resolve));
  }

  /** Somebody writes into a chat on another phone. */
  async sendMessage(userId: number, roomId: string, messageContent: string) {
    const { errorCode, msg } = await this.as(userId, 'sendChatMeessage', {
      uuid: randomUUID(),
      roomId,
      chatType: 0,
      isCommunityMsg: 1,
      messageContentType: 0,
      messageContent,
      strangerMessage: 0,
    });
    if (errorCode !== SUCCESS) throw new Error(`the message was refused: ${msg}`);
  }

  /** What the app keeps of somebody who has signed in before, as it names it when it was built for this address. */
  async storedSignIn(userId: number, communityId?: number, builtFor = this.url) {
    const { token, tokenActivityTimeout } = await this.control<{
      token: string;
      tokenActivityTimeout: number;
    }>('token', { userId, communityId });
    const stored: Record<string, string> = {
      Token: token,
      UserId: String(userId),
      TokenTimeout: String(tokenActivityTimeout),
      UserType: communityId === undefined ? '1' : '0',
      PRIVACY_PERMISSION: '1',
      // Else the home page opens with the question whether to allow notifications.
      HomeNoticePermission: String(Date.now()),
    };
    if (communityId !== undefined) stored.CurrentCommunityInfoB = JSON.stringify({ communityId });
    return Object.entries(stored).map(([key, value]) => [storedName(builtFor, key), value] as const);
  }

  /** Opens the app as somebody who has signed in before. */
  async signIn(page: Page, userId: number, communityId?: number) {
    await page.addInitScript(
      (values) => {
        // Only once: a reload must find what the app itself has stored since.
        if (sessionStorage.getItem('signedInByTest')) return;
        sessionStorage.setItem('signedInByTest', '1');
        for (const [name, value] of values) localStorage.setItem(name, value);
      },
      await this.storedSignIn(userId, communityId),
    );
    await page.goto('/');
  }
}

const launch = (port: number) =>
  spawn(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'server/main.ts'], {
    env: { ...process.env, PORT: String(port), FENLO_DEV: '1', TZ: 'Asia/Shanghai' },
    stdio: ['ignore', 'ignore', 'inherit'],
  });

interface TestFixtures {
  freshSeed: undefined;
  /** Opens the app on another phone, as somebody who has signed in there before. It is turned off with the test. */
  anotherPhone(userId: number, communityId?: number): Promise<Page>;
}

/** Each worker has a back end of its own; each test starts from the seed. */
export const test = base.extend<TestFixtures, { backEnd: BackEnd }>({
  backEnd: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern.
    async ({}, use) => {
      const backEnd = new BackEnd(await freePort());
      await backEnd.start();
      await use(backEnd);
      await backEnd.stop();
    },
    { scope: 'worker' },
  ],
  freshSeed: [
    async ({ backEnd, browser }, use) => {
      await backEnd.reset();
      await use(undefined);
      // Another person's phone that stayed on would take the messages of the next test.
      await Promise.all(browser.contexts().map((phone) => phone.close()));
    },
    { auto: true },
  ],
  baseURL: async ({ backEnd }, use) => use(backEnd.url),
  anotherPhone: async ({ browser, backEnd }, use) =>
    use(async (userId, communityId) => {
      const page = await browser.newPage();
      await backEnd.signIn(page, userId, communityId);
      return page;
    }),
});

export { expect } from '@playwright/test';
