import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { Placeholder } from '@/components/list/Placeholder';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { ActivityCollections } from './components/ActivityCollections';
import { ActivityTweets } from './components/ActivityTweets';
import { ScrollContext } from './scroll';
import { headerHeight, tabBarHeight } from './sizes';
import { useFeedDrag } from './useFeedDrag';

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
  const { clampedTranslateY } = useContext(ScrollContext);
  const { drag, wheelArea } = useFeedDrag();
  const headerStyle = useAnimatedStyle(() => ({ transform: [{ translateY: -clampedTranslateY.value }] }));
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
    backgroundColor: colors.groundPage,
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
  pulledText: textStyles.hint,
  barPlaceholder: { position: 'absolute', top: headerHeight, width: '100%' },
});
