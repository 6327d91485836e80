import type { RefObject } from 'react';
import type { View, ViewProps } from 'react-native';

interface Watch {
  /** What the view shows. Something else may be as high as it was, and is reported all the same. */
  content: unknown;
  /** Whether the height must be known before the view is painted. */
  isUrgent: () => boolean;
  /** Missing while nobody needs the height. */
  onHeight?: (height: number) => void;
}

/** Tells how high a view is, now and after each change. The properties it gives belong to that view. */
export type UseViewHeight = (view: RefObject<View | null>, watch: Watch) => ViewProps;
