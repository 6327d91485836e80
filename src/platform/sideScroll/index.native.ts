/*
 * Does nothing on phones, whatever strip it is handed.
 */
import type { UseSideScroll } from './types';

export const useSideScroll: UseSideScroll = () => {};
