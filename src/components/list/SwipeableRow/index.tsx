import { useMemoizedFn } from 'ahooks';
import { createContext, memo, type ReactNode, useContext, useLayoutEffect, useMemo, useRef } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { useNoClickAfterDrag } from '@/platform/dragClicks';
import { useRowSwipes } from '@/platform/rowSwipes';

export interface SwipeAction {
  title: string;
  color?: string;
  /** The distance from which the button slides in. */
  width?: number;
  action?(): void;
  titleStyle?: StyleProp<TextStyle>;
}

interface Props {
  children?: ReactNode;
  rightActions?: readonly SwipeAction[];
  /** The width that the buttons share. */
  rightActionWidth?: number;
  index?: number;
  /** Whose row it is. A list that uses the view for somebody else finds it closed; that is quicker than a `key`. */
  owner?: unknown;
  /** A swipe begins on this row while it is closed. */
  keepSwiperRow?(index: number): void;
  /** Hands over the row, so that the list can close it. */
  onActivedRow?(row: SwipeableMethods): void;
  /** The row begins to open, or to close. */
  onToggle?(isOpening: boolean): void;
}

interface ActionButtonProps extends SwipeAction {
  /** From 0, closed, to 1, open. */
  progress: SharedValue<number>;
  reveal(): void;
}

function ActionButton({
  title,
  color = 'grey',
  width = 0,
  action,
  titleStyle,
  progress,
  reveal,
}: ActionButtonProps) {
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateX: width * (1 - Math.min(1, progress.value)) }],
  }));
  return (
    <Animated.View style={[styles.action, slide]}>
      {/* Reached with the Tab key, the button shows itself. */}
      <Pressable
        role="button"
        style={[styles.button, { backgroundColor: color }]}
        onPress={action}
        onFocus={reveal}
      >
        <Text style={[styles.title, titleStyle]}>{title}</Text>
      </Pressable>
    </Animated.View>
  );
}

/** Brings what a row shows past the gestures around it, so that those aren't drawn again for each other row. */
const ContentContext = createContext<ReactNode>(undefined);
const Content = () => useContext(ContentContext);

/** A row that uncovers its actions when it is swiped to the left. */
export const SwipeableRow = memo(function SwipeableRow({
  children,
  rightActions = [],
  rightActionWidth = 0,
  index = -1,
  owner,
  keepSwiperRow,
  onActivedRow,
  onToggle,
}: Props) {
  const row = useRef<SwipeableMethods>(null);
  const content = useRef<View>(null);
  const isOpen = useRef(false);
  useNoClickAfterDrag(content);
  useRowSwipes(content, isOpen);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another owner closes it.
  useLayoutEffect(() => {
    if (!isOpen.current) return;
    isOpen.current = false;
    row.current?.reset();
  }, [owner]);

  // Functions that stay the same: the row would set its gestures up anew for each other one.
  const beginSwipe = useMemoizedFn(() => {
    if (!isOpen.current) keepSwiperRow?.(index);
    if (row.current) onActivedRow?.(row.current);
  });
  const beginOpening = useMemoizedFn(() => onToggle?.(true));
  const beginClosing = useMemoizedFn(() => onToggle?.(false));
  const noteOpen = useMemoizedFn(() => {
    isOpen.current = true;
  });
  const noteClosed = useMemoizedFn(() => {
    isOpen.current = false;
  });
  const run = useMemoizedFn((place: number) => rightActions[place]?.action?.());

  /** How the buttons look, mostly the same for all rows. What they do is only asked when one is pressed. */
  const look = JSON.stringify([rightActionWidth, rightActions]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: all else stays the same.
  const frame = useMemo(
    () => (
      <Swipeable
        ref={row}
        friction={2}
        enableTrackpadTwoFingerGesture
        overshootRight={false}
        renderRightActions={(progress, _translation, methods) => (
          <Animated.View style={[styles.actions, { width: rightActionWidth }]}>
            {rightActions.map((each, place) => (
              <ActionButton
                key={each.title}
                {...each}
                action={() => run(place)}
                progress={progress}
                reveal={methods.openRight}
              />
            ))}
          </Animated.View>
        )}
        onSwipeableOpenStartDrag={beginSwipe}
        onSwipeableCloseStartDrag={beginSwipe}
        onSwipeableWillOpen={beginOpening}
        onSwipeableWillClose={beginClosing}
        onSwipeableOpen={noteOpen}
        onSwipeableClose={noteClosed}
      >
        <View ref={content}>
          <Content />
        </View>
      </Swipeable>
    ),
    [look],
  );
  return <ContentContext.Provider value={children}>{frame}</ContentContext.Provider>;
});

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', overflow: 'hidden' },
  action: { flex: 1 },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { padding: 10, fontSize: 16, color: colors.textOnDark },
});
