import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Lets a mouse move a strip that scrolls sideways, by its wheel and by dragging. */
export type UseSideScroll = (strip: RefObject<ScrollView | null>, isScrollable?: boolean) => void;
