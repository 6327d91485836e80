import type { ReactNode } from 'react';

/** Leaves sideways movements of a finger to the tabs inside it, whatever they hold. */
export type SwipeArea = (props: { children: ReactNode }) => ReactNode;
