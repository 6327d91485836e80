import { Camera, CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import type { LiveCameraProps } from './types';

/** Whether the camera may be used; asks once when that is open. */
export async function requestCamera(): Promise<boolean> {
  if ((await Camera.getCameraPermissionsAsync()).granted) return true;
  return (await Camera.requestCameraPermissionsAsync()).granted;
}

/** The live picture of the phone's camera. */
export function LiveCamera({ side, isRecorder, onError, ref }: LiveCameraProps) {
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    async takePicture() {
      const picture = await view.current?.takePictureAsync({ quality: 1 });
      if (!picture) throw new Error('no picture');
      return picture;
    },
    async record(onBegin) {
      const { width, height } = Dimensions.get('window');
      const recording = view.current?.recordAsync();
      onBegin();
      const video = await recording;
      if (!video) throw new Error('no recording');
      return { uri: video.uri, isLandscape: width > height };
    },
    stopRecording: () => view.current?.stopRecording(),
    pause: () => void view.current?.pausePreview(),
    resume: () => void view.current?.resumePreview(),
  }));
  return (
    <CameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing={side}
      mode={isRecorder ? 'video' : 'picture'}
      videoQuality="1080p"
      onMountError={onError}
    />
  );
}
