/*
 * Does nothing on phones: both arguments are ignored.
 */
import type { UseRowSwipes } from './types';

export const useRowSwipes: UseRowSwipes = () => {};
