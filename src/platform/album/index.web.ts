import type { AlbumStore } from './types';

/** A browser's album is the folder of its downloads. */
export const album: AlbumStore = {
  requestPermission: async () => true,
  async save(source, name) {
    const response = await fetch('url' in source ? source.url : `data:image/png;base64,${source.base64}`);
    // A missing picture has a page of its own, which is no picture.
    if (!response.ok) throw new Error(`HTTP ${response.status}`);
    const link = document.createElement('a');
    link.href = URL.createObjectURL(await response.blob());
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), 1000);
    return name;
  },
  copyAsJpeg: async (uri) => uri,
};
