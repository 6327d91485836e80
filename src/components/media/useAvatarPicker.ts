import type { PickedMedia } from '@/components/media/MediaPicker';
import { storePicture, usePictureUpload } from './usePictureUpload';

/** What was cut to a square is a still picture, so one that moves would stand still without a word. */
async function storeAvatar(picture: PickedMedia) {
  if (/\.gif$/i.test(picture.filename)) throw '不支持上传gif';
  return storePicture(picture);
}

/** Offers the camera and the album for an avatar, and reports the uploaded picture's address. */
export function useAvatarPicker(onUploaded: (url: string) => void) {
  const { offerPictures } = usePictureUpload(storeAvatar, { isSquare: true, keepsSheet: true });
  return () => offerPictures(onUploaded);
}
