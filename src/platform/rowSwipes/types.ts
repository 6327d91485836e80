import type { RefObject } from 'react';

/** Leaves a row the swipes that uncover its actions; other sideways swipes go on to the pages around it. */
export type UseRowSwipes = (view: RefObject<unknown>, isOpen: RefObject<boolean>) => void;
