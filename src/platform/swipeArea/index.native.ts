/*
 * Hands its children through unchanged, with no view around them.
 */
import type { SwipeArea as SwipeAreaType } from './types';

export const SwipeArea: SwipeAreaType = ({ children }) => children;
