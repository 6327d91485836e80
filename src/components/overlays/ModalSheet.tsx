import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { useModalFocus } from '@/platform/modalKeys';
import { GrabBar } from './GrabBar';

export interface ModalSheetHandle {
  open(): void;
  close(): void;
}

interface ModalSheetProps {
  ref?: Ref<ModalSheetHandle>;
  height: number;
  /** What a screen reader calls the sheet; drawn as its title unless `header` takes that place. */
  title: string;
  header?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  overlayStyle?: StyleProp<ViewStyle>;
  /** Whether the sheet can be dragged down by its head. */
  isDraggable?: boolean;
  /** The sheet has closed, for whatever reason. */
  onClosed?: () => void;
  /** The sheet stays until its own buttons have closed it: this answers the phone's way back. */
  onBack?: () => void;
}

const SLIDE_MS = 250;
/** Let go further down than this, or flung, the sheet closes. */
const CLOSING_DISTANCE = 80;
const CLOSING_SPEED = 800;

function Sheet({
  height,
  title,
  header,
  children,
  style,
  overlayStyle,
  onBack,
  isDraggable = !onBack,
  onClosed,
}: Omit<ModalSheetProps, 'ref'>) {
  const offset = useSharedValue(height);
  useEffect(() => {
    offset.value = withTiming(0, { duration: SLIDE_MS });
  }, [offset]);

  const close = () => {
    offset.value = withTiming(height, { duration: SLIDE_MS }, (isDone) => {
      if (isDone && onClosed) scheduleOnRN(onClosed);
    });
  };
  useHardwardPress(() => {
    (onBack ?? close)();
    return true;
  });

  const drag = Gesture.Pan()
    .enabled(isDraggable)
    .onUpdate(({ translationY }) => {
      offset.value = Math.max(0, translationY);
    })
    .onEnd(({ translationY, velocityY }) => {
      if (translationY > CLOSING_DISTANCE || velocityY > CLOSING_SPEED) scheduleOnRN(close);
      else offset.value = withTiming(0, { duration: SLIDE_MS });
    });

  const place = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }));
  const box = useModalFocus();
  return (
    <View ref={box} role="dialog" aria-label={title} aria-modal style={StyleSheet.absoluteFill}>
      <Animated.View
        entering={FadeIn.duration(SLIDE_MS)}
        exiting={FadeOut}
        style={[styles.overlay, overlayStyle]}
      >
        {!onBack && (
          <Pressable aria-label="关闭" tabIndex={-1} style={StyleSheet.absoluteFill} onPress={close} />
        )}
      </Animated.View>
      <Animated.View style={[styles.sheet, { height }, style, place]}>
        <GestureDetector gesture={drag}>
          <View>
            {!onBack && <GrabBar />}
            {header ?? <Text style={styles.title}>{title}</Text>}
          </View>
        </GestureDetector>
        {children}
      </Animated.View>
    </View>
  );
}

/** A sheet that slides up over the whole screen. It closes by itself when its page is left. */
export function ModalSheet({ ref, onClosed, ...sheet }: ModalSheetProps) {
  const navigation = useNavigation();
  const [isOpen, setIsOpen] = useState(false);
  const hide = () => setIsOpen(false);
  useImperativeHandle(
    ref,
    () => ({
      // What it waited for may have come after the user had gone on to another page.
      open: () => setIsOpen(navigation.isFocused()),
      close: () => setIsOpen(false),
    }),
    [navigation],
  );
  useEffect(() => navigation.addListener('blur', () => setIsOpen(false)), [navigation]);
  const tellClosed = useMemoizedFn(() => onClosed?.());
  useEffect(() => (isOpen ? tellClosed : undefined), [isOpen, tellClosed]);
  return (
    isOpen && (
      <Portal onFailed={hide}>
        <Sheet {...sheet} onClosed={hide} />
      </Portal>
    )
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.dim },
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    borderTopLeftRadius: px(16),
    borderTopRightRadius: px(16),
    backgroundColor: colors.ground,
    overflow: 'hidden',
    // In a low window its head, with the way out, must stay on the screen.
    maxHeight: '92%',
  },
  title: { ...textStyles.title, marginBottom: px(12), textAlign: 'center' },
});
