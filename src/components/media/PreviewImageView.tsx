import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { SlideInDown } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Gallery } from 'react-native-zoom-toolkit';
import type { PreviewRequest } from '@/components/media/usePreviewImages';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { systemToast } from '@/platform/alert';
import { savePicture } from '@/services/album';

interface Props extends PreviewRequest {
  close(): void;
}

function saveImage(uri: string) {
  savePicture(uri).then(
    (saved) => saved?.success && systemToast('保存成功'),
    () => systemToast('保存失败，请稍后重试'),
  );
}

/** A gallery that closes by a tap on the picture, or by pulling it down. */
export default function PreviewImageView({
  images,
  imageIndex,
  enableSheet = true,
  renderFooter,
  close,
}: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const [current, setCurrent] = useState(imageIndex);
  const [isSheetShown, setIsSheetShown] = useState(false);
  useHardwardPress(() => {
    close();
    return true;
  });

  const save = () => {
    setIsSheetShown(false);
    const picture = images[current];
    if (picture) saveImage(picture.uri);
  };

  return (
    <ModalView aria-label="图片预览" style={styles.screen}>
      <Gallery
        data={[...images]}
        initialIndex={imageIndex}
        onIndexChange={setCurrent}
        onTap={close}
        longPressDuration={200}
        onLongPress={() => setIsSheetShown(enableSheet)}
        onSwipe={(direction) => direction === 'down' && close()}
        renderItem={({ uri }) => <Image source={{ uri }} contentFit="contain" style={styles.picture} />}
      />
      <Pressable
        role="button"
        aria-label="关闭"
        hitSlop={10}
        style={[styles.close, { top: top + px(10) }]}
        onPress={close}
      >
        <Icon name="$icon_page_close_white" size={px(24)} />
      </Pressable>
      {renderFooter && (
        <View style={[styles.ownFooter, { paddingBottom: bottom }]}>
          {renderFooter(current, images.length)}
        </View>
      )}
      {!renderFooter && images.length > 1 && (
        <View style={[styles.footer, { paddingBottom: bottom }]}>
          <Text style={styles.counter}>
            {current + 1} / {images.length}
          </Text>
        </View>
      )}
      {isSheetShown && (
        <Pressable aria-label="取消" style={styles.dim} onPress={() => setIsSheetShown(false)}>
          <Animated.View
            entering={SlideInDown.duration(200)}
            style={[styles.sheet, { paddingBottom: bottom }]}
          >
            <Pressable role="button" style={styles.choice} onPress={save}>
              <Text style={styles.choiceText}>保存图片</Text>
            </Pressable>
            <Pressable role="button" style={styles.choice} onPress={() => setIsSheetShown(false)}>
              <Text style={[styles.choiceText, styles.cancel]}>取消</Text>
            </Pressable>
          </Animated.View>
        </Pressable>
      )}
    </ModalView>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.groundMedia },
  picture: { width: screenWidth, height: screenHeight },
  close: { position: 'absolute', right: px(15) },
  footer: { position: 'absolute', bottom: 0, width: '100%', backgroundColor: 'rgba(0,0,0,0.6)' },
  ownFooter: { position: 'absolute', bottom: 0, width: '100%' },
  counter: { paddingVertical: px(10), fontSize: px(16), color: colors.textOnDark, textAlign: 'center' },
  dim: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    paddingHorizontal: px(10),
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  sheet: { height: 150, gap: 5 },
  choice: {
    height: px(50),
    justifyContent: 'center',
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
  choiceText: { fontSize: px(16), color: colors.text, textAlign: 'center' },
  cancel: { color: 'orangered' },
});
