import { useLatest } from 'ahooks';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, unstable_createElement } from 'react-native';
import type { CodeCameraProps, LiveCameraProps } from './types';

/** Whether there is a camera that may be used without a question. */
async function isAllowed() {
  // Not every browser tells about its cameras.
  const permission = await navigator.permissions
    .query({ name: 'camera' as PermissionName })
    .catch(() => undefined);
  if (permission?.state !== 'granted') return false;
  return (await navigator.mediaDevices.enumerateDevices()).some(({ kind }) => kind === 'videoinput');
}

/** Whether the camera may be used; the browser asks once when that is open. */
export async function requestCamera(): Promise<boolean> {
  try {
    // To open the camera only for an answer takes a phone up to a second.
    if (await isAllowed()) return true;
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
    // The browser refuses when it is paused again while it starts.
    resume: () => void view.current?.play().catch(() => {}),
  }));

  return unstable_createElement('video', { ref: view, ...videoProps });
}

/** Codes are looked for so long after the last look. */
const REST_MS = 80;
/** A look that failed, because the reader couldn't be loaded, is repeated after this. */
const RETRY_MS = 1000;
/** A code that fills a third of the view is still sharp at this size. */
const LONGEST_SIDE = 800;

/** What of the camera's picture is in sight, small enough to be read quickly. */
function visiblePicture(video: HTMLVideoElement, canvas: HTMLCanvasElement): ImageData | undefined {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
  // A page that is hidden has no size.
  if (!videoWidth || !clientWidth) return undefined;
  const cover = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  const [width, height] = [clientWidth / cover, clientHeight / cover];
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  [canvas.width, canvas.height] = [width * scale, height * scale];
  const context = canvas.getContext('2d', { willReadFrequently: true });
  const [left, top] = [(videoWidth - width) / 2, (videoHeight - height) / 2];
  context?.drawImage(video, left, top, width, height, 0, 0, canvas.width, canvas.height);
  return context?.getImageData(0, 0, canvas.width, canvas.height);
}

const setTorch = (track: MediaStreamTrack | undefined, isLit: boolean) =>
  // A camera without one refuses.
  track?.applyConstraints({ advanced: [{ torch: isLit } as MediaTrackConstraintSet] }).catch(() => {});

/** The picture of the camera at the back, in which codes are read. */
export function CodeCamera({ isTorchLit, onReady, onCode }: CodeCameraProps) {
  const view = useRef<HTMLVideoElement>(null);
  const track = useRef<MediaStreamTrack>(undefined);
  const latest = useLatest({ isTorchLit, onReady, onCode });

  useEffect(() => {
    let isOpen = true;
    let timer: ReturnType<typeof setTimeout>;
    const canvas = document.createElement('canvas');
    const look = async () => {
      let rest = REST_MS;
      try {
        const picture = view.current && visiblePicture(view.current, canvas);
        const text = picture && (await (await import('./readCode')).readCode(picture));
        if (text && isOpen) await latest.current.onCode(text);
      } catch {
        rest = RETRY_MS;
      }
      if (isOpen) timer = setTimeout(look, rest);
    };
    const open = async () => {
      const video = { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } };
      const stream = await navigator.mediaDevices.getUserMedia({ video });
      if (!isOpen || !view.current) return stop(stream);
      view.current.srcObject = stream;
      track.current = stream.getVideoTracks()[0];
      latest.current.onReady({ hasTorch: 'torch' in (track.current?.getCapabilities?.() ?? {}) });
      if (latest.current.isTorchLit) void setTorch(track.current, true);
      void look();
    };
    // The page goes on without a camera.
    open().catch(() => {});
    return () => {
      isOpen = false;
      clearTimeout(timer);
      track.current?.stop();
    };
  }, [latest]);
  useEffect(() => void setTorch(track.current, isTorchLit), [isTorchLit]);

  return unstable_createElement('video', { ref: view, ...videoProps });
}

const styles = StyleSheet.create({ video: { width: '100%', height: '100%', objectFit: 'cover' } as object });

const videoProps = {
  autoPlay: true,
  muted: true,
  playsInline: true,
  style: [StyleSheet.absoluteFill, styles.video],
};
