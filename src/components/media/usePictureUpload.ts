import { useUnmount, useUnmountedRef } from 'ahooks';
import { Keyboard } from 'react-native';
import * as Camera from '@/components/media/Camera';
import { launchCamera, open, type PickedMedia } from '@/components/media/MediaPicker';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useLoading } from '@/components/overlays/useLoading';
import { colors } from '@/fe-design/colors';
import { useToast } from '@/fe-design/toast/useToast';
import { asksBeforeCamera } from '@/platform/system';
import { reasonOf } from '@/services/api';
import { uploadAll } from '@/services/upload';

/** Stores a picked picture where everybody can load it, and gives its address. */
export async function storePicture({ uri, type, filename }: PickedMedia) {
  const [url] = await uploadAll([{ uri, type, fileName: filename }]);
  if (!url) throw undefined;
  return url;
}

interface Options {
  /** Cuts the picture to a square. */
  isSquare?: boolean;
  /** Who closes the camera or the album without a picture finds the sheet again. */
  keepsSheet?: boolean;
}

/**
 * One picture, shot or chosen, and uploaded by `store`, which may reject with a text for the user. What it gives goes
 * to the function that was handed in with the tap, unless the page is gone by then.
 *
 * ```
 * const { offerPictures } = usePictureUpload(storePicture, { isSquare: true });
 * <Pressable onPress={() => offerPictures(setCoverUrl)} />
 * ```
 *
 * A page with more to offer shows a sheet of its own, whose rows call `shoot` and `choose`.
 */
export function usePictureUpload<Stored>(
  store: (picture: PickedMedia) => Promise<Stored>,
  { isSquare = false, keepsSheet = false }: Options = {},
) {
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { loadingShow, loadingHide } = useLoading();
  const { toast, toastError } = useToast();
  const isGone = useUnmountedRef();
  useUnmount(() => {
    actionSheetHide();
    loadingHide();
  });

  const upload = async (picture: PickedMedia | undefined, onStored: (stored: Stored) => void) => {
    if (!picture || isGone.current) return;
    actionSheetHide();
    loadingShow();
    try {
      const stored = await store(picture);
      if (!isGone.current) onStored(stored);
    } catch (reason) {
      if (isGone.current) return;
      if (typeof reason === 'string') toast(reason);
      else toastError(reasonOf(undefined));
    } finally {
      loadingHide();
    }
  };

  const shoot = async (onStored: (stored: Stored) => void) => {
    if (asksBeforeCamera && !(await Camera.checkCameraPermission())) return toast('请检查是否已授权相机权限');
    if (!keepsSheet) actionSheetHide();
    const { data } = await launchCamera({ mediaType: 'image', croping: isSquare });
    await upload(data[0], onStored);
  };

  const choose = async (onStored: (stored: Stored) => void) => {
    if (!keepsSheet) actionSheetHide();
    const result = await open({ assetType: 'Photos', maxNum: 1, croping: isSquare }).catch(() => undefined);
    await upload(result?.data[0], onStored);
  };

  const offerPictures = (onStored: (stored: Stored) => void) => {
    Keyboard.dismiss();
    actionSheetShow({
      actionItems: [
        { id: 1, label: '拍照', onPress: () => void shoot(onStored) },
        { id: 2, label: '从相册选取', onPress: () => void choose(onStored) },
      ],
      actionTextColor: colors.text,
      onCancel: actionSheetHide,
    });
  };

  return { offerPictures, shoot, choose };
}
