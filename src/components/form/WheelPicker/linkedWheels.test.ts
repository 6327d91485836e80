/*
 * Checks which names the wheels end up showing for a list of wished names, including names that a
 * wheel lacks and an empty list of entries.
 */
import { expect, it } from 'vitest';
import { linkedWheels } from './linkedWheels';

const provinces = [
  {
    name: '广东',
    children: [
      { name: '广州', children: ['天河'] },
      { name: '深圳', children: ['南山', '福田'] },
    ],
  },
  { name: '重庆', children: [{ name: '重庆市', children: ['渝中'] }] },
];

// In the second case 深圳 isn't among the children of 重庆, so that wheel falls to index 0, 重庆市, and
// the third wheel follows from there.
it.each([
  ['stands at the chosen names', ['广东', '深圳', '福田'], ['广东', '深圳', '福田']],
  ['begins anew below a changed name', ['重庆', '深圳'], ['重庆', '重庆市', '渝中']],
  ['begins at the first entry for a name it lacks', ['深圳市'], ['广东', '广州', '天河']],
])('%s', (_name, names, shown) => {
  expect(linkedWheels(provinces, names).map(({ labels, index }) => labels[index])).toEqual(shown);
});

it('has no wheels before the entries are there', () => expect(linkedWheels([], ['广东'])).toEqual([]));
