import { age, newId, tables } from './store';
import type { Due } from './tables';

const CHECK_MS = 500;

type Kind = Due['kind'];

/** Does what is due for the row with this id. */
const tasks = new Map<Kind, (id: number) => void>();
const held = new Set<Kind>();

export const whenDue = (kind: Kind, task: (id: number) => void) => tasks.set(kind, task);

/** Plans a task; letting time pass brings it nearer. */
export function schedule(kind: Kind, id: number, delayMs: number) {
  tables.dues.push({ dueId: newId(), kind, id, at: Date.now() + delayMs });
}

/** Takes a planned task away, because it was done or is no longer wanted. */
export function unschedule(kind: Kind, id: number) {
  tables.dues = tables.dues.filter((due) => due.kind !== kind || due.id !== id);
}

export function runDue() {
  const ready = tables.dues.filter(({ at, kind }) => at <= Date.now() && !held.has(kind));
  tables.dues = tables.dues.filter((due) => !ready.includes(due));
  for (const { kind, id } of ready.sort((a, b) => a.at - b.at || a.dueId - b.dueId)) tasks.get(kind)?.(id);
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
