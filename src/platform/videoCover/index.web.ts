/*
 * Loads the video into an element that never joins the page, seeks it, paints the frame on a
 * canvas and returns an object URL for the JPEG.
 */
import type { VideoCover } from './types';

/** The very first frame is often black. */
const COVER_MS = 100;

export const videoCover: VideoCover = async (uri, atMs = COVER_MS) => {
  const video = document.createElement('video');
  video.muted = true;
  // Must be set before `src`: a frame loaded without CORS taints the canvas, and `toBlob` then
  // throws.
  video.crossOrigin = 'anonymous';
  await new Promise((resolve, reject) => {
    video.onseeked = resolve;
    video.onerror = reject;
    video.src = uri;
    // Milliseconds become seconds: 100 gives 0.1.
    video.currentTime = atMs / 1000;
  });
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [video.videoWidth, video.videoHeight];
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  const frame = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg'));
  if (!frame) throw new Error('no frame');
  return URL.createObjectURL(frame);
};
