import { useMemoizedFn } from 'ahooks';
import {
  memo,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { screenHeight } from '@/fe-design/screen';
import { ListRow } from './ListRow';
import type { RowLayout } from './RowLayout';
import type { Row } from './rows';
import { moveSlots, nearerToOrder, planSlots, type Slot } from './slots';

/** How far around the screen rows are kept drawn: more where the list is heading. */
const AHEAD = screenHeight * 0.8;
const BEHIND = screenHeight * 0.25;
/** Of the rows that aren't on the screen yet, a frame draws as many points as it has scrolled, and a few more … */
const MORE_PER_FRAME = 10;
/** … or so many while the list stands still. */
const POINTS_AT_REST = 60;
/** They come in portions of so many points, for a frame that changes nothing costs the page next to nothing. */
const PORTION = 200;

/** A list opens in so many steps, one for each frame: a whole screen at once would hold up its page. */
const OPENING_STEPS = 3;

/** The part of the list that is on the screen. */
export interface ListScreen {
  top: number;
  height: number;
  isUpwards: boolean;
}

export interface ListRowsRef {
  /** Draws what the screen shows now. */
  draw(): void;
  /** The list has come to rest. */
  rest(): void;
}

interface ListRowsProps {
  ref: Ref<ListRowsRef>;
  layout: RowLayout<unknown>;
  screen: RefObject<ListScreen>;
  drawRow: (row: Row<unknown>, index: number) => ReactNode;
  /** What is on the screen has been moved by the rows above it. */
  onShift: (distance: number) => void;
}

/** The rows of a list. Scrolling draws this part alone. */
export const ListRows = memo(function ListRows({ ref, layout, screen, drawRow, onShift }: ListRowsProps) {
  const { rows } = layout;
  const [slots, setSlots] = useState<readonly Slot[]>([]);
  const [slotted, setSlotted] = useState(layout);
  if (slotted !== layout) {
    setSlotted(layout);
    setSlots(moveSlots(slots, (index) => slotted.placeIn(layout, index)));
  }
  const [, redraw] = useState(0);
  const nextStep = useRef(0);
  const nextMove = useRef(0);
  const shift = useRef(0);
  const drawnTop = useRef(0);
  const openingStep = useRef(0);
  /** What the rows of one frame take too much is missing in the next, so that none is much longer than another. */
  const room = useRef(0);

  /** Draws what is on the screen at once, and a little more around it each time until all is there. */
  const draw = useMemoizedFn(() => {
    const { top, height, isUpwards } = screen.current;
    const above = layout.between(top - (isUpwards ? AHEAD : BEHIND), top).reverse();
    const below = layout.between(top + height, top + height + (isUpwards ? BEHIND : AHEAD));
    const moved = Math.abs(top - drawnTop.current);
    const more = moved === 0 ? POINTS_AT_REST : moved + MORE_PER_FRAME;
    openingStep.current = slots.length === 0 ? 1 : openingStep.current + 1;
    // A list opens with what is on the screen alone.
    room.current = Math.min(room.current + (openingStep.current <= OPENING_STEPS ? 0 : more), PORTION);
    const isDue = room.current === PORTION;
    drawnTop.current = top;
    const onScreen = layout.between(top, top + height);
    const opened = onScreen.slice(0, Math.ceil((onScreen.length * openingStep.current) / OPENING_STEPS));
    const plan = planSlots(slots, {
      visible: opened,
      around: isUpwards ? [...above, ...below] : [...below, ...above],
      budget: (index) => {
        const hasRoom = isDue && room.current > 0;
        if (hasRoom) room.current -= layout.heightOf(index);
        return hasRoom;
      },
      stays: (index) => rows[index]?.type === 'HEADER',
    });
    if (plan.slots !== slots) setSlots(plan.slots);
    if (opened.length < onScreen.length) return drawSoon();
    if (plan.isComplete) return;
    if (openingStep.current > OPENING_STEPS) return drawSoon();
    // The others wait until the first ones are seen.
    cancelAnimationFrame(nextStep.current);
    nextStep.current = requestAnimationFrame(drawSoon);
  });
  /** However many events a frame brings, its rows are worked out once. */
  const drawSoon = useMemoizedFn(() => {
    cancelAnimationFrame(nextStep.current);
    nextStep.current = requestAnimationFrame(draw);
  });
  /** Nobody looks at the order of the views, so it can wait until the list rests, and stops when that scrolls on. */
  const bringInOrder = useMemoizedFn(() => {
    if (nearerToOrder(slots) === slots) return;
    setSlots(nearerToOrder);
    nextMove.current = requestAnimationFrame(bringInOrder);
  });

  useEffect(
    () => () => {
      cancelAnimationFrame(nextStep.current);
      cancelAnimationFrame(nextMove.current);
    },
    [],
  );
  const scrolled = useMemoizedFn(() => {
    cancelAnimationFrame(nextMove.current);
    drawSoon();
  });
  useImperativeHandle(ref, () => ({ draw: scrolled, rest: bringInOrder }), [scrolled, bringInOrder]);

  const isOnScreen = useMemoizedFn((index: number) => {
    const { top, height } = screen.current;
    return layout.topOf(index) < top + height && layout.topOf(index + 1) > top;
  });
  const measure = useMemoizedFn((index: number, height: number) => {
    const { top } = screen.current;
    const first = layout.indexAt(top);
    const before = layout.topOf(first);
    if (!layout.measure(index, height)) return;
    if (top > 0) shift.current += layout.topOf(first) - before;
    redraw((count) => count + 1);
    drawSoon();
  });
  const lastLayout = useRef(layout);
  useLayoutEffect(() => {
    // That tells of rows that were measured just now, too.
    shift.current = lastLayout.current.shiftOf(screen.current, layout) || shift.current;
    lastLayout.current = layout;
  }, [layout, screen]);
  useLayoutEffect(() => {
    if (shift.current !== 0) onShift(shift.current);
    shift.current = 0;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another layout has other rows on the screen.
  useLayoutEffect(draw, [layout]);

  return (
    <View style={{ height: layout.height }}>
      {slots.map(({ key, index }) => {
        const row = rows[index];
        return (
          row && (
            <ListRow
              key={key}
              row={row}
              index={index}
              top={layout.topOf(index)}
              height={layout.isMeasured(index) ? undefined : layout.heightOf(index)}
              draw={drawRow}
              isOnScreen={isOnScreen}
              onMeasure={measure}
            />
          )
        );
      })}
    </View>
  );
});
