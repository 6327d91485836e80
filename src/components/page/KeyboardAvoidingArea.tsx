import { useMemoizedFn } from 'ahooks';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { screenHeight } from '@/fe-design/screen';
import { keyboard } from '@/platform/keyboard';
import type { KeyboardState } from '@/platform/keyboard/types';

interface Props {
  /** Milliseconds of the lift. */
  showAnimationDuration?: number;
  /** Hears of each change of the area: whether it is open, and how high. */
  onShowKeyBoard?(open: boolean, height: number): void;
  /** Keeps the keyboard's place once the keyboard has gone, for a panel of the page's own. */
  keepOpen?: boolean;
  withOverlay?: boolean;
  /** Called when the overlay is pressed, and whenever the keyboard has gone. */
  onOverlayPress?(cause: 'press' | 'keyboard'): void;
  overlayBackground?: string;
  children?: ReactNode;
}

/** The overlay appears a moment after the keyboard has begun to rise. */
const OVERLAY_DELAY_MS = 240;
const CLOSED: KeyboardState = { isOpen: false, height: 0 };

/** A bar at the bottom of the page that rises with the keyboard. */
export function KeyboardAvoidingArea({
  showAnimationDuration = 270,
  onShowKeyBoard,
  keepOpen = false,
  withOverlay = false,
  onOverlayPress,
  overlayBackground = colors.veil,
  children,
}: Props) {
  const [area, setArea] = useState(CLOSED);
  const reported = useRef(CLOSED);
  const keyboardState = useRef(CLOSED);
  const lift = useSharedValue(0);
  const overlayOpacity = useSharedValue(0);

  const move = useMemoizedFn((next: KeyboardState) => {
    setArea(next);
    lift.value = withTiming(next.height, { duration: showAnimationDuration });
    overlayOpacity.value = next.isOpen ? withDelay(OVERLAY_DELAY_MS, withTiming(1)) : 0;
  });

  const report = useMemoizedFn((next: KeyboardState) => {
    const last = reported.current;
    if (next.isOpen === last.isOpen && next.height === last.height) return;
    reported.current = next;
    move(next);
    onShowKeyBoard?.(next.isOpen, next.height);
  });

  const followKeyboard = useMemoizedFn((state: KeyboardState) => {
    keyboardState.current = state;
    // A kept area stays as high as the keyboard was.
    if (state.isOpen || !keepOpen) report(state);
    if (!state.isOpen) onOverlayPress?.('keyboard');
  });
  useEffect(() => keyboard.watch(followKeyboard), [followKeyboard]);

  useEffect(() => {
    if (!keepOpen) report(keyboardState.current);
  }, [keepOpen, report]);

  const pressOverlay = () => {
    move(CLOSED);
    Keyboard.dismiss();
    onOverlayPress?.('press');
  };

  const liftStyle = useAnimatedStyle(() => ({ paddingBottom: lift.value }));
  const overlayStyle = useAnimatedStyle(() => ({ opacity: overlayOpacity.value }));

  return (
    <Animated.View style={[styles.area, liftStyle]}>
      {withOverlay && area.isOpen && (
        <Animated.View
          style={[styles.overlay, { bottom: area.height, backgroundColor: overlayBackground }, overlayStyle]}
        >
          <Pressable aria-label="收起" style={styles.fill} onPress={pressOverlay} />
        </Animated.View>
      )}
      <View style={styles.content} {...keyboard.barProps}>
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: '100%',
    backgroundColor: colors.ground,
    zIndex: 100,
  },
  overlay: { position: 'absolute', left: 0, width: '100%', height: screenHeight, zIndex: -10 },
  content: { backgroundColor: colors.ground },
  fill: { flex: 1 },
});
