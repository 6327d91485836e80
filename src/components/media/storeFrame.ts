import { videoCover } from '@/platform/videoCover';
import { uploadAll } from '@/services/upload';

/** Stores a frame of a video, of its beginning or so many ms later, and gives its address; nothing when there is none to be had. */
export async function storeFrame(uri: string, atMs?: number) {
  const frame = await videoCover(uri, atMs).catch(() => undefined);
  if (!frame) return undefined;
  const [url] = await uploadAll([{ uri: frame, type: 'png' }]);
  return url;
}
