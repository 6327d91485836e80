// Starts the local back end and the app, with fast refresh, on one address.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { connect, createServer } from 'node:net';
import { createInterface } from 'node:readline';
import { checkNode, checkPort, freePort, installPackages, root, run, stop } from './setup.mjs';

const port = Number(process.env.PORT ?? 4000);
const appPort = Number(process.env.APP_PORT ?? 8081);
const address = `http://localhost:${port}`;
const appAddress = `http://127.0.0.1:${appPort}`;
const START_LIMIT_MS = 120_000;

checkNode();
await checkPort(port, 'PORT');
await checkPort(appPort, 'APP_PORT');
installPackages();

const programs = [];
const end = () => {
  for (const program of programs) program.kill();
};
process.on('exit', end);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));

function launch(name, args, env, stdio) {
  const program = spawn(process.execPath, args, { cwd: root, env: { ...process.env, ...env }, stdio });
  program.on('exit', (code) => stop(`The ${name} ended (exit code ${code}): see its last message above.`));
  programs.push(program);
  return program;
}

async function answers(url) {
  const deadline = Date.now() + START_LIMIT_MS;
  while (Date.now() < deadline) {
    if (
      await fetch(url)
        .then((reply) => reply.ok)
        .catch(() => false)
    )
      return;
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
  stop(`${url} gave no answer.`);
}

const { tsImport } = await import('tsx/esm/api');
const { isWelcome } = await tsImport('../server/base/guard.ts', import.meta.url);
const backEndPort = await freePort();

/** The path that a connection asks for first, and with what headers. */
function readHead(data) {
  const [first, ...lines] = data.toString('latin1').split('\r\n\r\n', 1)[0].split('\r\n');
  const headers = lines.map((line) => [
    line.slice(0, line.indexOf(':')).toLowerCase(),
    line.slice(line.indexOf(':') + 1).trim(),
  ]);
  return { path: first.split(' ')[1], headers: Object.fromEntries(headers) };
}

// A page hears of changes from the app's development server directly: the back end restarts with each change of its own.
const front = createServer((page) => {
  page.on('error', () => page.destroy());
  page.once('data', (data) => {
    const { path, headers } = readHead(data);
    const isForApp = ['/hot', '/message'].includes(path);
    // The back end turns other websites away itself.
    if (isForApp && !isWelcome(headers)) return page.destroy();
    const server = connect(isForApp ? appPort : backEndPort, '127.0.0.1');
    page.on('close', () => server.destroy());
    server.on('error', () => page.destroy());
    server.write(data);
    page.pipe(server).pipe(page);
  });
});
front.listen(port, process.env.HOST ?? '127.0.0.1');

launch(
  'back end',
  [
    'node_modules/tsx/dist/cli.mjs',
    'watch',
    '--clear-screen=false',
    '--include=server/pages/*.html',
    'server/main.ts',
  ],
  { PORT: backEndPort, HOST: '127.0.0.1', FENLO_DEV: '1', FENLO_APP: appAddress },
  'inherit',
);
const app = launch(
  'app',
  ['node_modules/expo/bin/cli', 'start', '--port', String(appPort)],
  { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', BROWSER: 'none' },
  ['ignore', 'pipe', 'inherit'],
);
let isRunning = false;
// What it says of a mistake; where in the tools that was noticed helps nobody.
createInterface({ input: app.stdout }).on('line', (line) => {
  if (isRunning && !/^\s+at |Bundled \d/.test(line)) console.log(line);
});

let building;
watch(`${root}server/pages/editor`, () => {
  clearTimeout(building);
  building = setTimeout(() => run(process.execPath, ['scripts/build-editor-page.mjs']), 100);
});

await Promise.all([answers(`${address}/app/weakNet/weakNetTest`), answers(appAddress)]);

isRunning = true;
console.log(`
芬洛 is running: ${address}

Test accounts (the code of each SMS is printed here when it is "sent"):
  13900000001  林小满   user with orders, friends and notices
  13900000002  周野     owner of two communities; 我的 → 菜单 → 切换身份 leads to their side
  13900000004  许然     checks tickets for one of them
  13900000005  苏晴     owner of a community that may not take money yet
  13900000007  新月     nothing yet: every empty page
  138…                  any number that begins with 138 is a new account
`);
