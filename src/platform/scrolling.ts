import { Keyboard, type ScrollViewProps } from 'react-native';
import { Gesture, type PanGesture } from 'react-native-gesture-handler';
import { isWeb } from './device';

/**
 * The events by which a scroll view tells that a finger holds it. On phones the touch counts as cancelled as soon as the
 * view scrolls, though the finger is still there: the end of the drag then tells.
 */
export const heldBy = (hold: () => void, release: () => void): ScrollViewProps => ({
  onTouchStart: hold,
  onTouchEnd: release,
  ...(isWeb ? { onTouchCancel: release } : { onScrollBeginDrag: hold, onScrollEndDrag: release }),
});

/**
 * Scrolling by hand closes the keyboard. In a browser every scroll event would count as that, also the one of a list that
 * gets shorter while its search field is typed in.
 */
export const closesKeyboard: ScrollViewProps = isWeb
  ? { onTouchMove: Keyboard.dismiss }
  : { keyboardDismissMode: 'on-drag' };

/** Lets what scrolls inside a view go on scrolling while the view itself is dragged. */
export const besideScrolling = (drag: PanGesture) =>
  isWeb ? drag : Gesture.Simultaneous(drag, Gesture.Native());
