// Writes src/icons/documents.generated.json: every icon's document as one text, found by its name.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const icons = new URL('../src/icons/', import.meta.url);
const names = [...readFileSync(new URL('names.ts', icons), 'utf8').matchAll(/^ {2}'(.+)',$/gm)].map(
  (m) => m[1],
);
const files = readdirSync(new URL('documents/', icons)).map((file) => file.replace(/\.svg$/, ''));

const fileOf = (name) => name.replace(/^\$/, '');
const undrawn = names.filter((name) => !files.includes(fileOf(name)));
const unnamed = files.filter((file) => !names.some((name) => fileOf(name) === file));
if (undrawn.length > 0) console.error(`Icons without a document: ${undrawn.join(', ')}`);
if (unnamed.length > 0) console.error(`Documents without a name in names.ts: ${unnamed.join(', ')}`);
if (unnamed.length > 0) process.exitCode = 1;

const documents = Object.fromEntries(
  names
    .filter((name) => !undrawn.includes(name))
    .map((name) => [
      name,
      readFileSync(new URL(`documents/${fileOf(name)}.svg`, icons), 'utf8')
        .replace(/\s*\n\s*/g, ' ')
        .replace(/> </g, '><')
        .trim(),
    ]),
);
writeFileSync(new URL('documents.generated.json', icons), JSON.stringify(documents));
