import { execFile } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { root } from '../setup.mjs';

const env = {
  ...process.env,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
};
const expo = (...options) =>
  promisify(execFile)(process.execPath, ['node_modules/expo/bin/cli', ...options], {
    cwd: root,
    env,
    maxBuffer: 1 << 26,
  });

/** The page of the app, with another script in place of the app and without its splash. */
const pageFor = (appPage, name) =>
  appPage
    .replace(/<script src=.*<\/script>/s, `<script src="/bench/${name}.js" defer></script>`)
    .replace('</style>', '#splash { display: none !important }</style>');

/** Builds the app and the pages that it is compared with, for production, into one folder. */
export async function build(folder, pages) {
  await expo('export', '--platform', 'web', '--output-dir', folder);
  const appPage = readFileSync(join(folder, 'index.html'), 'utf8');
  const pageFolder = join(folder, 'bench');
  mkdirSync(pageFolder);
  const buildPage = async (name) => {
    const output = ['--bundle-output', join(pageFolder, `${name}.js`), '--assets-dest', folder];
    const entry = ['--entry-file', `bench/${name}.tsx`];
    await expo('export:embed', '--platform', 'web', '--dev', 'false', ...entry, ...output);
    writeFileSync(join(pageFolder, `${name}.html`), pageFor(appPage, name));
  };
  await Promise.all(pages.map(buildPage));
}
