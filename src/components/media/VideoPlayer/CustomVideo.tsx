import { useEvent } from 'expo';
import { Image } from 'expo-image';
import { useVideoPlayer, VideoView } from 'expo-video';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import type { VideoRequest } from '@/components/media/useVideo';
import { LoadingRotation } from '@/components/overlays/LoadingRotation';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { screenHeight, screenWidth } from '@/fe-design/screen';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { lockToLandscape, lockToPortrait } from '@/platform/orientation';
import { saveVideo } from '@/services/album';

export interface VideoHandle {
  /** Stops the player and lets it shrink back to its thumbnail. */
  end(): boolean;
}

export interface CustomVideoProps extends VideoRequest {
  ref?: Ref<VideoHandle>;
}

const GROW_MS = 400;
const HOLD_MS = 800;
const progressWidth = screenWidth - px(30);
const KNOB_RADIUS = px(4);
/** An exact 0 means that the video has ended, so a drag never reaches it. */
const LEAST_PROGRESS = 0.00001;

/** Plays one video full screen. */
export function CustomVideo({
  url,
  poster,
  width,
  height,
  positionX = 0,
  positionY = 0,
  ref,
}: CustomVideoProps) {
  const { bottom } = useSafeAreaInsets();
  const { toast } = useToast();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const [hasControls, setHasControls] = useState(false);
  const [isFullScreen, setIsFullScreen] = useState(false);
  /** While the video is paused, and from a drag on until it next plays. */
  const [hasKnob, setHasKnob] = useState(false);
  const isSheetOpen = useRef(false);
  const isDragging = useRef(false);
  const hasEnded = useRef(false);

  const player = useVideoPlayer(url, (made) => {
    made.timeUpdateEventInterval = 0.1;
    made.staysActiveInBackground = false;
  });
  const { isPlaying } = useEvent(player, 'playingChange', { isPlaying: player.playing });
  useEffect(() => setHasKnob(!isPlaying), [isPlaying]);
  const { status } = useEvent(player, 'statusChange', { status: player.status });

  const slider = useSharedValue(0);
  const boxWidth = useSharedValue(width ?? screenWidth);
  const boxHeight = useSharedValue(height ?? screenHeight);
  const shiftX = useSharedValue(0);
  const shiftY = useSharedValue(0);
  /** From 0 to 1, how far the video itself has turned on its side. */
  const tilt = useSharedValue(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the player grows once, when it opens.
  useEffect(() => {
    void lockToPortrait();
    player.play();
    const grow = { duration: GROW_MS };
    boxWidth.value = withTiming(screenWidth, grow);
    boxHeight.value = withTiming(screenHeight, grow);
    shiftX.value = withTiming(-positionX, grow);
    shiftY.value = withTiming(-positionY, grow, (isDone) => {
      if (isDone) scheduleOnRN(setHasControls, true);
    });
    return () => void lockToPortrait();
  }, []);

  useEffect(() => {
    const progress = player.addListener('timeUpdate', ({ currentTime }) => {
      if (player.duration && !isDragging.current)
        slider.value = (currentTime / player.duration) * progressWidth;
    });
    const end = player.addListener('playToEnd', () => {
      player.pause();
      player.currentTime = 0;
      slider.value = 0;
    });
    return () => {
      progress.remove();
      end.remove();
    };
  }, [player, slider]);

  useImperativeHandle(ref, () => ({
    end() {
      if (hasEnded.current) return true;
      hasEnded.current = true;
      void lockToPortrait();
      setHasControls(false);
      player.pause();
      tilt.value = withTiming(0);
      if (width && height) {
        boxWidth.value = withTiming(width);
        boxHeight.value = withTiming(height);
        shiftX.value = withTiming(0);
        shiftY.value = withTiming(0);
      }
      return true;
    },
  }));

  const toggle = () => (player.playing ? player.pause() : player.play());

  const offerToSave = () => {
    player.pause();
    if (isSheetOpen.current) return;
    isSheetOpen.current = true;
    const close = () => {
      isSheetOpen.current = false;
      actionSheetHide();
    };
    const save = async () => {
      close();
      const result = await saveVideo(url).catch(() => undefined);
      if (result?.success) toast('已保存至相册');
    };
    actionSheetShow({
      actionItems: [{ id: 1, label: '保存视频', onPress: () => void save() }],
      onCancel: close,
    });
  };

  const hold = () => {
    isDragging.current = true;
    setHasKnob(true);
  };
  const seek = (place: number) => {
    isDragging.current = false;
    player.currentTime = Number(((place / progressWidth) * player.duration).toFixed(2));
  };
  const start = useSharedValue(0);
  const drag = Gesture.Pan()
    .onStart(() => {
      start.value = slider.value;
      scheduleOnRN(hold);
    })
    .onUpdate(({ translationX }) => {
      slider.value = Math.min(progressWidth, Math.max(LEAST_PROGRESS, start.value + translationX));
    })
    .onEnd(() => scheduleOnRN(seek, slider.value));

  const turn = async () => {
    const isLandscape = !isFullScreen;
    setIsFullScreen(isLandscape);
    const grow = { duration: GROW_MS };
    boxWidth.value = withTiming(isLandscape ? screenHeight : screenWidth, grow);
    boxHeight.value = withTiming(isLandscape ? screenWidth : screenHeight, grow);
    const hasTurned = await (isLandscape ? lockToLandscape() : lockToPortrait());
    // Where the screen stays upright, the video lies down in it.
    tilt.value = withTiming(isLandscape && !hasTurned ? 1 : 0, grow);
  };

  const boxStyle = useAnimatedStyle(() => ({
    width: boxWidth.value,
    height: boxHeight.value,
    transform: [
      { translateX: shiftX.value + (tilt.value * (screenWidth - boxWidth.value)) / 2 },
      { translateY: shiftY.value + (tilt.value * (screenHeight - boxHeight.value)) / 2 },
      { rotate: `${tilt.value * 90}deg` },
    ],
  }));
  const fillStyle = useAnimatedStyle(() => ({ width: slider.value }));
  const knobStyle = useAnimatedStyle(() => ({ transform: [{ translateX: slider.value - KNOB_RADIUS }] }));
  const isBuffering = status === 'loading' || status === 'idle';

  return (
    <View style={StyleSheet.absoluteFill}>
      <Animated.View style={[styles.box, { left: positionX, top: positionY }, boxStyle]}>
        <Pressable
          style={styles.fill}
          role="button"
          aria-label={isPlaying ? '暂停' : '播放'}
          delayLongPress={HOLD_MS}
          onPress={toggle}
          onLongPress={offerToSave}
        >
          {!!poster && isBuffering && (
            <Image source={poster} contentFit="contain" style={StyleSheet.absoluteFill} />
          )}
          <VideoView
            player={player}
            nativeControls={false}
            contentFit="contain"
            // Android draws no other kind smaller or turned.
            surfaceType="textureView"
            style={styles.fill}
          />
          <View style={styles.symbol}>
            {isPlaying || isBuffering ? (
              isBuffering && <LoadingRotation size={40} />
            ) : (
              <Icon name="$icon_article_play" size={px(40)} />
            )}
          </View>
        </Pressable>
      </Animated.View>
      {hasControls && (
        <>
          <Pressable
            role="button"
            aria-label={isFullScreen ? '退出全屏' : '全屏'}
            style={[styles.fullScreen, { bottom: bottom + px(56) }]}
            onPress={() => void turn()}
          >
            <Icon name="$video_full_screen" size={px(20)} />
          </Pressable>
          <GestureDetector gesture={drag}>
            <View style={[styles.progress, { bottom: bottom + px(30) }]}>
              <View style={styles.track} />
              <Animated.View style={[styles.track, hasKnob ? styles.white : styles.grey, fillStyle]} />
              {hasKnob && <Animated.View style={[styles.knob, knobStyle]} />}
            </View>
          </GestureDetector>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', backgroundColor: colors.groundMedia, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  symbol: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    alignItems: 'center',
    justifyContent: 'center',
  },
  fullScreen: {
    position: 'absolute',
    right: px(15),
    width: px(30),
    height: px(30),
    borderRadius: px(15),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  progress: {
    position: 'absolute',
    left: px(15),
    width: progressWidth,
    height: px(20),
    justifyContent: 'center',
  },
  track: {
    position: 'absolute',
    left: 0,
    width: '100%',
    height: 2,
    borderRadius: 1,
    backgroundColor: 'rgba(255,255,255,0.3)',
  },
  grey: { backgroundColor: 'rgba(255,255,255,0.6)' },
  white: { backgroundColor: colors.ground },
  knob: {
    position: 'absolute',
    left: 0,
    width: px(8),
    height: px(8),
    borderRadius: px(4),
    backgroundColor: colors.ground,
  },
});
