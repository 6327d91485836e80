import { useFocusEffect } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect, useRef, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIOS } from '@/platform/device';
import { keyboard } from '@/platform/keyboard';

const IOS_SPRING = { damping: 500, stiffness: 1000, mass: 3 };
const EASING = Easing.bezier(0.25, 0.1, 0.25, 1);
const OPENING_MS = 150;
const CLOSING_MS = 190;

/** Follows the keyboard's height, so that a page can make room for it, or for a panel of its own in its place. */
export function useKeyboardAnimated() {
  const { bottom } = useSafeAreaInsets();
  const height = useSharedValue(0);
  const [keyboardHeightValue, setKeyboardHeightValue] = useState(0);
  const ignoresNextClosing = useRef(false);

  const setKeyboardHeight = useMemoizedFn((next: number, duration = 200) => {
    height.value = isIOS ? withSpring(next, IOS_SPRING) : withTiming(next, { duration, easing: EASING });
  });

  const keyboardHeightChanged = useMemoizedFn((reported: number) => {
    if (reported <= 0 && ignoresNextClosing.current) {
      ignoresNextClosing.current = false;
      return;
    }
    const next = reported > 0 ? reported - bottom : 0;
    setKeyboardHeight(next, reported > 0 ? OPENING_MS : CLOSING_MS);
    setKeyboardHeightValue(next);
  });

  /** For a panel that takes the keyboard's place: the closing that follows doesn't close the panel too. */
  const stopKeyboardHeightChanged = useMemoizedFn(() => {
    ignoresNextClosing.current = true;
  });

  useEffect(() => keyboard.watch((state) => keyboardHeightChanged(state.height)), [keyboardHeightChanged]);
  useFocusEffect(keyboard.letOverlap);

  const keyboardeAreaStyle = useAnimatedStyle(() => ({ height: height.value }));
  const chatLiistStyle = useAnimatedStyle(() => ({ transform: [{ translateY: -height.value }] }));
  return {
    keyboardeAreaStyle,
    chatLiistStyle,
    setKeyboardHeight,
    stopKeyboardHeightChanged,
    keyboardHeightChanged,
    keyboardHeightValue,
  };
}
