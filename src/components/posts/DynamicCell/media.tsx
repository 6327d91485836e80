/*
 * Shows the pictures and the video of posts, and opens the viewer or the player on a press.
 * Thumbnails load compressed addresses, while the viewer gets the files' own, in the same order,
 * so a thumbnail's position also names the picture to open. A video is taken from the first file,
 * and its cover is measured at the moment of the press to tell the player where to start. The only
 * thing kept between renders is the ref to that cover.
 */
import { memo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { Picture } from '@/platform/picture';
import { Tap } from '@/platform/tap';
import { getImageURI_compress } from '@/services/upload';
import type { PostFile } from '@/shared/api/types';
import { isPortrait } from './isPortrait';
import { column } from './styles';
import type { PostProps } from './types';

/** Beside each other on a card. */
const MOST_SHOWN = 3;

/**
 * Keeps length and order, which the callers rely on: the index of a pressed thumbnail is used as
 * the index in this list. Leaving out files here would open the wrong picture.
 */
const picturesOf = (files: readonly PostFile[]) => files.map(({ fileUrl }) => ({ uri: fileUrl }));

/** The first pictures of a post. A tap shows all of them, as sharp as they are. */
export const ImageListView = memo(function ImageListView({ dynamic: { postFiles } }: PostProps) {
  // The hook stands before the early return because it must run at each render, with or without
  // files.
  const { previewImagesShow } = usePreviewImages();
  if (!postFiles?.length) return null;

  const [first] = postFiles;
  // Matters only when the post has a single picture; several are drawn as squares whatever their
  // shape. Equal sides count as landscape, so 800 by 800 gets the landscape frame.
  const single = first && isPortrait(first) ? styles.portrait : styles.landscape;
  // Five files give 2, shown as +2 on the third picture. Three give 0 and one gives -2, which is
  // why the mark asks for more than zero.
  const hiddenCount = postFiles.length - MOST_SHOWN;
  // Only three are drawn, but the viewer gets the full list, so the hidden pictures can be reached
  // from there. Positions serve as keys, so two files with the same address don't clash.
  return (
    <View style={[column.indent, styles.row]}>
      {postFiles.slice(0, MOST_SHOWN).map((file, index) => (
        <Tap
          key={index}
          role="button"
          aria-label={`查看第${index + 1}张图片`}
          onPress={() => previewImagesShow({ images: picturesOf(postFiles), imageIndex: index })}
        >
          <Picture
            source={{ uri: getImageURI_compress(file.fileUrl) }}
            contentFit="cover"
            style={[styles.picture, postFiles.length === 1 ? single : styles.square]}
          />
          {hiddenCount > 0 && index === MOST_SHOWN - 1 && <Text style={styles.more}> +{hiddenCount}</Text>}
        </Tap>
      ))}
    </View>
  );
});

/** Tells which of how many pictures is shown. */
export const ImageFooter = ({ imageIndex, imagesCount }: { imageIndex: number; imagesCount: number }) => (
  <View style={styles.footer}>
    <Text style={styles.footerText}>
      {imageIndex + 1} / {imagesCount}
    </Text>
  </View>
);

/** Every picture of a list, three to a row. */
export const ImageAllListView = memo(function ImageAllListView({ imgList }: { imgList?: PostFile[] }) {
  const { previewImagesShow } = usePreviewImages();
  // The fallback to an empty list is for the type checker: a press needs a thumbnail, and so a
  // list.
  const show = (imageIndex: number) =>
    previewImagesShow({
      images: picturesOf(imgList ?? []),
      imageIndex,
      // The viewer counts from zero and ImageFooter adds one, so index 0 of 5 reads 1 / 5.
      renderFooter: (index, count) => <ImageFooter imageIndex={index} imagesCount={count} />,
    });
  // Without a list the empty grid is still drawn, where ImageListView would return null.
  return (
    <View style={styles.grid}>
      {imgList?.map((file, index) => (
        <Tap key={index} role="button" aria-label={`查看第${index + 1}张图片`} onPress={() => show(index)}>
          <Picture
            source={{ uri: getImageURI_compress(file.fileUrl) }}
            contentFit="cover"
            style={styles.cell}
          />
        </Tap>
      ))}
    </View>
  );
});

/** The cover of a post's video, out of which the player grows. */
export const DynamicVideoView = memo(function DynamicVideoView({ dynamic: { postFiles } }: PostProps) {
  const cover = useRef<View>(null);
  const { playVideo } = useVideo();
  // The fallback keeps the destructuring from throwing when the post has no files; `video` is then
  // undefined and nothing is drawn.
  const [video] = postFiles ?? [];
  if (!video) return null;

  // Measured on each press and not once at mounting, because the card moves as its list scrolls.
  // The result arrives in a callback, in window coordinates, so the player starts only after the
  // measurement.
  const play = () =>
    cover.current?.measureInWindow((positionX, positionY, width, height) =>
      playVideo({
        url: video.fileUrl ?? '',
        poster: video.videoCoverUrl ?? '',
        width,
        height,
        positionX,
        positionY,
      }),
    );
  // The ref must reach a native view for the measuring to work. The cover picture fills the frame
  // and comes before the icon, which is therefore painted over it.
  return (
    <Tap
      ref={cover}
      role="button"
      aria-label="播放视频"
      style={[column.indent, styles.cover, isPortrait(video) ? styles.portrait : styles.wideCover]}
      onPress={play}
    >
      <Picture source={{ uri: video.videoCoverUrl }} contentFit="cover" style={StyleSheet.absoluteFill} />
      <Icon name="$dynamic_play" size={px(36)} />
    </Tap>
  );
});

/**
 * The +N mark needs a line height of 92, the side of a square, to centre its text; it appears only
 * with more than three pictures, hence always on a square. The grid's 312 is three cells of 100
 * and two gaps of 6, so a wider cell would break the rows of three.
 */
const styles = StyleSheet.create({
  row: { marginVertical: px(10), flexDirection: 'row', gap: px(8) },
  picture: { borderRadius: px(6), backgroundColor: colors.groundPicture },
  square: { width: px(92), height: px(92) },
  portrait: { width: px(123), height: px(163) },
  landscape: { width: px(123), height: px(130) },
  more: {
    ...StyleSheet.absoluteFill,
    borderRadius: px(6),
    overflow: 'hidden',
    backgroundColor: colors.veil,
    fontSize: px(20),
    lineHeight: px(92),
    color: colors.textOnDark,
    textAlign: 'center',
  },
  footer: {
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.dimDeep,
  },
  footerText: { fontSize: 17, color: colors.textOnDark },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: px(6), width: px(312) },
  cell: { width: px(100), height: px(100), borderRadius: px(10), backgroundColor: colors.groundPicture },
  cover: {
    marginTop: px(10),
    borderRadius: px(8),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundMedia,
  },
  wideCover: { width: px(195), height: px(140) },
});
