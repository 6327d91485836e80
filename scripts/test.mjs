// Everything that must hold: types, lint, logic tests, journeys in a browser and on phones. All of it runs, then failures are named.
import { rmSync } from 'node:fs';
import { checkNode, installBrowser, installPackages, root, run, stop } from './setup.mjs';

checkNode();
installPackages();
installBrowser();
rmSync(`${root}test-results`, { recursive: true, force: true });

const expo = {
  env: {
    ...process.env,
    CI: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    // A developer's own keys and addresses stay out of what is tested. Push, too, runs with a key only.
    EXPO_NO_DOTENV: '1',
    EXPO_PUBLIC_JPUSH_APP_KEY: 'test',
  },
};
const steps = [
  ['types', ['run', '-s', 'types']],
  ['lint', ['run', '-s', 'lint']],
  ['logic tests', ['run', '-s', 'unit']],
  ['phone projects', ['exec', '--', 'node', 'scripts/projects.mjs'], expo],
  ['web build', ['run', '-s', 'build'], expo],
  ['phone builds', ['run', '-s', 'build:phones'], expo],
  ['journeys', ['run', '-s', 'e2e']],
];
const failed = steps.filter(([name, args, options]) => {
  console.log(`\n── ${name}`);
  return !run('npm', args, options);
});
if (failed.length > 0) stop(`Failed: ${failed.map(([name]) => name).join(', ')}.`);
console.log('\nAll checks passed.');
