import { download } from '../download';
import type { AlbumStore } from './types';

/** A browser's album is the folder of its downloads. */
export const album: AlbumStore = {
  requestPermission: async () => true,
  async save(source, name) {
    await download('url' in source ? source.url : `data:image/png;base64,${source.base64}`, name);
    return name;
  },
  copyAsJpeg: async (uri) => uri,
};
