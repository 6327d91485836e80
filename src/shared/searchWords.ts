/** Each one is looked for in all there is. */
const MOST_WORDS = 20;

/** The words of a search, whatever spaces a keyboard has put around them. */
export const searchWords = (search = '') =>
  [...new Set(search.split(/\s+/).filter(Boolean))].slice(0, MOST_WORDS);

/** Cuts a text at the words of a search: they stand at the odd places. */
export function cutAtWords(text: string, search?: string): string[] {
  const words = searchWords(search).map((word) => word.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'));
  return words.length > 0 ? text.split(new RegExp(`(${words.join('|')})`)) : [text];
}

/** What a search found elsewhere than in these texts. */
export const wordsBeyond = (search: string | undefined, ...texts: (string | undefined)[]) => {
  const seen = texts.join('\n').toLowerCase();
  return searchWords(search)
    .filter((word) => !seen.includes(word.toLowerCase()))
    .join(' ');
};
