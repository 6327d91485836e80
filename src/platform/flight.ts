/** So long after the last step of a flight the list has slowed down. */
const LANDING_MS = 100;

let landing: ReturnType<typeof setTimeout> | undefined;
const waiting = new Set<() => void>();

/** A list flies by while nobody can see what stands in its rows. What they would load can wait. */
export const isFlying = () => landing !== undefined;

/** Each step of the flight tells of it. */
export function fly() {
  clearTimeout(landing);
  landing = setTimeout(() => {
    landing = undefined;
    const runs = [...waiting];
    waiting.clear();
    for (const run of runs) run();
  }, LANDING_MS);
}

/** For the end of this flight. The function that comes back calls it off. */
export function whenLanded(run: () => void) {
  waiting.add(run);
  return () => void waiting.delete(run);
}
