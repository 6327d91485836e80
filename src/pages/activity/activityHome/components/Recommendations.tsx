/*
 * Shows a grid of suggested activities and a button that asks for others. The list and its
 * fetching come from useRecommendations; the parent starts the first fetch through the ref's load,
 * and the button starts later ones through change. Both end in getRecommendActivity, and a tap on
 * a card hands its activity to the function from useToActivity.
 */
import { debounce } from 'es-toolkit/function';
import { memo, type Ref, useImperativeHandle, useMemo, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { LottieLoading } from '@/components/list/LottieLoading';
import { Image } from '@/components/media/Image';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { ossImageUrlCompress } from '@/services/upload';
import { useActivityHome } from '../context';
import { timeDelay } from '../opening';
import { useRecommendations } from '../useRecommendations';
import { useToActivity } from '../useToActivity';
import { Section } from './Section';
import { PICTURE_GROUND } from './styles';

const POSTER_STYLE = '?x-oss-process=image/format,png&x-oss-process=/style/compress_poster';
const TAP_MS = 500;
/**
 * The call is made at the first tap, not after the last one.
 */
const firstTap = { edges: ['leading' as const] };

export interface RecommendationsHandle {
  /** Loads the first ones. */
  load(): void;
}

/**
 * Keyframes for the icon: a whole turn, so the repeated animation has no visible jump.
 */
const turn = { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } };

/** Other activities, a few at a time. They are kept here, so that the page isn't drawn anew when they come. */
export const Recommendations = memo(function Recommendations({ ref }: { ref: Ref<RecommendationsHandle> }) {
  const { activityId } = useActivityHome();
  const { recommendActivitys, getRecommendActivity } = useRecommendations(activityId);
  const [loading, setLoading] = useState(false);

  // An empty list stands for not loaded yet: the loading picture shows, and load may fetch.
  const hasNone = recommendActivitys.length === 0;
  // Once there is a list, load does nothing, so the parent may call it again without changing what
  // is shown.
  useImperativeHandle(ref, () => ({ load: () => hasNone && void getRecommendActivity() }));

  // The debounce remembers the last tap inside itself. Made anew at each render, which setLoading
  // causes, it would forget that and let a quick second tap through. Taps that come less than
  // TAP_MS after the one before are dropped, not kept for later.
  const change = useMemo(
    () =>
      debounce(
        async () => {
          // The icon turns through the fetch and the delay after it, so even a quick reply gives a
          // visible turn.
          setLoading(true);
          await getRecommendActivity();
          await timeDelay(TAP_MS);
          setLoading(false);
        },
        TAP_MS,
        firstTap,
      ),
    [getRecommendActivity],
  );
  const show = useToActivity();

  return (
    <Section
      title="推荐活动"
      side={
        <Pressable role="button" hitSlop={10} style={styles.link} onPress={change}>
          <Animated.View
            style={
              loading && { animationName: turn, animationDuration: 800, animationIterationCount: 'infinite' }
            }
          >
            <Icon name="$btn_activity_change" size={px(12)} />
          </Animated.View>
          <Text style={styles.change}>换一换</Text>
        </Pressable>
      }
    >
      <View style={styles.grid}>
        {hasNone && <LottieLoading style={styles.gridLoading} />}
        {recommendActivitys.map((activity) => (
          <Pressable key={activity.activityId} style={styles.card} onPress={() => show(activity)}>
            <Image
              source={{ uri: ossImageUrlCompress(activity.activityPosterUrl, POSTER_STYLE) }}
              resizeMode="cover"
              loadingBgCoolor={PICTURE_GROUND}
              style={styles.cardPicture}
            />
            <Text numberOfLines={1} style={styles.cardName}>
              {activity.activityName}
            </Text>
            <Text numberOfLines={1} style={styles.grey}>
              {activity.activityTimeStr}
            </Text>
          </Pressable>
        ))}
      </View>
    </Section>
  );
});

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  change: { fontSize: px(12), color: colors.brand },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  gridLoading: { width: '100%', height: px(540), backgroundColor: 'transparent' },
  card: { width: px(160), marginBottom: px(18), gap: px(5) },
  cardPicture: { width: px(160), height: px(160), borderRadius: px(8) },
  cardName: { marginTop: px(4), fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  grey: textStyles.note,
});
