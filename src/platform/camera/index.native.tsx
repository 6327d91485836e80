/*
 * Asks for camera and microphone, and shows the camera's picture for taking pictures and videos or
 * for reading QR codes. `LiveCamera` asks by itself and draws nothing until the camera is granted;
 * before that, `takePicture` and `record` reject and the other calls do nothing. `CodeCamera`
 * doesn't ask, so permission has to be settled before it is drawn, for which there is
 * `requestCamera`.
 */
import { Camera, CameraView } from 'expo-camera';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import type { CodeCameraProps, LiveCameraProps } from './types';

/** Whether the camera may be used; asks once when that is open. */
export async function requestCamera(): Promise<boolean> {
  if ((await Camera.getCameraPermissionsAsync()).granted) return true;
  return (await Camera.requestCameraPermissionsAsync()).granted;
}

/** The live picture of the phone's camera. */
export function LiveCamera({ side, isRecorder, onError, ref }: LiveCameraProps) {
  const view = useRef<CameraView>(null);
  const [allowed, setAllowed] = useState({ camera: false, microphone: false });
  const reportError = useRef(onError);
  // Renewed with each drawing, so the effect reaches the latest handler without having to run, and
  // ask, again when it changes.
  reportError.current = onError;

  useEffect(() => {
    let isOpen = true;
    const ask = async () => {
      const camera = await requestCamera();
      // Asked for only after the camera has been answered, and only for videos. A refusal is no
      // error: the video is then recorded without sound.
      const microphone = isRecorder && (await Camera.requestMicrophonePermissionsAsync()).granted;
      // The answer may come after the component is gone or `isRecorder` has changed; it is dropped
      // then.
      if (!isOpen) return;
      setAllowed({ camera, microphone });
      if (!camera) reportError.current();
    };
    ask().catch(() => isOpen && reportError.current());
    return () => {
      isOpen = false;
    };
  }, [isRecorder]);

  useImperativeHandle(ref, () => ({
    async takePicture() {
      const picture = await view.current?.takePictureAsync({ quality: 1 });
      if (!picture) throw new Error('no picture');
      return picture;
    },
    async record(onBegin) {
      // Read before the recording starts, so turning the phone midway doesn't change the answer.
      const { width, height } = Dimensions.get('window');
      // This promise settles only when the recording ends. It is therefore held while `onBegin` is
      // told, and awaited afterwards.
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
  if (!allowed.camera) return null;
  return (
    <CameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing={side}
      mode={isRecorder ? 'video' : 'picture'}
      videoQuality="1080p"
      mute={!allowed.microphone}
      onMountError={onError}
    />
  );
}

/** The picture of the camera at the back, in which codes are read. */
export const CodeCamera = ({ isTorchLit, onReady, onCode }: CodeCameraProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    facing="back"
    enableTorch={isTorchLit}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => void onCode(data)}
    onCameraReady={() => onReady({ hasTorch: true })}
  />
);
