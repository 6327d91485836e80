import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Reports each turn of a mouse's wheel over a view that doesn't scroll by itself, in points. */
export type UseWheel = (onTurn: (distance: number) => void) => RefObject<View | null>;
