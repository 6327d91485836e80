/*
 * Shows a picture behind a fixed square frame and hands back the part inside it. openCropper
 * mounts the dialog through Portal and settles its promise once onEnd runs. Pan, pinch and wheel
 * all write the same shared values, zoom, x and y, and each change is clamped so that the frame
 * stays covered. On confirmation those values are converted from layout units into the picture's
 * own pixels for cropPicture.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { Portal } from '@/fe-design/Portal';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { cropPicture } from '@/platform/pictureFile';
import type { PictureFile } from '@/platform/pictureFile/types';
import { useWheelZoom } from '@/platform/wheelZoom';

interface Picture {
  uri: string;
  width: number;
  height: number;
}

interface CropOptions {
  /** The side of the square that comes out, in pixels. */
  size?: number;
  chooseText?: string;
  cancelText?: string;
}

interface ImageCropperProps extends Required<CropOptions> {
  picture: Picture;
  /** Nothing when the user cancels. */
  onEnd: (cropped?: PictureFile) => void;
}

/**
 * The side of the crop square in layout units, worked out once when the module loads. The
 * clamping, the fit and the pixel conversion all rely on this one value.
 */
const frame = screenWidth - px(30);
const MOST_ZOOM = 5;

/** How far the picture may be moved without leaving a gap in the frame. */
function limit(value: number, side: number, zoom: number) {
  'worklet';
  // The picture is centred, so half of what sticks out is the room on either side. With a frame of
  // 300 and a side of 400, that is 50 at zoom 1 and 250 at zoom 2. The floor of 0 keeps a rounding
  // error from turning the range negative.
  const most = Math.max(0, (side * zoom - frame) / 2);
  return Math.min(most, Math.max(-most, value));
}

function ImageCropper({ picture, size, chooseText, cancelText, onEnd }: ImageCropperProps) {
  const [isWorking, setIsWorking] = useState(false);
  // The shorter side fills the frame.
  const fit = frame / Math.min(picture.width, picture.height);
  const [width, height] = [picture.width * fit, picture.height * fit];
  const zoom = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  // Where the picture stood when the current gesture began; the gesture's updates are measured
  // from here.
  const start = useSharedValue({ zoom: 1, x: 0, y: 0 });

  const zoomTo = (next: number) => {
    'worklet';
    // The zoom has to be set first, because the limits below depend on it. Zooming out shrinks the
    // room to move, so the position is pulled back in the same step and no gap opens.
    zoom.value = Math.min(MOST_ZOOM, Math.max(1, next));
    x.value = limit(x.value, width, zoom.value);
    y.value = limit(y.value, height, zoom.value);
  };
  const remember = () => {
    'worklet';
    start.value = { zoom: zoom.value, x: x.value, y: y.value };
  };
  const move = Gesture.Pan()
    .onStart(remember)
    .onUpdate(({ translationX, translationY }) => {
      // The translation counts from the start of the gesture, so it is added to the remembered
      // position; adding it to the current one would count earlier movement again.
      x.value = limit(start.value.x + translationX, width, zoom.value);
      y.value = limit(start.value.y + translationY, height, zoom.value);
    });
  const pinch = Gesture.Pinch()
    .onStart(remember)
    .onUpdate(({ scale }) => zoomTo(start.value.zoom * scale));
  const area = useWheelZoom((factor) => zoomTo(zoom.value * factor));

  // Moving comes before scaling, so x and y stay in screen units whatever the zoom. The limits and
  // the crop both depend on this order.
  const placed = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: zoom.value }],
  }));

  const crop = async () => {
    setIsWorking(true);
    // Picture pixels per layout unit. For a 3000 pixel shorter side in a frame of 300, fit is 0.1;
    // at zoom 2 each unit covers 5 pixels and the square is 1500 pixels wide.
    const pixels = 1 / (fit * zoom.value);
    const side = Math.floor(frame * pixels);
    // Moving the picture right brings its left part into the frame, hence the minus. With a width
    // of 4000, x at 50 and the numbers above: 2000 - 250 - 750 = 1000.
    const originX = Math.max(0, Math.floor(picture.width / 2 - x.value * pixels - side / 2));
    const originY = Math.max(0, Math.floor(picture.height / 2 - y.value * pixels - side / 2));
    const square = { originX, originY, width: side, height: side };
    // A failed crop ends like a cancelled one, with undefined. The busy state is not reset, since
    // onEnd takes the dialog away.
    onEnd(await cropPicture(picture.uri, square, size, size).catch(() => undefined));
  };

  useHardwardPress(() => {
    onEnd();
    return true;
  });

  return (
    <ModalView aria-label="裁剪图片" style={styles.screen}>
      <GestureDetector gesture={Gesture.Simultaneous(move, pinch)}>
        <View ref={area} style={styles.area}>
          <Animated.View style={[{ width, height }, placed]}>
            <Image source={picture.uri} contentFit="fill" style={{ width, height }} />
          </Animated.View>
          <View style={styles.frame} />
        </View>
      </GestureDetector>
      <View style={styles.buttons}>
        <Pressable role="button" hitSlop={10} onPress={() => onEnd()}>
          <Text style={styles.text}>{cancelText}</Text>
        </Pressable>
        <Pressable role="button" hitSlop={10} disabled={isWorking} onPress={() => void crop()}>
          {isWorking ? <LoadingRotation /> : <Text style={[styles.text, styles.choose]}>{chooseText}</Text>}
        </Pressable>
      </View>
    </ModalView>
  );
}

/** Lets the user choose a square of a picture; nothing when the user cancels. */
export const openCropper = (
  picture: Picture,
  { size = 1200, chooseText = '确认', cancelText = '取消' }: CropOptions = {},
): Promise<PictureFile | undefined> =>
  new Promise((resolve) => {
    // The handler reads key only when the user ends the dialog, by which time add has returned it.
    // If the user cancels during a crop, the promise is already settled and the late result
    // changes nothing.
    const key: number = Portal.add(
      <ImageCropper
        picture={picture}
        size={size}
        chooseText={chooseText}
        cancelText={cancelText}
        onEnd={(cropped) => {
          Portal.remove(key);
          resolve(cropped);
        }}
      />,
    );
  });

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.groundMedia },
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  frame: {
    position: 'absolute',
    pointerEvents: 'none',
    width: frame,
    height: frame,
    borderWidth: 1,
    borderColor: colors.ground,
    // Darkens what the crop leaves out.
    boxShadow: `0 0 0 ${screenHeight}px rgba(0,0,0,0.55)`,
  },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: px(30),
    paddingTop: px(16),
    paddingBottom: px(34),
    backgroundColor: colors.groundMedia,
  },
  text: { fontSize: px(16), color: colors.textOnDark },
  choose: { fontWeight: 'bold', color: colors.brand },
});
