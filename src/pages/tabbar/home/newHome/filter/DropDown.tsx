/*
 * Folds a panel in and out by animating its height between zero and the measured height of its
 * content. Opening mounts the children at once; closing keeps them until the animation has run to
 * its end. The content is positioned absolutely, so it can be measured at full height while the
 * panel is still flat.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface Props {
  open: boolean;
  children: ReactNode;
}

/** A panel that unfolds to the height of its content. The content is there only while it can be seen. */
export function DropDown({ open, children }: Props) {
  const [isFolded, setIsFolded] = useState(!open);
  const height = useSharedValue(0);
  const progress = useSharedValue(0);

  useEffect(() => {
    // `open` alone already mounts the children. Clearing the flag is what keeps them there later,
    // when `open` turns false and the fold has yet to run.
    if (open) setIsFolded(false);
    progress.value = withTiming(open ? 1 : 0, undefined, (isFinished) => {
      // Reopening cuts the fold short, `isFinished` is then false, and the content stays mounted.
      if (isFinished && !open) scheduleOnRN(setIsFolded, true);
    });
  }, [open, progress]);

  const unfolded = useAnimatedStyle(() => ({
    height: height.value * progress.value,
    opacity: progress.value === 0 ? 0 : 1,
  }));

  return (
    <Animated.View style={[styles.panel, unfolded, { pointerEvents: open ? 'auto' : 'none' }]}>
      {!(isFolded && !open) && (
        <View
          style={styles.content}
          onLayout={({ nativeEvent }) => {
            // The panel's height is this times the progress: 300 at 0.5 gives 150. Content that
            // grows while open therefore enlarges the panel at once.
            height.value = nativeEvent.layout.height;
          }}
        >
          {children}
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderBottomLeftRadius: px(15),
    borderBottomRightRadius: px(15),
    backgroundColor: colors.groundPage,
  },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
});
