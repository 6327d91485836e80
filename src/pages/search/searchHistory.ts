import { px } from '@/fe-design/px';
import { Storage } from '@/services/storage/Storage';
import { storageService } from '@/services/storage/storageService';

export const StorageConfig = { USER_SEARCH_HISTORY_KEY: 'SER_SEARCH_HISTORY', SEARCH_NUM_LIMIT: 30 } as const;

/** The words that the signed-in user has searched, the newest first. */
export class SearchService extends Storage {
  private get key() {
    return `${storageService.userId}_${StorageConfig.USER_SEARCH_HISTORY_KEY}`;
  }

  getSearchHistory(): string[] {
    const stored = this.getJson<unknown>(this.key);
    return Array.isArray(stored) ? stored.filter((word) => typeof word === 'string') : [];
  }

  updateHistory(words: readonly string[]) {
    this.set(this.key, JSON.stringify(words));
  }

  removeAllHistory() {
    this.set(this.key, '');
  }
}

/** The history after one more search: a known word moves to the front, and the oldest goes before the limit is reached. */
export const withSearched = (words: readonly string[], word: string): string[] =>
  [word, ...words.filter((known) => known !== word)].slice(0, StorageConfig.SEARCH_NUM_LIMIT - 1);

/** How many words two lines have room for, with the toggle behind them; all when there is no need for it. */
export function shownWhenFolded(words: readonly string[], screenWidth: number): number {
  const room = 2 * screenWidth - px(30);
  let width = 0;
  for (const [place, word] of words.entries()) {
    if (width > room) return place - 1;
    width += word.length * px(13) + px(40);
  }
  return words.length;
}
