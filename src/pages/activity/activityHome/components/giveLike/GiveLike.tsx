import { throttle } from 'es-toolkit/function';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { px } from '@/fe-design/px';
import { LinearGradient } from '@/platform/gradient';
import { Picture } from '@/platform/picture';
import { apiCatalogue } from '@/services/api';
import { guid } from '@/services/guid';
import like from './like.png';
import like1 from './like1.png';
import like2 from './like2.png';
import like3 from './like3.png';
import like4 from './like4.png';
import like5 from './like5.png';
import like6 from './like6.png';
import like7 from './like7.png';

const pictures = [like1, like2, like3, like4, like5, like6, like7];
const RISE_MS = 2000;
const SWAY_MS = 500;
const HEIGHT = 300;
const PAUSE_MS = 1000;

const elastic = { duration: 60, easing: Easing.elastic(1) };
const sway = () => (Math.random() < 0.5 ? -1 : 1) * Math.ceil(Math.random() * 20);

/** A small picture that rises, sways and fades. */
function Rising({ type, onEnd }: { type: number; onEnd(): void }) {
  const [opacity, up, side, scale] = [
    useSharedValue(1),
    useSharedValue(0),
    useSharedValue(0),
    useSharedValue(0),
  ];
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once, from its appearance to its end.
  useEffect(() => {
    opacity.value = withTiming(0, { duration: RISE_MS });
    up.value = withTiming(-HEIGHT, { duration: RISE_MS }, (isDone) => {
      if (isDone) scheduleOnRN(onEnd);
    });
    const [one, two, three] = [sway(), sway(), sway()].map((x) => withTiming(x, { duration: SWAY_MS }));
    if (one && two && three) side.value = withDelay(100, withSequence(one, two, three));
    scale.value = withSequence(
      withTiming(0.5, { duration: 400 }),
      withTiming(1, { duration: 200 }),
      withTiming(0.6, { duration: 1500 }),
    );
  }, []);
  const style = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ translateY: up.value }, { translateX: side.value }, { scale: scale.value }],
  }));
  return (
    <Animated.View style={[styles.rising, style]}>
      <Picture source={pictures[type - 1] ?? like1} style={styles.picture} />
    </Animated.View>
  );
}

/** A round button that lets small pictures rise, and likes the activity once. */
export function GiveLike({ activityId }: { activityId: number }) {
  const { bottom } = useSafeAreaInsets();
  const [shown, setShown] = useState<{ uuid: string; type: number }[]>([]);
  const [started, ended] = [useRef(0), useRef(0)];
  const isSent = useRef(false);
  const scale = useSharedValue(1);

  const rise = useMemo(
    () =>
      throttle(() => {
        started.current += 1;
        setShown((held) => [...held, { uuid: guid(), type: Math.ceil(Math.random() * pictures.length) }]);
      }, PAUSE_MS),
    [started],
  );
  const end = () => {
    ended.current += 1;
    if (ended.current < started.current) return;
    started.current = 0;
    ended.current = 0;
    setShown([]);
  };
  const press = () => {
    scale.value = withSequence(withTiming(0.8, elastic), withTiming(1.1, elastic), withTiming(1, elastic));
    rise();
    if (isSent.current) return;
    isSent.current = true;
    void apiCatalogue.activityChatLike({ activityId });
  };

  const pressed = useAnimatedStyle(() => ({ transform: [{ scale: scale.value }] }));
  return (
    <View style={[styles.place, { bottom: bottom + px(68) + px(20) }]}>
      {shown.map(({ uuid, type }) => (
        <Rising key={uuid} type={type} onEnd={end} />
      ))}
      <Animated.View style={pressed}>
        <Pressable role="button" aria-label="点赞" hitSlop={10} onPress={press}>
          <LinearGradient
            colors={['rgba(255, 140, 26, 1)', 'rgba(255, 140, 26, 0.5)']}
            end={{ x: 1, y: 1 }}
            style={styles.button}
          >
            <Picture source={like} style={styles.like} />
          </LinearGradient>
        </Pressable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: px(20), width: px(50), height: px(50) },
  button: {
    width: px(50),
    height: px(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(25),
    boxShadow: '0 4px 4px rgba(255, 128, 0, 0.1)',
  },
  like: { width: px(26), height: px(26) },
  rising: { position: 'absolute', top: px(13), left: px(13) },
  picture: { width: px(24), height: px(24) },
});
