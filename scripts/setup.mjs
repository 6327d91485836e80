// What both `npm start` and `npm test` need first. Node's own modules only: nothing is installed yet.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** Ends the command with one sentence that says what to do. */
export function stop(sentence) {
  console.error(`\n${sentence}\n`);
  process.exit(1);
}

/** Runs a command in the project; tells whether it succeeded. */
export function run(command, args, options = {}) {
  return spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options }).status === 0;
}

const has = (command) => spawnSync('sh', ['-c', `command -v ${command}`]).status === 0;

export function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19))
    stop(`Fenlo needs Node 20.19 or later; this is ${process.versions.node}.`);
}

/** Installs the packages unless those of the current lock file are there with all their patches, and makes what is made from the project's files. */
export function installPackages() {
  const stamp = `${root}node_modules/.fenlo-lock`;
  const hash = createHash('sha256');
  for (const file of ['package-lock.json', ...readdirSync(`${root}patches`).map((name) => `patches/${name}`)])
    hash.update(readFileSync(root + file));
  const lock = hash.digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) {
    // The icons may have changed since.
    if (!run('npm', ['run', '-s', 'postinstall']))
      stop('The icons could not be made: see the message above.');
    return;
  }
  console.log('Installing packages …');
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']))
    stop('The packages could not be installed: see the message of npm above.');
  writeFileSync(stamp, lock);
}

/** The browser of the tests, and a font with Chinese characters: without one, texts have wrong widths. */
export function installBrowser() {
  const missing = [];
  if (!has('chromium')) missing.push('chromium');
  if (!has('fc-list') || !spawnSync('fc-list', [':lang=zh']).stdout?.length) missing.push('fonts-noto-cjk');
  if (missing.length === 0) return;
  const names = missing.join(' ');
  if (!has('apt-get')) stop(`Please install ${names}: the browser journeys need it.`);
  console.log(`Installing ${names} …`);
  const admin = process.getuid?.() === 0 ? '' : 'sudo ';
  const install = `${admin}apt-get update -qq && ${admin}apt-get install -y -qq fontconfig ${names}`;
  if (!run('sh', ['-c', install], { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }))
    stop(`${names} could not be installed: see the message of apt-get above.`);
}

export async function checkPort(port, name) {
  const isFree = await new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)));
  });
  if (!isFree) stop(`Port ${port} is taken: end the program that uses it, or choose another with ${name}.`);
}

/** A port that nobody listens on. */
export const freePort = () =>
  new Promise((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address();
      probe.close(() => resolve(port));
    });
  });
