/*
 * Keeps the list of chosen media and draws it, either as a grid with an add cell or as a video in
 * its own proportions. Picks and removals go through change, which updates the list and its kind
 * together and reports the new list to onChoose. The kind is passed to the picker on the next
 * opening, so that later picks match what is there. The upload state comes from outside and only
 * decides what is laid over each item.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { open } from '@/components/media/MediaPicker';
import {
  type MediaKind,
  MediaType,
  type PickedMedia,
  type PickerOptions,
} from '@/components/media/MediaPicker/types';
import { MediaStill } from '@/components/media/MediaStill';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { Uploads } from '../useUploads';
import { GridView } from './GridView';
import { UploadVeil } from './UploadVeil';

interface MediaPickToolProps {
  options?: PickerOptions;
  /** Called with the whole list after each pick and each removal. */
  onChoose?: (list: PickedMedia[]) => void;
  /** Addresses of pictures that are there already. */
  imageList?: readonly string[];
  /** Shows how far each is on its way. */
  uploads?: Uploads;
  /** Opens what is tapped, by its place in the list. */
  onOpen?: (index: number) => void;
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<{ getImage(): PickedMedia[] }>;
}

const MOST = 9;

/**
 * Only the address is known for these, so an equal width and height stand in for the real size.
 */
const given = (uri: string): PickedMedia => ({ filename: '', uri, width: px(130), height: px(130) });

/** Gathers up to nine pictures, or one video. */
export function MediaPickTool({
  options,
  onChoose,
  imageList,
  uploads,
  onOpen,
  containerStyle,
  ref,
}: MediaPickToolProps) {
  const [list, setList] = useState<PickedMedia[]>(() => (imageList ?? []).map(given));
  const [kind, setKind] = useState<MediaKind>(MediaType.mixed);
  // The handle is made anew with each list, so getImage returns the current one.
  useImperativeHandle(ref, () => ({ getImage: () => list }), [list]);

  const lastImages = useRef(imageList);
  useEffect(() => {
    // Compared by identity: the first run is skipped, as the state already holds these images. A
    // different array replaces the whole list, picks included, without calling onChoose, so a
    // parent should keep the same array between renders.
    if (imageList === lastImages.current) return;
    lastImages.current = imageList;
    setList((imageList ?? []).map(given));
  }, [imageList]);

  const change = (next: PickedMedia[], nextKind: MediaKind) => {
    setList(next);
    // An empty list has no kind to hold to, so the next pick may be pictures or a video again.
    setKind(next.length === 0 ? MediaType.mixed : nextKind);
    onChoose?.(next);
  };

  const pickImage = async () => {
    // The caller's maxNum limits a single opening, while the free places limit the total. With 4
    // items and a maxNum of 6, the picker gets 5.
    const free = MOST - list.length;
    const maxNum = Math.min(options?.maxNum ?? MOST, free);
    // The two values after the spread override the caller's. The picker rejects when it is closed
    // without a choice; that becomes undefined and leaves the list as it was.
    const result = await open({ ...options, maxNum, mediaType: kind }).catch(() => undefined);
    if (result)
      change([...list, ...result.data], result.mediaType === 'video' ? MediaType.video : MediaType.image);
  };

  // Removes by place, so of two items with the same address only the tapped one goes.
  const removeImg = (index: number) =>
    change(
      list.filter((_, i) => i !== index),
      kind,
    );

  const isVideo = kind === MediaType.video;
  // Later elements lie on top: the opener over the picture, the veil over both, and the cross
  // last, so that an item can be removed while its upload is running or has failed.
  const draw = (item: PickedMedia, index: number) => {
    // Without uploads no veil is drawn; with them, it stays until the item has a url.
    const { url, hasFailed } = uploads?.stateOf(item) ?? {};
    return (
      <>
        <MediaStill uri={item.uri} type={isVideo ? 'video' : undefined} style={styles.picture} />
        {onOpen && (
          <Pressable
            role="button"
            aria-label={isVideo ? '播放视频' : `查看第${index + 1}张图片`}
            style={styles.open}
            onPress={() => onOpen(index)}
          >
            {isVideo && !!url && <Icon name="$dynamic_play" size={px(40)} />}
          </Pressable>
        )}
        {uploads && !url && <UploadVeil hasFailed={hasFailed} onRetry={() => void uploads.store(item)} />}
        <Pressable role="button" aria-label="移除" style={styles.cross} onPress={() => removeImg(index)}>
          <Icon name="$close" size={px(16)} />
        </Pressable>
      </>
    );
  };

  return (
    <View style={[styles.container, containerStyle]}>
      {isVideo ? (
        list.map((item, index) => {
          const { uri, width, height } = item;
          // An upright video gets the taller box, and the width follows from the proportions: 1080
          // by 1920 becomes px(260) high and 146.25/260 of that wide. This branch has no add cell,
          // so a video stays by itself until it is removed.
          const boxHeight = height > width ? px(260) : px(130);
          return (
            <View key={uri} style={{ height: boxHeight, width: (boxHeight * width) / height }}>
              {draw(item, index)}
            </View>
          );
        })
      ) : (
        <GridView
          restNum={MOST - list.length}
          footer={() => (
            <Pressable role="button" aria-label="添加" style={styles.add} onPress={() => void pickImage()}>
              <Icon name="$icon_addpicture" size={px(48)} />
            </Pressable>
          )}
        >
          {list.map((item, index) => (
            <View key={`${index}${item.uri}`} style={styles.fill}>
              {draw(item, index)}
            </View>
          ))}
        </GridView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flexDirection: 'row', flexWrap: 'wrap', marginTop: px(36), marginBottom: px(20) },
  fill: { flex: 1 },
  picture: { width: '100%', height: '100%', borderRadius: px(8), backgroundColor: colors.groundBox },
  open: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  cross: { position: 'absolute', top: 0, right: 0, padding: px(5) },
  add: {
    flex: 1,
    borderRadius: px(8),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
});
