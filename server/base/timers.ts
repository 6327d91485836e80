import { atomically } from './atomic';
import { age, tables } from './store';
import type { Due } from './tables';

const CHECK_MS = 500;

type Kind = Due['kind'];

/** Does what is due for the row with this id. */
const tasks = new Map<Kind, (id: number) => void>();
const held = new Set<Kind>();

export const whenDue = (kind: Kind, task: (id: number) => void) => tasks.set(kind, task);

/** Plans a task; letting time pass brings it nearer. */
export function schedule(kind: Kind, id: number, delayMs: number) {
  tables.dues.insert({ kind, id, at: Date.now() + delayMs });
}

/** Takes a planned task away, because it was done or is no longer wanted. */
export function unschedule(kind: Kind, id: number) {
  tables.dues.removeWhere({ kind, id });
}

export function runDue() {
  const now = Date.now();
  const ready: Due[] = [];
  for (const due of tables.dues.sorted()) {
    if (due.at > now) break;
    if (!held.has(due.kind)) ready.push(due);
  }
  for (const due of ready) {
    tables.dues.remove(due);
    try {
      atomically(() => tasks.get(due.kind)?.(due.id));
    } catch (error) {
      // One that fails must not keep the others from their time.
      console.error(`${due.kind} ${due.id}:`, error);
    }
  }
}

/** Stops a kind of task from running by itself, or lets it go on. */
export function hold(kind: Kind, isHeld: boolean) {
  if (isHeld) held.add(kind);
  else held.delete(kind);
}

export const releaseAll = () => held.clear();

export function letTimePass(ms: number) {
  age(ms);
  runDue();
}

export function startTimers() {
  setInterval(runDue, CHECK_MS).unref();
}
