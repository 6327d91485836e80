import { evenIfRefused } from './atomic';
import { refuseIf } from './refusal';
import { tables } from './store';
import type { WrongTries } from './tables';
import { dayOf } from './times';

// Four digits could be guessed by whoever may try without end. Tries count for each caller, so that a stranger's don't
// lock out anybody else, and until midnight: whoever is locked out is told to come back tomorrow.

export const MOST_WRONG_TRIES = 10;

type Counted = Pick<WrongTries, 'wrongTries' | 'forgiven'>;

const rowOf = (about: string, by: string) => tables.wrongTries.find({ about, by });
const isOfToday = ({ lastAt }: WrongTries) => dayOf(lastAt) === dayOf(Date.now());

export function triesOf(about: string, by: string): Counted {
  const row = rowOf(about, by);
  return row && isOfToday(row) ? row : { wrongTries: 0, forgiven: 0 };
}

export function setTries(about: string, by: string, { wrongTries, forgiven }: Counted) {
  const row = rowOf(about, by);
  if (row) tables.wrongTries.remove(row);
  tables.wrongTries.insert({ about, by, lastAt: Date.now(), wrongTries, forgiven });
}

/** Counts although the call is about to be refused. */
export function countWrongTry(about: string, by: string) {
  const known = triesOf(about, by);
  evenIfRefused(() => setTries(about, by, { ...known, wrongTries: known.wrongTries + 1 }));
}

/** The same for what is no wrong try in itself, but tells or costs too much when it is done without end. */
export function countUpTo(most: number, about: string, by: string, tooMany: string) {
  refuseIf(triesOf(about, by).wrongTries >= most, tooMany);
  countWrongTry(about, by);
}
