import type { PickedMedia } from '@/components/media/MediaPicker';
import { fileSize } from '@/platform/fileSize';
import { compressPicture } from '@/platform/pictureFile';
import { uploadImageToWX } from '@/services/upload';

const MOST_BYTES = 2_097_152;
const MOST_WIDTH = 1000;

/** A copy of a paper's photo that is small enough to hand in; rejects with a text when there is none. */
export async function compressPaper({ uri, width, fileSize: bytes }: PickedMedia) {
  const quality = Math.min(1, MOST_BYTES / (bytes || MOST_BYTES));
  const copy = await compressPicture(uri, quality, Math.min(width || MOST_WIDTH, MOST_WIDTH));
  if ((await fileSize(copy)) > MOST_BYTES) throw '图片大小不能超过2M';
  return copy;
}

/** The photo of a paper, as the payment service takes it. */
export interface Paper {
  mediaId: string;
  /** Where it is stored; only those may load it who may see the application. */
  url: string;
  /** Where this phone shows it from. */
  localUrl: string;
}

/** Hands the photo of a paper to the payment service. */
export async function storePaper(picture: PickedMedia): Promise<Paper> {
  const localUrl = await compressPaper(picture);
  const file = { fileName: picture.filename, uri: localUrl, type: picture.type ?? 'png' };
  const stored = await uploadImageToWX({ file });
  if (!stored) throw undefined;
  return { mediaId: stored.mediaId, url: stored.privateUrl, localUrl };
}
