import { useMemoizedFn } from 'ahooks';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { open } from '@/components/media/MediaPicker';
import { type MediaKind, MediaType } from '@/components/media/MediaPicker/types';
import { GridView } from '@/components/media/MediaPickTool/GridView';
import { MediaStill } from '@/components/media/MediaStill';
import { storeFrame } from '@/components/media/storeFrame';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { guid } from '@/services/guid';
import { uploadAll } from '@/services/upload';
import type { PostMedia } from './editorState';

const MOST = 9;

/** The list as it is then; uploads end long after the tap that began them. */
type SetMedia = (change: (media: PostMedia[]) => PostMedia[]) => void;

/** Stores a file while the user goes on writing. */
export async function storeMedia({ key, uri, type, filename }: PostMedia, setMedia: SetMedia) {
  const mark = (facts: Partial<PostMedia>) =>
    setMedia((media) => media.map((item) => (item.key === key ? { ...item, ...facts } : item)));
  mark({ hasFailed: false });
  const [[url], coverUrl] = await Promise.all([
    uploadAll([{ uri, type, fileName: filename }]),
    type === 'video' ? storeFrame(uri) : undefined,
  ]);
  mark(url ? { url, coverUrl } : { hasFailed: true });
}

const Uploading = () => (
  <View style={styles.veil}>
    <LoadingRotation loading />
    <Text style={styles.veilText}>正在上传</Text>
  </View>
);

/** Up to nine pictures, or one video. */
export function ImagePicker({ media, setMedia }: { media: PostMedia[]; setMedia: SetMedia }) {
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const [first] = media;
  const isVideo = first?.type === 'video';

  const pick = useMemoizedFn(async () => {
    let kind: MediaKind = MediaType.mixed;
    if (first) kind = isVideo ? MediaType.video : MediaType.image;
    const result = await open({
      assetType: 'All',
      maxNum: MOST - media.length,
      maxVideo: 1,
      mediaType: kind,
      quality: 1,
    }).catch(() => undefined);
    if (!result) return;
    const picked = result.data.map((item): PostMedia => ({ ...item, key: guid() }));
    setMedia((known) => [...known, ...picked]);
    for (const item of picked) void storeMedia(item, setMedia);
  });

  const cross = ({ key }: PostMedia) => (
    <Pressable
      role="button"
      aria-label="移除"
      hitSlop={px(6)}
      style={styles.cross}
      onPress={() => setMedia((known) => known.filter((item) => item.key !== key))}
    >
      <Icon name="$close" size={px(16)} />
    </Pressable>
  );

  if (first && isVideo) {
    const { uri, width, height, url } = first;
    const boxHeight = height > width ? px(260) : px(130);
    return (
      <View style={{ height: boxHeight, width: (boxHeight * width) / height }}>
        <Pressable
          role="button"
          aria-label="播放视频"
          style={styles.cell}
          onPress={() => playVideo({ url: uri })}
        >
          <MediaStill uri={uri} type="video" style={styles.picture} />
          {url ? (
            <View style={styles.play}>
              <Icon name="$dynamic_play" size={px(40)} />
            </View>
          ) : (
            <Uploading />
          )}
        </Pressable>
        {cross(first)}
      </View>
    );
  }
  return (
    <GridView
      restNum={MOST - media.length}
      footer={() => (
        <Pressable role="button" aria-label="添加图片或视频" style={styles.add} onPress={() => void pick()}>
          <Icon name="$icon_addpicture" size={px(48)} />
        </Pressable>
      )}
    >
      {media.map((item, imageIndex) => (
        <View key={item.key} style={styles.cell}>
          <Pressable
            role="button"
            aria-label={`查看第${imageIndex + 1}张图片`}
            style={styles.cell}
            onPress={() => previewImagesShow({ images: media, imageIndex, enableSheet: false })}
          >
            <MediaStill uri={item.uri} style={styles.picture} />
            {!item.url && <Uploading />}
          </Pressable>
          {cross(item)}
        </View>
      ))}
    </GridView>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1 },
  picture: { width: '100%', height: '100%', borderRadius: px(8), backgroundColor: colors.groundBox },
  add: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(8),
    backgroundColor: colors.groundBox,
  },
  cross: { position: 'absolute', top: px(5), right: px(5) },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(6),
    borderRadius: px(8),
    backgroundColor: colors.veil,
  },
  veilText: { fontSize: px(11), color: colors.textOnDark },
  play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
