/*
 * Tests how the search history is ordered, cut, folded and stored. Here px returns its argument,
 * so widths can be worked out by hand, and the storage service is a plain object whose userId the
 * last test changes.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { SearchService, shownWhenFolded, withSearched } from './searchHistory';

vi.mock('@/fe-design/px', () => ({ px: (size: number) => size }));
/**
 * Hoisted because vi.mock is moved above the imports, where an ordinary constant would not exist
 * yet.
 */
const signedIn = vi.hoisted(() => ({ userId: 815 }));
vi.mock('@/services/storage/storageService', () => ({ storageService: signedIn }));

const words = (count: number) => Array.from({ length: count }, (_, i) => `词${i}`);

// In the last case 29 words and a new one make 30, and the cut at 30 - 1 drops the oldest.
it.each<[string, string[], string, string[]]>([
  ['a new word comes first', ['徒步'], '夜跑', ['夜跑', '徒步']],
  ['a known one moves there', ['徒步', '夜跑'], '夜跑', ['夜跑', '徒步']],
  ['the oldest goes once there are 29', words(29), '新', ['新', ...words(28)]],
])('%s', (_name, before, word, after) => {
  expect(withSearched(before, word)).toEqual(after);
});

// Two lines have 2 * 375 - 30 = 720 of room and a word takes 2 * 13 + 40 = 66. Eleven words come
// to 726, which is noticed only when a twelfth follows; then 10 are shown.
it.each([
  ['ten of twelve short words', ['二字', 12], 10],
  ['all eleven', ['二字', 11], 11],
  ['none of no words', ['', 0], 0],
] as const)('a narrow screen shows %s', (_name, [word, count], shown) => {
  expect(
    shownWhenFolded(
      Array.from({ length: count }, () => word),
      375,
    ),
  ).toBe(shown);
});

const service = new SearchService();
beforeEach(() => service.clearAll());

it('keeps a list for each user, and reads what it cannot understand as none', () => {
  service.updateHistory(['徒步']);
  signedIn.userId = 7;
  expect(service.getSearchHistory()).toEqual([]);
  signedIn.userId = 815;
  expect(service.getSearchHistory()).toEqual(['徒步']);
  // Broken JSON and JSON that is no array must both read as an empty history.
  for (const text of ['{', '{"a":1}', '']) {
    service.set('815_SER_SEARCH_HISTORY', text);
    expect(service.getSearchHistory()).toEqual([]);
  }
});
