/*
 * Draws a fixed-width grid of thumbnails, cut off at rowNum times columnNum. Tapping one opens the
 * preview at that picture with the whole list, so the pictures that were cut off can be reached
 * there too. When some are left out, the last thumbnail carries their number.
 */
import { memo } from 'react';
import { Image, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface Props {
  imageUrls?: readonly string[];
  /** The size of each thumbnail; a square when the width is missing. */
  imageSize: { width?: number; height: number };
  /** The most rows drawn. */
  rowNum?: number;
  /** Pictures in a row. */
  columnNum?: number;
  imageRadius?: number;
  columnOffset?: number;
  rowOffset?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Thumbnails that open the full-screen preview. The last one counts the pictures for which there is no room. */
export const ImageGridView = memo(function ImageGridView({
  imageUrls,
  imageSize,
  rowNum = 3,
  columnNum = 3,
  imageRadius = px(8),
  columnOffset = 0,
  rowOffset = 0,
  containerStyle,
}: Props) {
  // The hook stands before the early return so that it runs on every render, whether or not there
  // is a list.
  const { previewImagesShow } = usePreviewImages();
  if (!Array.isArray(imageUrls)) return null;

  const width = imageSize.width ?? imageSize.height;
  const cell = { width, height: imageSize.height, borderRadius: imageRadius };
  // With 12 addresses and the default 3 by 3, 9 are shown and the last one reads +3. That last
  // picture is itself shown, so it is not part of the count.
  const shown = imageUrls.slice(0, rowNum * columnNum);
  const hiddenCount = imageUrls.length - shown.length;
  // Built from the full list, empty addresses included. The cut starts at the front, so a
  // thumbnail's index is also its place here.
  const images = imageUrls.map((uri, index) => ({ index, uri }));

  return (
    <View style={[styles.container, containerStyle]}>
      <View
        style={[
          styles.grid,
          { width: width * columnNum + columnOffset * (columnNum - 1), columnGap: columnOffset },
        ]}
      >
        {shown.map((uri, index) => (
          <Pressable
            key={index}
            role="button"
            aria-label={`查看第${index + 1}张图片`}
            style={{ marginBottom: rowOffset }}
            onPress={() => previewImagesShow({ images, imageIndex: index })}
          >
            {uri ? <Image source={{ uri }} style={[styles.picture, cell]} /> : <View style={cell} />}
            {hiddenCount > 0 && index === shown.length - 1 && (
              <View style={[styles.more, cell]}>
                <Text style={styles.moreText}>+{hiddenCount}</Text>
              </View>
            )}
          </Pressable>
        ))}
      </View>
    </View>
  );
});

/**
 * The count lies over its thumbnail with the same cell size and radius, so it leaves the row gap
 * below uncovered.
 */
const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  picture: { backgroundColor: colors.groundPicture },
  more: {
    position: 'absolute',
    top: 0,
    left: 0,
    backgroundColor: colors.veil,
    alignItems: 'center',
    justifyContent: 'center',
  },
  moreText: { color: colors.textOnDark, fontSize: px(18), fontWeight: 'bold' },
});
