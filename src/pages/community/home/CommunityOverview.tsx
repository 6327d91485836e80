/*
 * Draws a community's introduction as selectable text and a grid of at most three pictures, each
 * of which opens the preview at its own place. A placeholder appears only when both text and
 * pictures are missing.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Image } from '@/components/media/Image';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { growsFreely } from '@/platform/largeText';
import { infoStyles } from './infoStyles';

interface Props {
  overView?: string;
  overViewPicUrls?: string[];
}

const SHOWN = 3;

/** A community's introduction, with its first pictures. */
export function CommunityOverview({ overView, overViewPicUrls = [] }: Props) {
  const { previewImagesShow } = usePreviewImages();
  // Holds all pictures, not just those in the grid, so the preview can also reach the hidden ones.
  const images = overViewPicUrls.map((uri) => ({ uri }));
  // With 7 pictures this is 4, and the third one wears "+4". With 3 it is 0 and with 2 it is -1,
  // so no mark appears.
  const hiddenCount = images.length - SHOWN;
  const picture = (index: number) => (
    <Pressable
      key={index}
      role="button"
      aria-label={`查看第${index + 1}张图片`}
      style={styles.picture}
      onPress={() => previewImagesShow({ images, imageIndex: index })}
    >
      <Image source={images[index]} resizeMode="cover" style={styles.fill} />
      {index === SHOWN - 1 && hiddenCount > 0 && (
        <View style={styles.more}>
          <Text style={styles.moreText}>+{hiddenCount}</Text>
        </View>
      )}
    </Pressable>
  );
  // A single picture fills the whole width. Others share a second column, where the slice starts
  // at 1, hence place + 1 as the index.
  return (
    <View style={infoStyles.section}>
      <Text role="heading" style={infoStyles.title}>
        简介
      </Text>
      {!!overView && (
        <Text {...growsFreely} selectable style={styles.text}>
          {overView}
        </Text>
      )}
      {images.length > 0 && (
        <View style={styles.grid}>
          {picture(0)}
          {images.length > 1 && (
            <View style={styles.column}>{images.slice(1, SHOWN).map((_, place) => picture(place + 1))}</View>
          )}
        </View>
      )}
      {!overView && images.length === 0 && (
        <Text style={infoStyles.missing}>圈子主很懒，一句介绍也不想说…</Text>
      )}
    </View>
  );
}

/**
 * Each picture has this margin on all sides, so neighbours stand 5 apart. The grid's negative
 * margin takes back the outer 2.5 left and right, which keeps the pictures in line with the text.
 */
const GAP = 2.5;

const styles = StyleSheet.create({
  text: { marginTop: px(12), fontSize: px(13), lineHeight: px(20), color: colors.textOnDark },
  grid: { height: px(168), marginTop: px(12), marginHorizontal: -GAP, flexDirection: 'row' },
  column: { flex: 1 },
  picture: { flex: 1, margin: GAP },
  fill: { flex: 1, borderRadius: px(6) },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(6),
    backgroundColor: colors.dimDeep,
  },
  moreText: { fontSize: px(20), fontWeight: 'bold', color: colors.textOnDark },
});
