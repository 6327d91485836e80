/*
 * Takes one photo or one video on a full-screen camera and passes it to `onResult`. A press goes
 * through useShutter(), which calls shoot() when the camera is free and stopRecording() during a
 * film. A photo goes from takePicture() to the preview or, with `cropping`, to the cropper; a film
 * goes from record() to the preview. `state` decides what is drawn, while the `isRecording` ref
 * tells callbacks what is true right now, so the two have to change together. `isOpen` keeps late
 * results from a closed screen.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { cancelAnimation, Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { openCropper } from '@/components/media/ImageCropper';
import { previewImage, previewVideo } from '@/components/media/MediaReview';
import { ModalView } from '@/components/overlays/ModalView';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useHardwardPress } from '@/hooks/useHardwardPress';
import { Icon } from '@/icons/Icon';
import { LiveCamera } from '@/platform/camera';
import type { LiveCameraHandle } from '@/platform/camera/types';
import { fileSize } from '@/platform/fileSize';
import { CameraMode, ProgressRing, SwitchBar, Timer } from './parts';
import { useShutter } from './useShutter';

export const CameraState = { RECORDING: 0, FREE: 1 } as const;

export interface CameraShot {
  uri: string;
  width: number;
  height: number;
  fileSize: number;
  type: 'image' | 'video';
}

export interface CameraProps {
  onClose: () => void;
  onResult: (shot: CameraShot) => void;
  enablePhoto: boolean;
  enableVideo: boolean;
  /** A photo is cut to a square before it is handed on. */
  cropping?: boolean;
  /** The longest recording, in ms. */
  maxDuration?: number;
}

/**
 * The dimensions reported for a video. Only its orientation is read from the recording.
 */
const [LONG_SIDE, SHORT_SIDE] = [1920, 1080];

/** The app's own camera: one photo or one video, looked at before it is handed on. */
export default function CameraScreen({
  onClose,
  onResult,
  enablePhoto,
  enableVideo,
  cropping,
  maxDuration = 300_000,
}: CameraProps) {
  const camera = useRef<LiveCameraHandle>(null);
  const [side, setSide] = useState<'back' | 'front'>('back');
  // Photo comes first when both are enabled.
  const [mode, setMode] = useState<number>(enablePhoto ? CameraMode.PICTURE : CameraMode.RECORD);
  const [state, setState] = useState<number>(CameraState.FREE);
  const [hasFailed, setHasFailed] = useState(false);
  // A ref changes at once, while a callback made in an earlier render would still see that
  // render's `state`.
  const isRecording = useRef(false);
  const isOpen = useRef(true);
  const progress = useSharedValue(0);
  const { toastError } = useToast();

  // What a closing camera still delivers is nobody's shot any more.
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  useHardwardPress(() => {
    onClose();
    return true;
  });

  // The live picture rests while the shot is looked at and resumes whatever the answer. A refused
  // shot is dropped and the camera is ready for the next one.
  const review = (shot: CameraShot) => {
    camera.current?.pause();
    const show = shot.type === 'video' ? previewVideo : previewImage;
    show(shot, (isAccepted) => {
      camera.current?.resume();
      if (isAccepted) onResult(shot);
    });
  };

  const takePicture = async () => {
    const picture = await camera.current?.takePicture();
    // There is nothing to go on with when no picture came or the screen closed while it was being
    // taken.
    if (!picture || !isOpen.current) return;
    const { uri, width, height } = picture;
    const shot: CameraShot = { uri, width, height, fileSize: await fileSize(uri), type: 'image' };
    if (!cropping) return review(shot);
    camera.current?.pause();
    // The longer side sets the size: 3000 by 4000 gives 4000. When both are 0 the result is
    // undefined, so the cropper is given no size of 0.
    const size = Math.max(width, height) || undefined;
    const cropped = await openCropper(shot, { size, chooseText: '保存' });
    camera.current?.resume();
    // The cropper's values replace those of the shot, and fields it doesn't return keep the
    // shot's. Without a result the user stays at the camera.
    if (cropped) onResult({ ...shot, ...cropped });
  };

  const stopRecording = () => {
    // Both a press and the full ring can end a film. Whichever comes second finds the flag cleared
    // and does nothing.
    if (!isRecording.current) return;
    isRecording.current = false;
    camera.current?.stopRecording();
    // The cancelled animation calls back with `isFull` false, so it doesn't ask for another stop.
    // The ring then runs back to empty within 100 ms.
    cancelAnimation(progress);
    progress.value = withTiming(0, { duration: 100 });
    setState(CameraState.FREE);
  };

  const record = async () => {
    // Set before the camera is asked, so that a stop during its start isn't ignored by
    // stopRecording().
    isRecording.current = true;
    setState(CameraState.RECORDING);
    const recording = await camera.current?.record(() => {
      // A slow camera may begin only after the user has stopped it.
      if (!isRecording.current) return;
      // The ring is also the time limit: it goes evenly from 0 to 1 in `maxDuration`, and reaching
      // 1 ends the film. With the default of 300,000 ms it stands at 0.25 after 75 seconds.
      progress.value = withTiming(1, { duration: maxDuration, easing: Easing.linear }, (isFull) => {
        // Animation callbacks run on the UI thread, but stopRecording() uses refs and React state
        // and has to run on the JavaScript thread.
        if (isFull) scheduleOnRN(stopRecording);
      });
    });
    if (!recording || !isOpen.current) return;
    // A film held upright is reported as 1080 by 1920, one held sideways as 1920 by 1080.
    const [width, height] = recording.isLandscape ? [LONG_SIDE, SHORT_SIDE] : [SHORT_SIDE, LONG_SIDE];
    review({ uri: recording.uri, width, height, fileSize: await fileSize(recording.uri), type: 'video' });
  };

  const shoot = () => {
    const take = mode === CameraMode.PICTURE ? takePicture : record;
    // Catches a failure from any step of the shot, including reading the file's size and cropping.
    // Flag and state are both reset, or the next press would count as a stop.
    take().catch(() => {
      if (!isOpen.current) return;
      isRecording.current = false;
      setState(CameraState.FREE);
      toastError('拍摄失败，请重试');
    });
  };
  // While a film runs, the timer takes the place of the mode switch and the lens can't be turned.
  const isFree = state === CameraState.FREE;
  const press = useShutter({ isRecording: !isFree, shoot, stop: stopRecording });

  return (
    <ModalView aria-label="相机" style={styles.screen}>
      <LiveCamera
        ref={camera}
        side={side}
        isRecorder={mode === CameraMode.RECORD}
        onError={() => setHasFailed(true)}
      />
      {hasFailed && <Text style={styles.failure}>没有可用的相机，请检查设备和权限</Text>}
      <View style={styles.controls}>
        {isFree ? (
          <SwitchBar mode={mode} onSwitch={setMode} enablePhoto={enablePhoto} enableVideo={enableVideo} />
        ) : (
          <Timer />
        )}
        <View style={styles.row}>
          <Pressable role="button" aria-label="关闭相机" hitSlop={10} style={styles.close} onPress={onClose}>
            <Icon name="$icon_common_goback" style={styles.down} />
          </Pressable>
          <Pressable
            role="button"
            aria-label={isFree ? '拍摄' : '停止录像'}
            disabled={hasFailed}
            style={styles.shutter}
            onPress={press}
          >
            <ProgressRing progress={progress} />
          </Pressable>
          <Icon
            name="$icon_camera_rotate"
            size={px(25)}
            aria-label="切换镜头"
            onPress={() => isFree && setSide(side === 'back' ? 'front' : 'back')}
          />
        </View>
      </View>
    </ModalView>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: colors.groundMedia },
  failure: {
    position: 'absolute',
    top: '40%',
    width: '100%',
    textAlign: 'center',
    fontSize: px(15),
    color: colors.textOnDark,
  },
  controls: { position: 'absolute', bottom: px(50), width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  close: {
    width: px(25),
    height: px(25),
    borderRadius: px(13),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.line,
  },
  down: { transform: [{ rotate: '-90deg' }] },
  shutter: {
    width: px(70),
    height: px(70),
    borderRadius: px(35),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
});
