import { validate } from '@/shared/validate';

/**
 * What becomes of a typed text: `accepted` is what the page gets, without spaces around it; `shown` keeps those
 * spaces, so that the next word can be typed after one.
 */
export function cleanText(typed: string, budget: number, withoutSymbols = false) {
  const leadingSpace = /^\s*/.exec(typed)?.[0] ?? '';
  let accepted = typed.trim();
  let trailingSpace = accepted ? typed.slice(leadingSpace.length + accepted.length) : '';
  if (withoutSymbols) accepted = validate.chineseEng(accepted).trim();

  const { len, subString } = validate.subStringbyLength(accepted, budget);
  if (len > budget) {
    accepted = subString;
    trailingSpace = '';
  }
  return { accepted, shown: leadingSpace + accepted + trailingSpace };
}
