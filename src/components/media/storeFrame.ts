import { withTimeout } from 'es-toolkit/promise';
import { videoCover } from '@/platform/videoCover';
import { uploadAll } from '@/services/upload';

/** A video that never comes brings no error either. */
const LONGEST_WAIT_MS = 20_000;

/** Stores a frame of a video, of its beginning or so many ms later, and gives its address; nothing when there is none to be had. */
export async function storeFrame(uri: string, atMs?: number) {
  const frame = await withTimeout(() => videoCover(uri, atMs), LONGEST_WAIT_MS).catch(() => undefined);
  if (!frame) return undefined;
  const [url] = await uploadAll([{ uri: frame, type: 'png' }]);
  return url;
}
