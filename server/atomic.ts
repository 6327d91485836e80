/** What takes the changes of the running call back, the latest last; nothing while no call runs. */
let undo: (() => void)[] | undefined;
/** What the running call wants to happen once it has succeeded. */
let effects: (() => void)[] = [];

/** Remembers how a change is taken back, should the running call fail. */
export function onFailure(takeBack: () => void) {
  undo?.push(takeBack);
}

/** Does something that can't be taken back, such as sending, once the running call has succeeded; at once without one. */
export function onSuccess(effect: () => void) {
  if (undo) effects.push(effect);
  else effect();
}

/** All or nothing: a task that throws leaves no change behind. */
export function atomically<Result>(task: () => Result): Result {
  if (undo) return task();
  undo = [];
  effects = [];
  let wanted: typeof effects = [];
  try {
    const result = task();
    wanted = effects;
    return result;
  } catch (error) {
    const changes = undo;
    undo = undefined;
    for (const takeBack of changes.reverse()) takeBack();
    throw error;
  } finally {
    undo = undefined;
    effects = [];
    for (const effect of wanted) effect();
  }
}

/** For what must stay although the call is refused, such as counting wrong tries. */
export function evenIfRefused(task: () => void) {
  const running = undo;
  undo = undefined;
  try {
    task();
  } finally {
    undo = running;
  }
}
