const ZERO_WIDTH_JOINER = 0x200d;

/** Belongs to the character before it: a variant, a skin colour, a keycap. */
const isModifier = (code: number) =>
  code === ZERO_WIDTH_JOINER ||
  (code >= 0xfe00 && code <= 0xfe0f) ||
  (code >= 0x1f3fb && code <= 0x1f3ff) ||
  code === 0x20e3;
const isFlagPart = (code: number) => code >= 0x1f1e6 && code <= 0x1f1ff;

/** A text's characters as the reader counts them: an emoji is one, however many codes it takes. */
export function charactersOf(text: string): string[] {
  const characters: string[] = [];
  let last = 0;
  let isHalfFlag = false;
  for (const character of text) {
    const code = character.codePointAt(0) ?? 0;
    const endsFlag: boolean = isHalfFlag && isFlagPart(code);
    const joins = isModifier(code) || last === ZERO_WIDTH_JOINER || endsFlag;
    if (joins && characters.length > 0) characters[characters.length - 1] += character;
    else characters.push(character);
    isHalfFlag = isFlagPart(code) && !endsFlag;
    last = code;
  }
  return characters;
}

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
