import { type Ref, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { useHardwardPress } from '@/hooks/useHardwardPress';

/** Where the pressed view lies on the screen. */
interface Anchor {
  width: number;
  height: number;
  pageX: number;
  pageY: number;
}

export interface PopoverHandle<Item> {
  /** Shown again, it moves to the new anchor. */
  show(anchor: Anchor, items: readonly Item[]): void;
  hide(): void;
}

interface Props<Item> {
  actionHandleClick(item: Item): void;
  /** What the bubble may not reach over; an anchor close below it has its bubble underneath. */
  upperEdge?: number;
  /** Between the bubble and its anchor. */
  gap?: number;
  ref?: Ref<PopoverHandle<Item>>;
}

const BUTTON_WIDTH = px(60);
const BUTTON_HEIGHT = px(30);
const GAP = px(15);
const ARROW = px(10);

/** Where a bubble of so many buttons stands: centred above its anchor, or below it; on one that fills the screen, in the middle. */
function bubblePlace({ width, height, pageX, pageY }: Anchor, count: number, gap: number, isBelow: boolean) {
  const below = pageY + height + gap;
  const lowest = screenHeight - BUTTON_HEIGHT - gap;
  return {
    top: isBelow ? (below > lowest ? screenHeight / 2 : below) : pageY - BUTTON_HEIGHT - gap,
    left: pageX + (width - BUTTON_WIDTH * count) / 2,
  };
}

interface BubbleProps<Item> {
  anchor: Anchor;
  items: readonly Item[];
  gap: number;
  isBelow: boolean;
  choose(item: Item): void;
  hide(): void;
}

function Bubble<Item extends { text: string }>({
  anchor,
  items,
  gap,
  isBelow,
  choose,
  hide,
}: BubbleProps<Item>) {
  useHardwardPress(() => {
    hide();
    return true;
  });
  return (
    <Animated.View
      role="menu"
      entering={FadeIn.duration(200)}
      exiting={FadeOut.duration(100)}
      style={[styles.bubble, bubblePlace(anchor, items.length, gap, isBelow)]}
    >
      {items.map((item) => (
        <Pressable key={item.text} role="menuitem" style={styles.button} onPress={() => choose(item)}>
          <Text style={styles.label}>{item.text}</Text>
        </Pressable>
      ))}
      <View
        style={[styles.arrow, isBelow && styles.arrowUp, { left: (BUTTON_WIDTH * items.length) / 2 - ARROW }]}
      />
    </Animated.View>
  );
}

/** Quick actions in a bubble above the view they belong to. Its parent has to cover the whole screen. */
export function Popover<Item extends { text: string }>({
  actionHandleClick,
  upperEdge = Number.NEGATIVE_INFINITY,
  gap = GAP,
  ref,
}: Props<Item>) {
  const [shown, setShown] = useState<{ anchor: Anchor; items: readonly Item[] }>();
  const hide = () => setShown(undefined);
  useImperativeHandle(ref, () => ({ show: (anchor, items) => setShown({ anchor, items }), hide }));

  if (!shown || shown.items.length === 0) return null;
  return (
    <Bubble
      {...shown}
      gap={gap}
      isBelow={shown.anchor.pageY - upperEdge < BUTTON_HEIGHT + gap}
      hide={hide}
      choose={(item) => {
        hide();
        actionHandleClick(item);
      }}
    />
  );
}

const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    zIndex: 10000000,
    elevation: 10000000,
    flexDirection: 'row',
    borderRadius: px(6),
    backgroundColor: colors.groundMedia,
  },
  button: { width: BUTTON_WIDTH, height: BUTTON_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: px(12), color: colors.textOnDark },
  arrow: {
    position: 'absolute',
    top: BUTTON_HEIGHT,
    borderWidth: ARROW,
    borderColor: 'transparent',
    borderTopColor: colors.groundMedia,
    pointerEvents: 'none',
  },
  arrowUp: { top: -2 * ARROW, borderTopColor: 'transparent', borderBottomColor: colors.groundMedia },
});
