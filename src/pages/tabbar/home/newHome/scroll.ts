import { createContext } from 'react';
import { makeMutable, type SharedValue } from 'react-native-reanimated';

/** The position that the feed's header and all of its lists share. */
export interface FeedScroll {
  /** How far the header has been pushed up. */
  translationY: SharedValue<number>;
  /** The same, between 0 and the header's height. */
  clampedTranslateY: SharedValue<number>;
  /** How far the feed has been pulled down. */
  outTranslateY: SharedValue<number>;
  /** The header itself is being moved: the lists follow it instead of driving it. */
  onHeaderActive: SharedValue<boolean>;
  /** The list that drives the header: the one that the user scrolls. */
  drivingList: SharedValue<number>;
  /** How far that list has been scrolled. */
  listOffset: SharedValue<number>;
  /** Pushes the header away, then calls back. */
  stickHeader: (callback?: (isFinished: boolean) => void) => void;
  /** The user touches this list: from now on it drives the header, which stops where it is. */
  takeOver: (list: number) => void;
}

export const ScrollContext = createContext<FeedScroll>({
  translationY: makeMutable(0),
  clampedTranslateY: makeMutable(0),
  outTranslateY: makeMutable(0),
  onHeaderActive: makeMutable(false),
  drivingList: makeMutable(0),
  listOffset: makeMutable(0),
  stickHeader: () => {},
  takeOver: () => {},
});
