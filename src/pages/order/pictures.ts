import type { PickedMedia } from '@/components/media/MediaPicker/types';
import type { UploadFile } from '@/services/upload';

/** Whether a picture of a form has been stored before; every other address is one on the phone. */
export const isStored = (uri: string) => /^https?:/.test(uri);

export const toUploadFile = ({ uri, type, filename }: PickedMedia): UploadFile => ({
  uri,
  type,
  fileName: filename,
});
