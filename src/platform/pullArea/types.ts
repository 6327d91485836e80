import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

/** A view whose scrolling child can be pulled down from its top. The three reports are worklets. */
export interface PullAreaProps {
  style?: StyleProp<ViewStyle>;
  /** The scrolling element; `children` receives it ready for the gesture. */
  scroller: ReactElement;
  children: (scroller: ReactNode) => ReactNode;
  /** While false, moves and releases aren't reported. */
  isEnabled: SharedValue<boolean>;
  /** While true, every upright movement is a pull, upwards too, wherever the scrolling child stands. */
  isLoose?: SharedValue<boolean>;
  /** How far down the pointer is from where it began, in points; negative above. */
  onMove: (distance: number) => void;
  onRelease: () => void;
  /** The system has taken the touch away, or nothing can be pulled any more. */
  onCancel: () => void;
}
