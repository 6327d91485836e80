import type { AppendFile, PostForm } from './types';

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

/** `fetch` can't send such a part: on phones it takes whole files from memory alone, which a long video would fill. */
export const postForm: PostForm = (url, form, { headers = {}, signal }) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const abort = () => request.abort();
    request.onloadend = () => {
      signal.removeEventListener('abort', abort);
      const { status, responseText } = request;
      if (status === 0) reject(new Error('no reply'));
      else resolve({ status, json: async () => JSON.parse(responseText) });
    };
    request.open('POST', url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    signal.addEventListener('abort', abort);
    request.send(form);
  });
