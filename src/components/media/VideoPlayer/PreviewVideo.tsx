import { useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight } from '@/fe-design/screen';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { useModalFocus } from '@/platform/modalKeys';
import { CustomVideo, type CustomVideoProps, type VideoHandle } from './CustomVideo';

const hideDistance = 0.1 * screenHeight;
/** The overlay follows the finger at a fifth of its pace. */
const DRAG_FACTOR = 0.2;
const maxScale = 0.9;

interface PreviewVideoProps extends Omit<CustomVideoProps, 'ref'> {
  close: () => void;
}

/** A video above every page; a pull up or down closes it. */
export default function PreviewVideo({ close, ...video }: PreviewVideoProps) {
  const layer = useModalFocus();
  const player = useRef<VideoHandle>(null);
  const { top } = useSafeAreaInsets();
  const shift = useSharedValue(0);
  const scale = useSharedValue(1);
  const start = useSharedValue(0);
  const endPlayer = () => player.current?.end();

  useHardwardPress(() => {
    endPlayer();
    close();
    return true;
  });

  const pull = Gesture.Pan()
    .onStart(() => {
      start.value = shift.value;
    })
    .onUpdate(({ translationX, translationY, numberOfPointers }) => {
      if (numberOfPointers !== 1 || Math.abs(translationY) <= Math.abs(translationX)) return;
      shift.value = (start.value + translationY) * DRAG_FACTOR;
      const distance = Math.abs(start.value) + Math.abs(translationY);
      scale.value = Math.max(maxScale, screenHeight / (screenHeight + distance * 0.5));
    })
    .onEnd(({ translationX, translationY }) => {
      if (Math.abs(translationY) <= Math.abs(translationX)) return;
      const isClosing = Math.abs(start.value) + Math.abs(translationY) >= hideDistance;
      if (isClosing) scheduleOnRN(endPlayer);
      scale.value = withTiming(1);
      shift.value = withTiming(0, undefined, () => {
        if (isClosing) scheduleOnRN(close);
      });
    });

  const moving = useAnimatedStyle(() => ({
    transform: [{ translateY: shift.value }, { scale: scale.value }],
  }));

  return (
    <GestureDetector gesture={pull}>
      <Animated.View ref={layer} role="dialog" aria-modal aria-label="视频" style={[styles.layer, moving]}>
        <CustomVideo ref={player} {...video} />
        <Pressable
          role="button"
          aria-label="关闭"
          style={[styles.close, { top: top + px(40) }]}
          onPress={() => {
            endPlayer();
            setTimeout(close);
          }}
        >
          <Icon name="$icon_common_close_white" size={16} />
        </Pressable>
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, elevation: 1000 },
  close: {
    position: 'absolute',
    left: px(10),
    width: px(35),
    height: px(35),
    borderRadius: px(18),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.veil,
  },
});
