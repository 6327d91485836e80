/** What each row was at first: with a change another object takes its place. */
const firsts = new WeakMap<object, unknown>();

/** By this a list finds a row that has changed since. */
export const identityOf = (row: unknown) => firsts.get(row as object) ?? row;

/** Lets a list find also what its page makes of a row anew at each change. */
export const madeOf = <Made>(row: unknown, made: Made): Made => {
  if (made instanceof Object) firsts.set(made, identityOf(row));
  return made;
};
