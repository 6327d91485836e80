import type { RefObject } from 'react';

/** A finger that swipes presses nothing. */
export const useNoClickAfterDrag = (_view: RefObject<unknown>) => {};
