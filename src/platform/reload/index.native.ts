/*
 * Asks nothing on phones: the argument is ignored and no listener attached.
 */
import type { UseReloadQuestion } from './types';

export const useReloadQuestion: UseReloadQuestion = () => {};
