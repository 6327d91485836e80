import type { Handlers } from '../caller';

/** The business side's frame: activities by community, pinned ones, what waits for an answer. */
export const shell: Handlers<never> = {};
