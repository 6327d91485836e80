import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SwipeArea as SwipeAreaType } from './types';

/** Whether something between the touched element and the area, such as a row of pictures, scrolls sideways itself. */
function scrollsSideways(target: EventTarget | null, area: HTMLElement) {
  for (
    let element = target as HTMLElement | null;
    element && element !== area;
    element = element.parentElement
  )
    if (element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX))
      return true;
  return false;
}

export const SwipeArea: SwipeAreaType = ({ children }) => {
  const view = useRef<View>(null);
  useEffect(() => {
    const area = view.current as unknown as HTMLElement;
    let start = { clientX: 0, clientY: 0 };
    /** Unknown until the first movement tells. */
    let isSwipe: boolean | undefined;

    const begin = ({ touches }: TouchEvent) => {
      start = touches[0]!;
      isSwipe = touches.length === 1 ? undefined : false;
    };
    const move = (event: TouchEvent) => {
      const { clientX, clientY } = event.touches[0]!;
      isSwipe ??=
        Math.abs(clientX - start.clientX) > Math.abs(clientY - start.clientY) &&
        !scrollsSideways(event.target, area);
      // Otherwise the browser takes the touch for scrolling and reports no more of it.
      if (isSwipe && event.cancelable) event.preventDefault();
    };
    area.addEventListener('touchstart', begin, { passive: true });
    area.addEventListener('touchmove', move, { passive: false });
    return () => {
      area.removeEventListener('touchstart', begin);
      area.removeEventListener('touchmove', move);
    };
  }, []);
  return (
    <View ref={view} style={styles.area}>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({ area: { flex: 1 } });
