import { useIsFocused, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Placeholder } from '@/components/list/Placeholder';
import { Image } from '@/components/media/Image';
import { useCarousel } from '@/components/media/useCarousel';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { LinearGradient } from '@/platform/gradient';
import { apiCatalogue } from '@/services/api';
import type { ActivityTweetsItem } from '@/shared/api/types';
import { useAnswer } from '../useAnswer';

const WIDTH = px(345);
const HEIGHT = px(138);
const TURN_MS = 5000;

function Article({ tweetsId, tweetsCover, tweetsTitle, pageViews }: ActivityTweetsItem) {
  const navigation = useNavigation();
  return (
    <Pressable
      role="link"
      aria-label={tweetsTitle}
      style={styles.card}
      onPress={() => navigation.navigate('ArticlePage', { tweetsId })}
    >
      <Image source={{ uri: tweetsCover }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      {/* Takes the presses on the caption, which open nothing. */}
      <Pressable tabIndex={-1} style={styles.caption}>
        <LinearGradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.7)']} style={styles.shade}>
          <Text numberOfLines={1} style={styles.title}>
            {tweetsTitle}
          </Text>
          <Text style={styles.reads}>{pageViews ?? 0}浏览</Text>
        </LinearGradient>
      </Pressable>
    </Pressable>
  );
}

/** The articles that the home page recommends, turning by themselves. */
export const ActivityTweets = memo(function ActivityTweets() {
  const { toastError } = useToast();
  const articles = useAnswer(apiCatalogue.getActivityTweetsCarousel, { onRefused: toastError });
  const Carousel = useCarousel();
  const isFocused = useIsFocused();

  return (
    <View style={styles.box}>
      {!(articles && Carousel) && (
        <Placeholder
          width={WIDTH}
          height={HEIGHT}
          shapes={[{ left: 0, top: 0, width: WIDTH, height: HEIGHT, radius: px(10) }]}
        />
      )}
      {Carousel && articles && articles.length > 0 && (
        <Carousel
          loop={articles.length > 1}
          // Under another page each turn would only slow that down.
          autoplay={articles.length > 1 && isFocused}
          autoplayInterval={TURN_MS}
          style={styles.carousel}
          data={articles}
          layout={{ type: 'parallax', scale: 1, offset: -5 }}
          onConfigurePanGesture={(pan) => pan.activeOffsetX([-10, 10])}
          renderItem={({ item }) => <Article {...item} />}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { height: HEIGHT, marginTop: px(18), alignItems: 'center' },
  carousel: { width: WIDTH, height: HEIGHT },
  card: { flex: 1, borderRadius: px(10), overflow: 'hidden' },
  caption: { position: 'absolute', left: 0, right: 0, bottom: 0, height: px(55) },
  shade: { flex: 1, justifyContent: 'flex-end', paddingHorizontal: px(12), paddingBottom: px(8), gap: px(2) },
  title: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
  reads: { fontSize: px(11), color: 'rgba(255, 255, 255, 0.85)' },
});
