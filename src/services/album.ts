import { album } from '@/platform/album';

const fileName = (ending: string) => `${Date.now()}${Math.floor(Math.random() * 1e6)}.${ending}`;

/** Whether the app may keep pictures and videos in the phone's album; asks when that is open. */
export const checkPermission = () => album.requestPermission();

async function download(url: string, ending: string) {
  if (!url) return null;
  await album.save({ url }, fileName(ending));
  return { success: true };
}

async function save(url: string, ending: string) {
  if (!(await checkPermission())) return undefined;
  return download(url, ending);
}

/** Keeps a picture in the album: nothing when that isn't allowed, a rejection when it fails. */
export const savePicture = (url: string) => save(url, 'png');

export const saveVideo = (url: string) => save(url, 'mp4');

export const downloadImage = (url: string) => download(url, 'png');

export function saveBase64Image(
  base64: string,
  onSaved: (uri: string) => void,
  onError: (error: unknown) => void,
) {
  album.save({ base64 }, fileName('png'), 'fenlo').then(onSaved, onError);
}

/** A JPEG copy of an iOS library picture, which others can't open as it is. */
export const transformHeicPic = (uri: string, width: number, height: number) =>
  album.copyAsJpeg(uri, width, height);
