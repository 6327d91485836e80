import { useState } from 'react';
import type { PickedMedia } from '@/components/media/MediaPicker';
import { storePicture, usePictureUpload } from '@/components/media/usePictureUpload';
import { compressPaper } from './papers';

/** The side with the portrait, and the one with the emblem. */
export enum IDCardType {
  FRONT = 0,
  OBVERSE = 1,
}

async function storeSide(picture: PickedMedia) {
  // The check reads the photo as it was taken; the copy only tells whether it can be made small enough.
  await compressPaper(picture);
  return storePicture(picture);
}

/** The photos of an identity card's two sides, shot or chosen and uploaded. */
export function useUploadIDCard() {
  const [imageData, setImageData] = useState({ frontUrl: '', obverseUrl: '' });
  const { offerPictures } = usePictureUpload(storeSide);

  const handleSelectImage = (side: IDCardType) =>
    offerPictures((url) =>
      setImageData((known) => ({ ...known, [side === IDCardType.FRONT ? 'frontUrl' : 'obverseUrl']: url })),
    );
  const computedSelectAll = () => !!imageData.frontUrl && !!imageData.obverseUrl;

  return { imageData, handleSelectImage, computedSelectAll };
}
