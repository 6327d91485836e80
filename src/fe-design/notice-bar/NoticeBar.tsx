/*
 * Wraps the one-line notice in one of three frames: a plain strip, one that can be pressed, or one
 * that can be pressed and closed. The line is built once and used by whichever frame the mode
 * selects. Closing shrinks a shared height to zero on the UI thread and only then reports back to
 * the caller, who still has to unmount the strip.
 */
import { useTheme } from '@shopify/restyle';
import { useMemoizedFn } from 'ahooks';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Icon } from '@/icons/Icon';
import { px } from '../px';
import { Box, type Theme } from '../theme';
import { HorizontalNotice, type HorizontalNoticeProps, NOTICE_BAR_HEIGHT } from './HorizontalNotice';

const COLLAPSE_MS = 300;

interface NoticeBarProps extends HorizontalNoticeProps {
  icon?: ReactNode;
  /** A plain strip when missing; "link" can be pressed, "close" also collapses by its button. */
  mode?: '' | 'link' | 'close';
  onPress?: () => void;
  /** Called once the strip has collapsed; taking it away is up to the caller. */
  onClose?: () => void;
  /** Of the plain strip. */
  backgroundColor?: string;
}

/** A strip with one line of notice. */
export function NoticeBar({
  icon,
  mode = '',
  text = '',
  onPress,
  onClose,
  height = NOTICE_BAR_HEIGHT,
  backgroundColor = 'rgba(255, 195, 0, 0.1)',
  rightIcon = '$icon_activty_yellow',
  ...notice
}: NoticeBarProps) {
  // Colours the default icon only; an icon that is passed in keeps its own look.
  const { func500 } = useTheme<Theme>().colors;
  // The closable frame starts at, and collapses from, the height of the first draw. A later height
  // reaches the line and the close button, not this frame.
  const [firstHeight] = useState(height);
  const shownHeight = useSharedValue(firstHeight);
  const collapsing = useAnimatedStyle(() => ({ height: shownHeight.value }));

  const line = (
    <HorizontalNotice
      {...notice}
      text={text}
      height={height}
      rightIcon={rightIcon}
      icon={icon ?? <Icon name="$noticebar" color={func500} />}
    />
  );

  const close = useMemoizedFn(() => {
    // The caller of this moment hears of it, even if the strip is drawn anew meanwhile.
    const hasClosed = () => onClose?.();
    // A second press during the collapse replaces this animation. The replaced one ends with
    // isDone false, so onClose is called once, by the one that reaches zero.
    shownHeight.value = withTiming(
      0,
      { duration: COLLAPSE_MS, easing: Easing.inOut(Easing.ease) },
      (isDone) => {
        // The callback runs on the UI thread, while hasClosed belongs to the React Native side and
        // has to be scheduled there.
        if (isDone) scheduleOnRN(hasClosed);
      },
    );
  });

  // Shared by "link" and "close". The plain strip leaves it out, so onPress has no effect there.
  const pressable = (
    <Pressable
      role="button"
      aria-label={text}
      style={({ pressed }) => [styles.press, pressed && styles.pressed]}
      onPress={onPress}
    >
      {line}
    </Pressable>
  );

  if (mode === 'link')
    return (
      <Box backgroundColor="func100" height={height} position="relative" overflow="hidden" borderRadius="x1">
        {pressable}
      </Box>
    );
  // The close button is a sibling laid over the pressable line, not a child of it, so closing
  // doesn't also call onPress.
  if (mode === 'close')
    return (
      <Animated.View style={[styles.closable, collapsing]}>
        {pressable}
        <Pressable role="button" aria-label="关闭" style={[styles.close, { height }]} onPress={close}>
          <Icon name="$close" size={px(12)} />
        </Pressable>
      </Animated.View>
    );
  return <View style={[styles.plain, { height, backgroundColor }]}>{line}</View>;
}

/**
 * The hidden overflow of the closable frame is what cuts off the line while the height shrinks
 * around it.
 */
const styles = StyleSheet.create({
  plain: { overflow: 'hidden', borderRadius: px(6) },
  press: { flex: 1 },
  pressed: { opacity: 0.5 },
  closable: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: px(6),
    backgroundColor: 'rgba(255, 194, 0, 0.1)',
  },
  close: {
    position: 'absolute',
    right: 0,
    zIndex: 9,
    paddingHorizontal: px(4),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
