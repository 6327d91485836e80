type Deed = () => void;

/** What the running call has changed, the latest last, and what it wants to happen once it has succeeded. */
interface Call {
  takeBacks: Deed[];
  effects: Deed[];
}

let running: Call | undefined;

/** Remembers how a change is taken back, should the running call fail. */
export function onFailure(takeBack: Deed) {
  running?.takeBacks.push(takeBack);
}

/** Does something that can't be taken back, such as sending, once the running call has succeeded; at once without one. */
export function onSuccess(effect: Deed) {
  if (running) running.effects.push(effect);
  else effect();
}

/**
 * All or nothing: a task that throws leaves no change behind. A part of a call that may be refused without refusing the
 * whole call is a task of its own.
 */
export function atomically<Result>(task: () => Result): Result {
  const outer = running;
  const own: Call = { takeBacks: [], effects: [] };
  const takeBackAll = () => {
    for (const takeBack of own.takeBacks.reverse()) takeBack();
  };
  let result: Result;
  running = own;
  try {
    result = task();
    if (result instanceof Promise) {
      // What it does later could not be taken back, and its failure would end the server.
      result.catch(() => {});
      throw new Error('A task must run to its end without waiting.');
    }
  } catch (error) {
    takeBackAll();
    throw error;
  } finally {
    running = outer;
  }
  // The call around it may still fail.
  onFailure(takeBackAll);
  for (const effect of own.effects) onSuccess(effect);
  return result;
}

/** For what must stay although the call is refused, such as counting wrong tries. */
export function evenIfRefused(task: Deed) {
  const outer = running;
  running = undefined;
  try {
    task();
  } finally {
    running = outer;
  }
}
