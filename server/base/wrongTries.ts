import { evenIfRefused } from './atomic';
import { tables } from './store';
import type { WrongTries } from './tables';
import { DAY_MS } from './times';

// Four digits could be guessed by whoever may try without end. Tries count for each caller, so that a stranger's don't
// lock out anybody else, and for a day.

export const MOST_WRONG_TRIES = 10;

type Counted = Pick<WrongTries, 'wrongTries' | 'forgiven'>;

const rowOf = (about: string, by: string) => tables.wrongTries.find({ about, by });

export function triesOf(about: string, by: string): Counted {
  const row = rowOf(about, by);
  return row && Date.now() - row.since < DAY_MS ? row : { wrongTries: 0, forgiven: 0 };
}

export function setTries(about: string, by: string, { wrongTries, forgiven }: Counted) {
  const row = rowOf(about, by);
  const isOld = !row || Date.now() - row.since >= DAY_MS;
  if (row) tables.wrongTries.remove(row);
  tables.wrongTries.insert({ about, by, since: isOld ? Date.now() : row.since, wrongTries, forgiven });
}

/** Counts although the call is about to be refused. */
export function countWrongTry(about: string, by: string) {
  const known = triesOf(about, by);
  evenIfRefused(() => setTries(about, by, { ...known, wrongTries: known.wrongTries + 1 }));
}
