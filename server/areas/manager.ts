import type { Handlers } from '../caller';

/** A community's own pages on the business side: its record, figures, fans and their ban. */
export const manager: Handlers<never> = {};
