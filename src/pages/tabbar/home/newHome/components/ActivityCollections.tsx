import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Placeholder } from '@/components/list/Placeholder';
import { Image } from '@/components/media/Image';
import { useCarousel } from '@/components/media/useCarousel';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenWidth } from '@/fe-design/screen';
import { textStyles } from '@/fe-design/textStyles';
import { useToActivity } from '@/pages/activity/activityHome/useToActivity';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';
import type { HomepageCollection } from '@/shared/api/types';
import { useAnswer } from '../useAnswer';

type CollectedActivity = HomepageCollection['list'][number];

const PAGE_WIDTH = screenWidth * 0.9;
const HEIGHT = px(200);
const POSTER = 58;

const placeholderShapes = [
  { left: 0, top: 0, width: px(110), height: px(18), radius: 4 },
  { left: 0, top: px(30), width: px(345), height: px(160), radius: px(10) },
];

interface SingleItemProps {
  data: CollectedActivity;
  toActivityHome: (activity: CollectedActivity) => void;
}

const SingleItem = ({ data, toActivityHome }: SingleItemProps) => (
  <Pressable
    role="link"
    aria-label={data.activityName}
    style={styles.activity}
    onPress={() => toActivityHome(data)}
  >
    <Image
      source={{ uri: getImageURI_square(data.activityPosterUrl, POSTER * 3) }}
      resizeMode="cover"
      style={styles.poster}
    />
    <View style={styles.words}>
      <Text numberOfLines={2} style={styles.name}>
        {data.activityName}
      </Text>
      {!!data.hotLabel && (
        <View style={styles.chip}>
          <Text numberOfLines={1} style={styles.chipText}>
            {data.hotLabel}
          </Text>
        </View>
      )}
    </View>
  </Pressable>
);

/** Themed collections of activities to swipe through. */
export const ActivityCollections = memo(function ActivityCollections() {
  const collections = useAnswer(apiCatalogue.getHomepageCollection, { followsChanges: true });
  const Carousel = useCarousel();
  const toActivityHome = useToActivity();

  return (
    <View style={styles.box}>
      {!(collections && Carousel) && (
        <Placeholder width={px(345)} height={HEIGHT} shapes={placeholderShapes} />
      )}
      {Carousel && collections && collections.length > 0 && (
        <Carousel
          loop={collections.length > 1}
          style={styles.carousel}
          itemSize={PAGE_WIDTH}
          data={collections}
          onConfigurePanGesture={(pan) => pan.activeOffsetX([-10, 10])}
          renderItem={({ item }) => (
            <View style={styles.page}>
              <Text numberOfLines={1} style={styles.title}>
                {item.collectionName.trim()}
              </Text>
              <View style={styles.activities}>
                {item.list.map((activity) => (
                  <SingleItem key={activity.activityId} data={activity} toActivityHome={toActivityHome} />
                ))}
              </View>
            </View>
          )}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { height: HEIGHT, marginTop: px(24), alignItems: 'center' },
  carousel: { width: screenWidth, height: HEIGHT },
  page: { flex: 1, paddingLeft: px(15) },
  title: { ...textStyles.heading, height: px(20) },
  activities: {
    flex: 1,
    marginTop: px(8),
    paddingVertical: px(6),
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'space-around',
    borderRadius: px(10),
    backgroundColor: colors.ground,
    overflow: 'hidden',
  },
  activity: { width: '50%', paddingHorizontal: px(8), flexDirection: 'row' },
  // The ground is seen where there is no picture.
  poster: {
    width: px(POSTER),
    height: px(POSTER),
    borderRadius: px(6),
    backgroundColor: colors.groundPicture,
  },
  words: { flex: 1, marginLeft: px(8), justifyContent: 'space-between' },
  name: { fontSize: px(12), lineHeight: px(17), fontWeight: 'bold', color: colors.text },
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: px(5),
    borderRadius: px(3),
    backgroundColor: colors.brandTint,
  },
  chipText: { fontSize: px(10), lineHeight: px(15), color: colors.brand },
});
