const MOST_UNITS = 100;

/** An answer's first hundred characters, without half an emoji at the cut. */
export function cutAnswer(text: string) {
  const cut = text.slice(0, MOST_UNITS);
  const isHalf = cut.length < text.length && /[\uD800-\uDBFF]$/.test(cut);
  return isHalf ? cut.slice(0, -1) : cut;
}
