// Starts the local back end and the app, with fast refresh, on one address.
import { spawn } from 'node:child_process';
import { checkNode, checkPort, installPackages, root, stop } from './setup.mjs';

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

launch(
  'back end',
  [
    'node_modules/tsx/dist/cli.mjs',
    'watch',
    '--clear-screen=false',
    '--include=server/pages/*.html',
    'server/main.ts',
  ],
  { PORT: port, FENLO_DEV: '1', FENLO_APP: appAddress },
  'inherit',
);
launch(
  'app',
  ['node_modules/expo/bin/cli', 'start', '--port', String(appPort)],
  { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', BROWSER: 'none' },
  ['ignore', 'ignore', 'inherit'],
);
await Promise.all([answers(`${address}/app/weakNet/weakNetTest`), answers(appAddress)]);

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
