import type { Drafts } from './types';

/** A phone app isn't reloaded: its pages hold what was typed. */
export const drafts: Drafts = { read: () => '', keep: () => {}, clear: () => {} };
