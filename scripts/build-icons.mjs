// Writes src/icons/documents.generated.json: every icon's document as one text, found by its name.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const icons = new URL('../src/icons/', import.meta.url);
const names = [...readFileSync(new URL('names.ts', icons), 'utf8').matchAll(/^ {2}'(.+)',$/gm)].map(
  (match) => match[1],
);
const fileOf = (name) => `${name.replace(/^\$/, '')}.svg`;
const files = readdirSync(new URL('documents/', icons));

const undrawn = names.filter((name) => !files.includes(fileOf(name)));
const unnamed = files.filter((file) => !names.some((name) => fileOf(name) === file));
if (undrawn.length > 0) console.error(`Icons without a document: ${undrawn.join(', ')}`);
if (unnamed.length > 0) console.error(`Documents without a name in names.ts: ${unnamed.join(', ')}`);
if (undrawn.length + unnamed.length > 0) process.exit(1);

const withoutLineBreaks = (document) =>
  document
    .replace(/\s*\n\s*/g, ' ')
    .replace(/> </g, '><')
    .trim();
const documents = Object.fromEntries(
  names.map((name) => [
    name,
    withoutLineBreaks(readFileSync(new URL(`documents/${fileOf(name)}`, icons), 'utf8')),
  ]),
);
writeFileSync(new URL('documents.generated.json', icons), JSON.stringify(documents));
