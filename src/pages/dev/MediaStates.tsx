/*
 * Keeps one list of picked media and tries the viewers on it. MediaPickTool and the camera both
 * replace that list, and the status text, the image preview and the two video buttons read from
 * it.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import * as Camera from '@/components/media/Camera';
import type { PickedMedia } from '@/components/media/MediaPicker';
import { MediaPickTool } from '@/components/media/MediaPickTool';
import { previewVideo } from '@/components/media/MediaReview';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import { useVideo } from '@/components/media/useVideo';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

export type Params = undefined;

/** The pick grid, and every way to look at what it holds. */
export default function MediaStates() {
  const [list, setList] = useState<PickedMedia[]>([]);
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const thumbnail = useRef<View>(null);
  // The first video in the list, or undefined if there is none, in which case both video buttons
  // do nothing.
  const video = list.find(({ type }) => type === 'video');

  // Measures the view around the button when pressed, so the player gets its current size and its
  // position on the page, even after scrolling. The offsets within the parent are ignored.
  const play = () =>
    thumbnail.current?.measure((_x, _y, width, height, positionX, positionY) => {
      if (video) playVideo({ url: video.uri, width, height, positionX, positionY });
    });

  const shoot = async () => {
    const { data } = await Camera.open();
    // Replaces the picked list instead of adding to it. The code waits for the camera first, so if
    // opening it fails the old list remains.
    setList([{ ...data, filename: '' }]);
  };

  return (
    <View style={styles.page}>
      <Header title="图片与视频" />
      <ScrollView contentContainerStyle={styles.content}>
        <MediaPickTool onChoose={setList} />
        <Text role="status">{list.map(({ filename, type }) => filename || type).join('、') || '未选择'}</Text>
        <Button title="预览图片" onPress={() => previewImagesShow({ images: list, imageIndex: 0 })} />
        <View ref={thumbnail}>
          <Button title="播放视频" onPress={play} />
        </View>
        <Button title="确认视频" onPress={() => video && previewVideo(video)} />
        <Button title="相机" onPress={() => void shoot()} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  content: { padding: px(15), gap: px(10) },
});
