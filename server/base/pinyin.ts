/** The letters that a Chinese syllable can begin with. */
export const pinyinLetters = [...'ABCDEFGHJKLMNOPQRSTWXYZ'];
// The first Chinese character, in the order of pronunciation, of each of these letters.
const firstOfLetter = [...'阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨他穵夕丫帀'];

/** Compares texts by how they are pronounced. */
export const byPinyin = new Intl.Collator('zh-CN-u-co-pinyin').compare;

const known = new Map<string, string>();

/** The letter that a Chinese character begins with; "#" for anything else. */
export function pinyinLetter(character: string): string {
  const found = known.get(character);
  if (found) return found;
  if (!/^\p{Script=Han}$/u.test(character)) return '#';
  const index = firstOfLetter.findLastIndex((first) => byPinyin(first, character) <= 0);
  const letter = pinyinLetters[index] ?? '#';
  known.set(character, letter);
  return letter;
}
