import { isWeb } from '@/platform/device';

/**
 * The events by which a scroll view tells that a finger holds it. On phones the touch counts as cancelled as soon as the
 * view scrolls, though the finger is still there: the end of the drag then tells.
 */
export const heldBy = (hold: () => void, release: () => void) => ({
  onTouchStart: hold,
  onTouchEnd: release,
  ...(isWeb ? { onTouchCancel: release } : { onScrollBeginDrag: hold, onScrollEndDrag: release }),
});
