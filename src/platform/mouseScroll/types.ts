import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/**
 * Lets a mouse drag a scroll view, as a finger does, and its wheel turn one that scrolls sideways or stands on its head.
 */
export type UseMouseScroll = (
  scroller: RefObject<ScrollView | null>,
  isScrollable?: boolean,
  isInverted?: boolean,
) => void;
