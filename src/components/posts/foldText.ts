import { charactersOf } from '@/shared/characters';

/** Room for "...查看全文", where a Chinese character or an emoji takes 2 and a Latin letter 1. */
const LABEL_WIDTH = 15;

function makeRoom(line: string): string {
  const characters = charactersOf(line);
  let room = 0;
  while (characters.length > 1) {
    room += (characters.at(-1) ?? '').charCodeAt(0) > 0xff ? 2 : 1;
    if (room > LABEL_WIDTH) break;
    characters.pop();
  }
  return characters.join('');
}

/** The lines as one text, the last one shortened. Lines that only wrap aren't broken, so that no name is torn apart. */
export function foldLines(lines: readonly string[]): string {
  const last = (lines.at(-1) ?? '').replace(/[\r\n]+$/, '');
  return lines.slice(0, -1).join('') + makeRoom(last);
}
