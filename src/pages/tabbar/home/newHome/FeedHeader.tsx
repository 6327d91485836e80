import { useContext, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  clamp,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/platform/device';
import { useWheel } from '@/platform/wheel';
import { ActivityCollections } from './components/ActivityCollections';
import { ActivityTweets } from './components/ActivityTweets';
import { Placeholder } from './components/Placeholder';
import { ScrollContext } from './scroll';
import { headerHeight, pullLimits, tabBarHeight } from './sizes';

const RETURN = { duration: 200 };
const WHEEL = { duration: 60 };
/** Sideways movements belong to the carousels on the header. */
const DIRECTION_DISTANCE = 10;

/** Moves the header by a drag of its own, up and down. */
function useHeaderDrag() {
  const { translationY, clampedTranslateY, outTranslateY, onHeaderActive } = useContext(ScrollContext);
  const start = useSharedValue({ collapse: 0, pull: 0 });

  const drag = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetY([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
        .failOffsetX([-DIRECTION_DISTANCE, DIRECTION_DISTANCE])
        .onStart(() => {
          const pull = clamp(outTranslateY.value, 0, pullLimits.most);
          start.value = { collapse: clampedTranslateY.value, pull };
          onHeaderActive.value = true;
        })
        .onUpdate(({ translationY: dy }) => {
          translationY.value = start.value.collapse - dy;
          outTranslateY.value = start.value.pull + dy;
        })
        .onEnd(({ velocityY }) => {
          outTranslateY.value =
            outTranslateY.value > pullLimits.hold ? withSpring(pullLimits.hold) : withTiming(0, RETURN);
          translationY.value = withDecay({ velocity: -velocityY }, (isFinished) => {
            if (isFinished) onHeaderActive.value = false;
          });
        }),
    [translationY, outTranslateY, onHeaderActive, clampedTranslateY, start],
  );

  const turnWheel = (distance: number) => {
    onHeaderActive.value = true;
    const target = clamp(clampedTranslateY.value + distance, 0, headerHeight);
    translationY.value = withTiming(target, WHEEL, (isFinished) => {
      if (isFinished) onHeaderActive.value = false;
    });
  };

  const headerStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -clampedTranslateY.value }],
  }));
  return { drag, turnWheel, headerStyle };
}

const tabLabels = [0, 1, 2, 3].map((i) => ({
  left: px(15 + i * 84),
  top: px(14),
  width: px(60),
  height: px(22),
  radius: 4,
}));

interface Props {
  /** The type tabs aren't known yet. */
  isWaiting: boolean;
  /** Nothing else takes the gestures on the feed. */
  isAlone: boolean;
}

/** Articles and collections above the lists. */
export function FeedHeader({ isWaiting, isAlone }: Props) {
  const { drag, turnWheel, headerStyle } = useHeaderDrag();
  const wheelArea = useWheel(turnWheel);
  return (
    <GestureDetector gesture={drag}>
      <Animated.View ref={wheelArea} style={[styles.header, isAlone && styles.wholeFeed, headerStyle]}>
        <View style={styles.pulledBand}>
          <Text style={styles.pulledText}>正在刷新</Text>
        </View>
        <ActivityTweets />
        <ActivityCollections />
        {isWaiting && (
          <View style={styles.barPlaceholder}>
            <Placeholder width={screenWidth} height={tabBarHeight} shapes={tabLabels} />
          </View>
        )}
      </Animated.View>
    </GestureDetector>
  );
}

const PULLED_BAND = 60;

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: headerHeight,
    backgroundColor: '#FAFAFA',
  },
  wholeFeed: { height: '100%' },
  pulledBand: {
    position: 'absolute',
    top: -PULLED_BAND,
    width: '100%',
    height: PULLED_BAND,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pulledText: { fontSize: px(13), color: '#9E9E9E' },
  barPlaceholder: { position: 'absolute', top: headerHeight, width: '100%' },
});
