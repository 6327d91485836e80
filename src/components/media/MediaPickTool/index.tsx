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
import { GridView } from './GridView';

interface MediaPickToolProps {
  options?: PickerOptions;
  /** Called with the whole list after each pick and each removal. */
  onChoose?: (list: PickedMedia[]) => void;
  /** Addresses of pictures that are there already. */
  imageList?: readonly string[];
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<{ getImage(): PickedMedia[] }>;
}

const MOST = 9;

const given = (uri: string): PickedMedia => ({ filename: '', uri, width: px(130), height: px(130) });

/** Gathers up to nine pictures, or one video. */
export function MediaPickTool({ options, onChoose, imageList, containerStyle, ref }: MediaPickToolProps) {
  const [list, setList] = useState<PickedMedia[]>(() => (imageList ?? []).map(given));
  const [kind, setKind] = useState<MediaKind>(MediaType.mixed);
  useImperativeHandle(ref, () => ({ getImage: () => list }), [list]);

  const lastImages = useRef(imageList);
  useEffect(() => {
    if (imageList === lastImages.current) return;
    lastImages.current = imageList;
    setList((imageList ?? []).map(given));
  }, [imageList]);

  const change = (next: PickedMedia[], nextKind: MediaKind) => {
    setList(next);
    setKind(next.length === 0 ? MediaType.mixed : nextKind);
    onChoose?.(next);
  };

  const pickImage = async () => {
    const free = MOST - list.length;
    const maxNum = Math.min(options?.maxNum ?? MOST, free);
    const result = await open({ ...options, maxNum, mediaType: kind }).catch(() => undefined);
    if (result)
      change([...list, ...result.data], result.mediaType === 'video' ? MediaType.video : MediaType.image);
  };

  const removeImg = (index: number) =>
    change(
      list.filter((_, i) => i !== index),
      kind,
    );

  const cross = (index: number) => (
    <Pressable role="button" aria-label="移除" style={styles.cross} onPress={() => removeImg(index)}>
      <Icon name="$close" size={px(16)} />
    </Pressable>
  );

  return (
    <View style={[styles.container, containerStyle]}>
      {kind === MediaType.video ? (
        list.map(({ uri, width, height }, index) => {
          const boxHeight = height > width ? px(260) : px(130);
          return (
            <View key={uri} style={{ height: boxHeight, width: (boxHeight * width) / height }}>
              <MediaStill uri={uri} type="video" style={styles.picture} />
              {cross(index)}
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
          {list.map(({ uri }, index) => (
            <View key={`${index}${uri}`} style={styles.fill}>
              <MediaStill uri={uri} style={styles.picture} />
              {cross(index)}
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
  cross: { position: 'absolute', top: 0, right: 0, padding: px(5) },
  add: {
    flex: 1,
    borderRadius: px(8),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.groundBox,
  },
});
