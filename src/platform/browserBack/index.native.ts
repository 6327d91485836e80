/*
 * Ignores the steps and answers a function that does nothing, so shared code can call both on
 * phones too.
 */
import type { WatchBrowserBack } from './types';

export const watchBrowserBack: WatchBrowserBack = () => () => {};
