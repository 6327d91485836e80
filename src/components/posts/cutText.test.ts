import { expect, it } from 'vitest';
import { cutText } from './cutText';

it.each([
  ['names in their places', '和@小芬 去#爬山 吧', ['@小芬', '#爬山'], '和[@小芬] 去[#爬山] 吧'],
  ['a name that begins another one', '@小明明和@小明', ['@小明', '@小明明'], '[@小明明]和[@小明]'],
  ['a namesake at the next place', '@小明 @小明 @小明', ['@小明', '@小明'], '[@小明] [@小明] @小明'],
  ['nothing for a name that is missing', '周末|见', ['@小芬', ''], '周末|见'],
  ['a word only outside of earlier names', '@山山 看山', ['@山山', '山'], '[@山山] 看[山]'],
  ['names that touch', '@小芬@小洛', ['@小洛', '@小芬'], '[@小芬][@小洛]'],
])('cuts out %s', (_case, text, names, marked) => {
  const pieces = cutText(text, names);
  expect(pieces.map((piece) => (piece.name === undefined ? piece.text : `[${piece.text}]`)).join('')).toBe(
    marked,
  );
});
