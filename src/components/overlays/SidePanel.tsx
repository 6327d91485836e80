/*
 * Slides a panel in from the right over a dimmed backdrop. A press on the backdrop and the back
 * key both end in onCancel, and nothing here records whether the panel is open: the caller has to
 * unmount it, and the exit animations run then.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated, { FadeIn, FadeOut, Keyframe } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { useModalFocus } from '@/platform/modalKeys';

const SLIDE = 300;
const SLIDE_MS = 200;
const slideIn = new Keyframe({
  0: { transform: [{ translateX: SLIDE }] },
  100: { transform: [{ translateX: 0 }] },
}).duration(SLIDE_MS);
/**
 * Leaving, the panel fades as well as slides; coming in, it only slides.
 */
const slideOut = new Keyframe({
  0: { transform: [{ translateX: 0 }], opacity: 1 },
  100: { transform: [{ translateX: SLIDE }], opacity: 0 },
}).duration(SLIDE_MS);

interface Props {
  /** A press beside the panel, or the phone's back key. */
  onCancel(): void;
  'aria-label': string;
  children: ReactNode;
}

/** A panel at the right edge, over the dimmed screen. It is meant for the overlay host. */
export function SidePanel({ onCancel, 'aria-label': label, children }: Props) {
  const panel = useModalFocus();
  // Returning true is React Native's sign that a back press has been dealt with.
  useHardwardPress(() => {
    onCancel();
    return true;
  });
  // Backdrop and panel are siblings, so a press inside the panel doesn't bubble to the backdrop's
  // onPress. The panel comes second to be drawn on top.
  return (
    <>
      <Animated.View
        entering={FadeIn.duration(SLIDE_MS)}
        exiting={FadeOut.duration(SLIDE_MS)}
        style={styles.dim}
      >
        <Pressable aria-label="关闭" focusable={false} style={StyleSheet.absoluteFill} onPress={onCancel} />
      </Animated.View>
      <Animated.View
        ref={panel}
        entering={slideIn}
        exiting={slideOut}
        role="dialog"
        aria-modal
        aria-label={label}
        style={styles.panel}
      >
        {children}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: colors.dim },
  panel: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: px(238),
    borderTopLeftRadius: px(20),
    borderBottomLeftRadius: px(20),
    overflow: 'hidden',
    backgroundColor: colors.groundBox,
  },
});
