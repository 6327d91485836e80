/*
 * Tests the city search on a letter heading and three cities.
 */
import { expect, test } from 'vitest';
import { searchCities } from './cityRows';

/**
 * The heading has no id, so no search may return it, not even "s".
 */
const regions = [
  { pinyin: 'S' },
  { id: 1, name: '上海市', pinyin: 'Shanghai' },
  { id: 2, name: '深圳市', pinyin: 'shenzhen' },
  { id: 3, name: '武汉市', pinyin: 'Wuhan' },
];

// Latin text is compared with the first letter alone, so "sh" finds nothing; neither does the
// mixed "深a".
test.each([
  ['  深圳 ', ['深圳市']],
  ['市', ['上海市', '深圳市', '武汉市']],
  ['s', ['上海市', '深圳市']],
  ['S', ['上海市', '深圳市']],
  ['sh', []],
  ['深a', []],
  ['   ', []],
])('"%s" finds %j', (text, names) => {
  expect(searchCities(regions, text).map(({ name }) => name)).toEqual(names);
});
