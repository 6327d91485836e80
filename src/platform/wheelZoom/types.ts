import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Reports each turn of a mouse's wheel over a view as a factor to zoom by. */
export type UseWheelZoom = (onZoom: (factor: number) => void) => RefObject<View | null>;
