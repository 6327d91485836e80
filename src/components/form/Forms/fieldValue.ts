// Three tests that look alike and are not: each decides something else, and pages rely on the differences.

const hasNothingIn = (value: object) =>
  Array.isArray(value) ? value.length === 0 : Object.keys(value).length === 0;

/** Whether a default is left unapplied. A number counts as a value, 0 included; true and false do not. */
export function isAbsent(value: unknown) {
  if (typeof value === 'string') return value.trim() === '';
  if (typeof value === 'number') return Number.isNaN(value);
  if (typeof value === 'object' && value !== null) return hasNothingIn(value);
  return true;
}

/** Whether a picked value fails as a required one. Spaces are a value; numbers and booleans are not. */
export function isEmpty(value: unknown) {
  if (typeof value === 'string') return value === '';
  if (typeof value === 'object' && value !== null) return hasNothingIn(value);
  return true;
}

/** Whether a typed value fails as a required one, and is spared its validation. */
export const isBlank = (value: unknown) => isEmpty(value) || String(value).trim() === '';
