/*
 * Loads a list of recommended pictures and lays them out as tiles. A tap hands the picture's
 * address to the function in the route's params and goes back, so the choice is kept by whoever
 * opened the page. Without a list, the state of the loading is shown instead.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { Image } from '@/components/media/Image';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useRecord } from '@/hooks/useRecord';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import { getImageURI_square } from '@/services/upload';

export type Params = {
  /** Takes the address of the picture that was tapped. */
  updateCover(url: string): void;
};

/** The pictures that the platform recommends as covers. */
export default function ActivityDefultCover({ route, navigation }: PageProps<Params>) {
  // `state` is the record without its data, which is what `RecordState` is given. An empty list
  // still counts as loaded and shows a page without tiles.
  const { data: covers, ...state } = useRecord(() => apiCatalogue.getDefaultActivityPosterUrl({}));

  // Hands on the address as it was loaded, not the square version that is made for the tile.
  const choose = (url: string) => {
    route.params.updateCover(url);
    navigation.goBack();
  };

  return (
    <Container backgroundColor={colors.ground}>
      <Header title="选择推荐图片" />
      {covers ? (
        <ScrollView contentContainerStyle={styles.covers}>
          {covers.map((url, i) => (
            <Pressable key={url} role="button" aria-label={`推荐图片${i + 1}`} onPress={() => choose(url)}>
              <Image source={{ uri: getImageURI_square(url, 495) }} resizeMode="cover" style={styles.cover} />
            </Pressable>
          ))}
        </ScrollView>
      ) : (
        <RecordState {...state} />
      )}
    </Container>
  );
}

/**
 * A tile takes 165 + 2 × 7 = 179 units across, so two in a row need 358; what does not fit wraps.
 */
const styles = StyleSheet.create({
  covers: { paddingTop: px(15), flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  cover: {
    width: px(165),
    height: px(165),
    marginHorizontal: px(7),
    marginBottom: px(15),
    borderRadius: px(8),
  },
});
