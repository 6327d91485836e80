import type { AppendFile } from './types';

const PHOTO_LIBRARY = 'ph://';

/** iOS names a video or a full-size picture by its place in the photo library, which only the library can open. */
async function fileOf(uri: string) {
  if (!uri.startsWith(PHOTO_LIBRARY)) return uri;
  const { getAssetInfoAsync } = await import('expo-media-library/legacy');
  const { localUri } = await getAssetInfoAsync(uri.slice(PHOTO_LIBRARY.length));
  // A video's address may end in notes of the library's own.
  return localUri?.split('#')[0] ?? uri;
}

export const appendFile: AppendFile = async (form, file) => {
  // React Native reads the file itself while it sends the form.
  form.append('file', { ...file, uri: await fileOf(file.uri) } as unknown as Blob);
};
