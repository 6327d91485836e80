import { createContext, type ReactElement, useContext, useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, StyleProp, ViewStyle } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { PullArea } from '@/platform/pullArea';
import type { TabSheet } from './useTabSheet';

/** The sheet in which a list stands; none in a preview. */
export const SheetContext = createContext<TabSheet | undefined>(undefined);

interface Props {
  style?: StyleProp<ViewStyle>;
  /** Draws what is dragged; a list takes these properties for its scroll view. */
  children: (scroll: {
    scrollEnabled: boolean;
    bounces: false;
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  }) => ReactElement;
}

/** A part of the sheet by which it is moved: a list at the top of the screen scrolls first. */
export function SheetDrag({ style, children }: Props) {
  const sheet = useContext(SheetContext);
  const isAtTop = sheet?.isAtTop ?? true;
  const offset = useRef(0);
  const isMovable = useSharedValue(true);
  useEffect(() => {
    isMovable.value = !isAtTop || offset.current <= 0;
  }, [isAtTop, isMovable]);
  const content = children({
    scrollEnabled: isAtTop,
    bounces: false,
    onScroll: ({ nativeEvent }) => {
      offset.current = nativeEvent.contentOffset.y;
      isMovable.value = !isAtTop || offset.current <= 0;
    },
  });
  if (!sheet) return content;
  const { drag, isLow } = sheet;
  return (
    <PullArea
      style={style}
      scroller={content}
      isEnabled={isMovable}
      isLoose={isLow}
      onMove={drag.onMove}
      onRelease={drag.onRelease}
      onCancel={drag.onCancel}
    >
      {(scroller) => scroller}
    </PullArea>
  );
}
