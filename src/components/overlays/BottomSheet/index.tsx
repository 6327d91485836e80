import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { colors } from '@/fe-design/colors';
import { catchSecondTap } from '@/fe-design/SecondTap';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { useEscapeKey } from '@/platform/escapeKey';
import { besideScrolling } from '@/platform/scrolling';
import { angleOf, isInGrabBand, type Pan, sheetRest } from './panRules';
import { type SheetTab, SPRING, useTabVIew } from './useTabVIew';

export enum BottomSheetType {
  INITIAL = 'INITIAL',
  TOP = 'TOP',
}

/** The least steep pan that moves the sheet, in degrees. */
const UPRIGHT = 80;

export interface BottomSheetRef {
  open(): void;
  close(): void;
}

interface BottomSheetProps {
  ref?: Ref<BottomSheetRef>;
  /** How much of the sheet stays visible while it rests. */
  alwaysOpen?: number;
  /** How high it is when fully open. */
  modalHeight?: number;
  /** Whether a vertical pan inside the content moves the sheet; its upper edge can always be grabbed. */
  gestureEnabled?: boolean;
  onOpend?: () => void;
  onClose?: () => void;
  /** Three pages side by side, in place of `children`. */
  tabs?: readonly SheetTab[];
  children?: ReactNode;
  /** Dims the page while the sheet is fully open; a press on it puts the sheet back. */
  isOverlay?: boolean;
  overlayStyle?: StyleProp<ViewStyle>;
  bottomSheetStyle?: StyleProp<ViewStyle>;
}

/** A panel that is drawn up from the bottom of the screen and rests at one of two heights. */
export function BottomSheet({
  ref,
  alwaysOpen = 0,
  modalHeight = screenHeight,
  gestureEnabled = true,
  onOpend,
  onClose,
  tabs,
  children,
  isOverlay = false,
  overlayStyle,
  bottomSheetStyle,
}: BottomSheetProps) {
  const heights = { alwaysOpen, modalHeight };
  const [restKind, setRestKind] = useState(BottomSheetType.INITIAL);
  const translateY = useSharedValue(0);
  const canMove = useSharedValue(gestureEnabled);
  const pan = useSharedValue({
    isActive: false,
    startOffset: 0,
    startY: 0,
    isUpright: false,
    hasBegun: false,
  });
  // One by one: a gesture's functions take along every object that they name, whole.
  const {
    tabsData,
    tabIndex,
    tabViewOnStart,
    tabViewOnUpdate,
    tabViewOnEnd,
    updateScrollEnabled,
    AnimatedTabViewStyle,
  } = useTabVIew(tabs, canMove);

  const scrollTo = (destination: number) => {
    'worklet';
    translateY.value = withSpring(destination, SPRING);
    if (Math.abs(destination) === Math.abs(alwaysOpen)) {
      canMove.value = true;
      scheduleOnRN(setRestKind, BottomSheetType.INITIAL);
    }
    if (destination === -modalHeight && !gestureEnabled) canMove.value = false;
    if (Math.abs(destination) === Math.abs(modalHeight)) scheduleOnRN(setRestKind, BottomSheetType.TOP);
  };

  const open = () => {
    scrollTo(-modalHeight);
    catchSecondTap();
    onOpend?.();
  };
  const close = () => {
    scrollTo(0);
    onClose?.();
  };
  const putBack = () => (alwaysOpen === 0 ? close() : scrollTo(-alwaysOpen));
  const isOpen = restKind === BottomSheetType.TOP;

  useImperativeHandle(ref, () => ({ open, close }));
  useEscapeKey(() => {
    if (isOpen) putBack();
    return isOpen;
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another height at rest moves the sheet.
  useEffect(() => {
    if (alwaysOpen !== 0) scrollTo(-alwaysOpen);
  }, [alwaysOpen]);
  useEffect(() => {
    canMove.value = gestureEnabled;
  }, [gestureEnabled, canMove]);

  const movesSheet = () => {
    'worklet';
    const { isUpright, startY } = pan.value;
    return (isUpright && canMove.value) || isInGrabBand(startY, heights, screenHeight);
  };

  const begin = (event: Pan) => {
    'worklet';
    const angle = angleOf(event);
    if (angle === undefined) return;
    const isUpright = Math.abs(angle) >= UPRIGHT;
    pan.value = { ...pan.value, hasBegun: true, isUpright };
    if (!isUpright) tabViewOnStart(event, angle);
  };

  const dragging = Gesture.Pan()
    .onStart((event) => {
      pan.value = {
        isActive: true,
        startOffset: translateY.value,
        startY: event.absoluteY,
        isUpright: false,
        hasBegun: false,
      };
      canMove.value = !!tabsData?.[tabIndex.value]?.scrollEnabled;
      begin(event);
    })
    .onUpdate((event) => {
      // A browser reports where the pan is heading only once it goes on.
      if (!pan.value.hasBegun) begin(event);
      if (movesSheet()) translateY.value = Math.max(-modalHeight, pan.value.startOffset + event.translationY);
      if (!pan.value.isUpright) tabViewOnUpdate(event);
    })
    // Also when the system takes the touch away: the sheet must not stay where it was let go.
    .onFinalize((event) => {
      if (!pan.value.isActive) return;
      if (movesSheet()) scrollTo(sheetRest(event, translateY.value, heights));
      if (!pan.value.isUpright) tabViewOnEnd(event);
      pan.value = { ...pan.value, isActive: false, isUpright: false };
    });

  const raised = useAnimatedStyle(() => ({ transform: [{ translateY: translateY.value }] }));
  const dimmed = useAnimatedStyle(() => ({
    opacity: interpolate(-translateY.value, [alwaysOpen, modalHeight], [0, 1], 'clamp'),
  }));

  return (
    <View style={styles.window}>
      {isOverlay && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            styles.overlay,
            overlayStyle,
            dimmed,
            { pointerEvents: isOpen ? 'auto' : 'none' },
          ]}
        >
          <Pressable style={styles.fill} onPress={putBack} tabIndex={-1} />
        </Animated.View>
      )}
      <GestureDetector gesture={besideScrolling(dragging)}>
        <Animated.View style={[styles.panel, { height: modalHeight }, bottomSheetStyle, raised]}>
          <View style={styles.grabLine} />
          {tabs ? (
            <Animated.View style={[styles.pages, AnimatedTabViewStyle]}>
              {tabs.map((tab, i) => (
                <View key={i} style={styles.page}>
                  {tab.component?.(({ nativeEvent }) => {
                    const isScrolled = nativeEvent.contentOffset.y > 0;
                    const isKnown = tabsData?.[i]?.scrollEnabled === !isScrolled;
                    if (!isKnown) updateScrollEnabled(i, isScrolled);
                  })}
                </View>
              ))}
            </Animated.View>
          ) : (
            children
          )}
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'box-none' },
  fill: { flex: 1 },
  overlay: { backgroundColor: 'rgba(0,0,0,0.2)' },
  panel: {
    position: 'absolute',
    top: '100%',
    left: 0,
    width: screenWidth,
    backgroundColor: colors.ground,
  },
  grabLine: {
    alignSelf: 'center',
    width: 75,
    height: 4,
    marginVertical: 15,
    borderRadius: 2,
    backgroundColor: colors.grabBar,
  },
  pages: { flex: 1, flexDirection: 'row', width: screenWidth * 3 },
  page: { width: screenWidth, height: '100%' },
});
