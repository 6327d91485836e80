// Makes the phones' native projects once, where nobody works in them: `plugins/` and `app.config.js` end it where they no
// longer fit the template. `npm run projects` makes those that are built.
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { root, run } from './setup.mjs';

const { projects } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')).scripts;
const [, template] = /--template (\S+)/.exec(projects);
const folder = mkdtempSync(join(tmpdir(), 'fenlo-projects-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));

if (run('npm', ['cache', 'add', '--prefer-offline', '--loglevel=silent', template])) {
  for (const name of ['app-name.json', 'app.config.js', 'app.json', 'assets', 'package.json', 'plugins'])
    cpSync(join(root, name), join(folder, name), { recursive: true });
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
  const env = { ...process.env, npm_config_prefer_offline: 'true' };
  if (!run('npm', ['run', '-s', 'projects'], { cwd: folder, env })) process.exitCode = 1;
} else console.log(`${template} can't be fetched without a network, so the phone projects were not made.`);
