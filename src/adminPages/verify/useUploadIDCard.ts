import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import * as Camera from '@/components/media/Camera';
import { launchCamera, open, type PickedMedia } from '@/components/media/MediaPicker';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { fileSize } from '@/platform/fileSize';
import { compressPicture } from '@/platform/pictureFile';
import { reasonOf } from '@/services/api';
import { uploadAll, uploadImageToWX } from '@/services/upload';

/** The side with the portrait, and the one with the emblem. */
export enum IDCardType {
  FRONT = 0,
  OBVERSE = 1,
}

const nothing = {
  frontLocalUrl: '',
  frontUrl: '',
  frontMediaId: '',
  obverseLocalUrl: '',
  obverseUrl: '',
  obverseMediaId: '',
};
export type IDCardImageData = typeof nothing;

const MOST_BYTES = 2_097_152;
const MOST_WIDTH = 1000;

/** Pictures of two sides, shot or chosen and uploaded; `withMediaId` hands them to the payment service instead. */
export function useUploadIDCard(withMediaId = false) {
  const [imageData, setImageData] = useState<IDCardImageData>(nothing);
  const side = useRef(IDCardType.FRONT);
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { loadingShow, loadingHide } = useLoading();
  const { toast, toastError } = useToast();

  const store = async ({ uri, type, filename }: PickedMedia, compressed: string) => {
    if (withMediaId) {
      const file = { fileName: filename, uri: compressed, type: type ?? 'png' };
      const kept = await uploadImageToWX({ file });
      return kept && { localUrl: compressed, url: kept.privateUrl, mediaId: kept.mediaId };
    }
    const [url] = await uploadAll([{ uri, type, fileName: filename }]);
    return url ? { localUrl: uri, url, mediaId: '' } : undefined;
  };

  const upload = async (picture: PickedMedia | undefined) => {
    if (!picture) return;
    loadingShow();
    try {
      const quality = Math.min(1, MOST_BYTES / (picture.fileSize || MOST_BYTES));
      const width = Math.min(picture.width || MOST_WIDTH, MOST_WIDTH);
      const compressed = await compressPicture(picture.uri, quality, width);
      if ((await fileSize(compressed)) > MOST_BYTES) return toast('图片大小不能超过2M');
      const stored = await store(picture, compressed);
      if (!stored) return toastError(reasonOf(undefined));
      const { localUrl, url, mediaId } = stored;
      const slot = side.current === IDCardType.FRONT ? 'front' : 'obverse';
      setImageData((known) => ({
        ...known,
        [`${slot}LocalUrl`]: localUrl,
        [`${slot}Url`]: url,
        ...(mediaId && { [`${slot}MediaId`]: mediaId }),
      }));
    } catch (reason) {
      toastError(typeof reason === 'string' ? reason : reasonOf(undefined));
    } finally {
      loadingHide();
    }
  };

  const shoot = async () => {
    if (!(await Camera.checkCameraPermission())) return toast('请检查是否已授权相机权限');
    actionSheetHide();
    await upload((await launchCamera({ mediaType: 'photo' })).data[0]);
  };
  const choose = async () => {
    actionSheetHide();
    const result = await open({ assetType: 'Photos', maxNum: 1 }).catch(() => undefined);
    await upload(result?.data[0]);
  };

  const handleSelectImage = (chosen: IDCardType) => {
    side.current = chosen;
    Keyboard.dismiss();
    actionSheetShow({
      actionItems: [
        { id: 1, label: '拍照', onPress: () => void shoot() },
        { id: 2, label: '从相册选取', onPress: () => void choose() },
      ],
      onCancel: actionSheetHide,
    });
  };
  const computedSelectAll = () => !!imageData.frontUrl && !!imageData.obverseUrl;

  return { imageData, setImageData, handleSelectImage, computedSelectAll };
}
