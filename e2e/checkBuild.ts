import { readdirSync, statSync } from 'node:fs';

const sources = ['src', 'assets', 'public', 'index.ts', 'app.json', 'babel.config.js', 'package-lock.json'];

function changedAt(path: string): number {
  const entry = statSync(path);
  if (!entry.isDirectory()) return entry.mtimeMs;
  return Math.max(...readdirSync(path).map((name) => changedAt(`${path}/${name}`)), 0);
}

/** Journeys use the built app: one that is missing or old would fail them late, or prove nothing. */
export default function checkBuild() {
  // A development server builds what it is asked for.
  if (process.env.FENLO_APP) return;
  const builtAt = statSync('dist/index.html', { throwIfNoEntry: false })?.mtimeMs ?? 0;
  const newer = sources.find((path) => changedAt(path) > builtAt);
  if (newer)
    throw new Error(`dist/ is ${builtAt ? `older than ${newer}` : 'missing'}: run "npm run build" first.`);
}
