import { getThumbnailAsync } from 'expo-video-thumbnails';
import type { VideoCover } from './types';

/** The very first frame is often black. */
const COVER_MS = 100;

export const videoCover: VideoCover = async (uri, atMs = COVER_MS) =>
  (await getThumbnailAsync(uri, { time: atMs })).uri;
