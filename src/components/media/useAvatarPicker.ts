import * as Camera from '@/components/media/Camera';
import { launchCamera, open, type PickedMedia } from '@/components/media/MediaPicker';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useLoading } from '@/components/overlays/useLoading';
import { colors } from '@/fe-design/colors';
import { useToast } from '@/fe-design/toast/useToast';
import { asksBeforeCamera } from '@/platform/system';
import { reasonOf } from '@/services/api';
import { uploadFiles } from '@/services/upload';

/** Offers the camera and the album for an avatar, and reports the uploaded picture's address. */
export function useAvatarPicker(onUploaded: (url: string) => void) {
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { loadingShow, loadingHide } = useLoading();
  const { toast, toastError } = useToast();

  const upload = (pictures: PickedMedia[]) => {
    if (pictures.length === 0) return;
    loadingShow();
    new uploadFiles(
      pictures.map(({ uri, type, filename }) => ({ uri, type, fileName: filename })),
      ({ url }) => {
        loadingHide();
        onUploaded(url);
      },
      () => {
        loadingHide();
        toastError(reasonOf(undefined));
      },
    );
  };

  const shoot = async () => {
    if (asksBeforeCamera && !(await Camera.checkCameraPermission())) return;
    const { data } = await launchCamera({ mediaType: 'image', croping: true });
    actionSheetHide();
    upload(data);
  };

  const choose = async () => {
    // Closed without a picture, the picker leaves the sheet for another try.
    const result = await open({ assetType: 'Photos', maxNum: 1, croping: true }).catch(() => undefined);
    if (!result) return;
    actionSheetHide();
    if (result.data.some(({ filename }) => filename.includes('GIF'))) return toast('不支持上传gif');
    upload(result.data);
  };

  return () =>
    actionSheetShow({
      actionItems: [
        { id: 1, label: '拍照', onPress: () => void shoot() },
        { id: 2, label: '从相册选取', onPress: () => void choose() },
      ],
      actionTextColor: colors.text,
      onCancel: actionSheetHide,
    });
}
