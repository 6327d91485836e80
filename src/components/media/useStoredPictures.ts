import { useMemoizedFn, useUnmount } from 'ahooks';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { useLoading } from '@/components/overlays/useLoading';
import { useToast } from '@/fe-design/toast/useToast';
import { type UploadFile, uploadAll } from '@/services/upload';

/** Whether a picture of a form has been stored before; every other address is one on the phone. */
export const isStored = (uri: string) => /^https?:/.test(uri);

export const toUploadFile = ({ uri, type, filename }: PickedMedia): UploadFile => ({
  uri,
  type,
  fileName: filename,
});

/** Stores what `ImageMedia` gathers, and gives the addresses of all of it: those stored before come first. */
export function useStoredPictures() {
  const { loadingShow, loadingHide } = useLoading();
  const { toastError } = useToast();
  useUnmount(loadingHide);
  return useMemoizedFn(async (pictures: PickedMedia[]): Promise<string[]> => {
    const kept = pictures.map(({ uri }) => uri).filter(isStored);
    const local = pictures.filter(({ uri }) => !isStored(uri));
    if (local.length === 0) return kept;
    loadingShow();
    const urls = await uploadAll(local.map(toUploadFile));
    loadingHide();
    const stored = urls.filter((url) => url !== undefined);
    if (stored.length < local.length) toastError('图片上传失败！');
    return [...kept, ...stored];
  });
}
