import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import type { PickedMedia } from '@/components/media/MediaPicker/types';
import { useToast } from '@/fe-design/toast/useToast';
import { uploadAll } from '@/services/upload';

/** The pictures that go with a text. Each is stored as soon as it is picked, and keeps its address. */
export function usePictures() {
  const { toastError } = useToast();
  const picked = useRef<PickedMedia[]>([]);
  /** The address of each picture; nothing while it is on its way, an empty text once that has failed. */
  const addresses = useRef(new Map<PickedMedia, string | undefined>());

  const store = async (picture: PickedMedia) => {
    addresses.current.set(picture, undefined);
    const [url = ''] = await uploadAll([picture]);
    addresses.current.set(picture, url);
    if (url === '' && picked.current.includes(picture)) toastError('图片上传失败，请移除后重新选择');
  };
  const choose = useMemoizedFn((list: PickedMedia[]) => {
    picked.current = list;
    for (const picture of list) if (!addresses.current.has(picture)) void store(picture);
  });
  return {
    choose,
    isUploading: () => picked.current.some((picture) => addresses.current.get(picture) === undefined),
    /** Of the pictures that are still picked, in their order. */
    addresses: () => picked.current.map((picture) => addresses.current.get(picture)).filter((url) => !!url),
  };
}
