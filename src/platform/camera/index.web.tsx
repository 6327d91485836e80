import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, unstable_createElement } from 'react-native';
import type { LiveCameraProps } from './types';

/** Whether the camera may be used; the browser asks once when that is open. */
export async function requestCamera(): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    stop(stream);
    return true;
  } catch {
    return false;
  }
}

function stop(stream?: MediaStream) {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

/** The live picture of the computer's camera. */
export function LiveCamera({ side, isRecorder, onError, ref }: LiveCameraProps) {
  const view = useRef<HTMLVideoElement>(null);
  const stream = useRef<MediaStream>(undefined);
  const recorder = useRef<MediaRecorder>(undefined);
  const reportError = useRef(onError);
  reportError.current = onError;

  useEffect(() => {
    let isOpen = true;
    const facingMode = side === 'front' ? 'user' : 'environment';
    navigator.mediaDevices
      .getUserMedia({ video: { facingMode }, audio: isRecorder })
      // Some computers have a camera, but no microphone.
      .catch(() => navigator.mediaDevices.getUserMedia({ video: { facingMode } }))
      .then((opened) => {
        if (!isOpen) return stop(opened);
        stream.current = opened;
        if (view.current) view.current.srcObject = opened;
      })
      .catch(() => isOpen && reportError.current());
    return () => {
      isOpen = false;
      stop(stream.current);
    };
  }, [side, isRecorder]);

  useImperativeHandle(ref, () => ({
    async takePicture() {
      const video = view.current;
      if (!video?.videoWidth) throw new Error('no picture');
      const canvas = document.createElement('canvas');
      [canvas.width, canvas.height] = [video.videoWidth, video.videoHeight];
      canvas.getContext('2d')?.drawImage(video, 0, 0);
      const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 1));
      if (!picture) throw new Error('no picture');
      return { uri: URL.createObjectURL(picture), width: canvas.width, height: canvas.height };
    },
    async record(onBegin) {
      if (!stream.current) throw new Error('no camera');
      const parts: Blob[] = [];
      const running = new MediaRecorder(stream.current);
      recorder.current = running;
      const ended = new Promise((resolve) => {
        running.onstop = resolve;
      });
      running.ondataavailable = ({ data }) => parts.push(data);
      running.onstart = onBegin;
      running.start();
      await ended;
      const uri = URL.createObjectURL(new Blob(parts, { type: running.mimeType }));
      return { uri, isLandscape: (view.current?.videoWidth ?? 0) > (view.current?.videoHeight ?? 0) };
    },
    stopRecording: () => recorder.current?.state === 'recording' && recorder.current.stop(),
    pause: () => view.current?.pause(),
    resume: () => void view.current?.play(),
  }));

  return unstable_createElement('video', {
    ref: view,
    autoPlay: true,
    muted: true,
    playsInline: true,
    style: [StyleSheet.absoluteFill, styles.video],
  });
}

const styles = StyleSheet.create({ video: { width: '100%', height: '100%', objectFit: 'cover' } as object });
