import type { Handlers } from '../caller';

/** A community becomes a merchant: its application, bank card and bills. */
export const merchant: Handlers<never> = {};
