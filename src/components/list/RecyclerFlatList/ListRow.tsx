import { memo, type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { browserStyles } from '@/platform/browserStyles';
import type { Row } from './rows';

interface ListRowProps {
  row: Row<unknown>;
  index: number;
  top: number;
  /** Missing while the row's own content decides. */
  height?: number;
  draw: (row: Row<unknown>, index: number) => ReactNode;
  /** Tells whether the row is about to be seen. */
  isOnScreen: (index: number) => boolean;
  onMeasure: (index: number, height: number) => void;
}

const heightOf = (view: View | null) =>
  (view as { getBoundingClientRect?(): { height: number } } | null)?.getBoundingClientRect?.().height;

/** One view of the list, wherever it is needed just now. */
export const ListRow = memo(function ListRow({
  row,
  index,
  top,
  height,
  draw,
  isOnScreen,
  onMeasure,
}: ListRowProps) {
  const view = useRef<View>(null);
  const isMeasured = height === undefined;

  // Before the row is painted, so that nobody sees it in the wrong place. One that is drawn ahead can wait for the
  // browser's own layout: to ask for it earlier would lay the page out once more.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another row has another height.
  useLayoutEffect(() => {
    const measured = isMeasured && isOnScreen(index) ? heightOf(view.current) : undefined;
    if (measured !== undefined) onMeasure(index, measured);
  }, [row, index, isMeasured, isOnScreen, onMeasure]);

  // A row that only moves isn't drawn again.
  const content = useMemo(() => draw(row, index), [draw, row, index]);

  return (
    <View
      ref={view}
      style={[styles.row, !isMeasured && styles.fixed, { top, height }]}
      // Later changes, such as a text that is unfolded.
      onLayout={isMeasured ? ({ nativeEvent }) => onMeasure(index, nativeEvent.layout.height) : undefined}
    >
      {content}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0 },
  fixed: browserStyles.isContained,
});
