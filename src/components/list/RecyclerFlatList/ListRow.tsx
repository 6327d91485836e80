import { memo, type ReactNode, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { browserStyles } from '@/platform/browserStyles';
import { useViewHeight } from '@/platform/viewHeight';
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

  // On the screen nobody may see the row in the wrong place; one that is drawn ahead can wait.
  const watched = useViewHeight(view, {
    content: row,
    isUrgent: () => isOnScreen(index),
    onHeight: isMeasured ? (measured) => onMeasure(index, measured) : undefined,
  });

  // A row that only moves isn't drawn again.
  const content = useMemo(() => draw(row, index), [draw, row, index]);

  return (
    <View ref={view} style={[styles.row, !isMeasured && styles.fixed, { top, height }]} {...watched}>
      {content}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0 },
  fixed: browserStyles.isContained,
});
