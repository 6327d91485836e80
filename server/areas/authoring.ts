import type { Handlers } from '../caller';

/** An organiser writes, publishes and changes activities. */
export const authoring: Handlers<never> = {};
