import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css, cubicBezier } from 'react-native-reanimated';
import { px } from '@/fe-design/px';

/** The dots are drawn on a square of 1200 units a side, which is shown this large. */
const UNIT = (px(50) * 1.5) / 1200;
const DOT = 68 * UNIT;
const LOOP_MS = 1000;
const FRAME_MS = LOOP_MS / 60;

const eased = cubicBezier(0.33, 0, 0.67, 1);
/** Up within 15 frames, down within 25, then at rest until the loop ends. */
const jump = css.keyframes({
  '0%': { transform: [{ translateY: 0 }], animationTimingFunction: eased },
  '25%': { transform: [{ translateY: -100 * UNIT }], animationTimingFunction: eased },
  '66.67%': { transform: [{ translateY: 0 }] },
  '100%': { transform: [{ translateY: 0 }] },
});

/** Three jumping dots: the next page is loading. */
export function LoadingMoreContainer() {
  return (
    <View style={styles.box} role="progressbar" aria-label="加载中">
      <View style={styles.dots}>
        {[0, 10, 20].map((firstFrame) => (
          <Animated.View
            key={firstFrame}
            style={[
              styles.dot,
              {
                animationName: jump,
                animationDuration: LOOP_MS,
                animationDelay: firstFrame * FRAME_MS,
                animationIterationCount: 'infinite',
              },
            ]}
          />
        ))}
      </View>
    </View>
  );
}

export const LoadingMore = memo(LoadingMoreContainer);

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dots: { height: px(50), flexDirection: 'row', alignItems: 'center', gap: 140 * UNIT - DOT },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: 'rgb(201,201,201)' },
});
