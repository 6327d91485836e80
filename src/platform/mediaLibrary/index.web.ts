import type { AssetKind, LibraryItem, MediaLibrary } from './types';

/** A page sees only what the user hands to it, so its library is what was chosen so far. */
let chosen: LibraryItem[] = [];

const accepted: Record<AssetKind, string> = {
  All: 'image/*,video/*',
  Photos: 'image/*',
  Videos: 'video/*',
};

async function pictureSize(uri: string) {
  const picture = new Image();
  picture.src = uri;
  await picture.decode();
  return { width: picture.naturalWidth, height: picture.naturalHeight, playableDuration: 0 };
}

async function videoSize(uri: string) {
  const video = document.createElement('video');
  await new Promise((resolve, reject) => {
    video.onloadedmetadata = resolve;
    video.onerror = reject;
    video.src = uri;
  });
  if (video.duration === Number.POSITIVE_INFINITY) {
    // A recording made in a browser doesn't tell its length until it was searched for its end.
    await new Promise((resolve) => {
      video.ondurationchange = resolve;
      video.currentTime = Number.MAX_SAFE_INTEGER;
    });
  }
  return { width: video.videoWidth, height: video.videoHeight, playableDuration: video.duration };
}

/** A file as the library lists it; rejects when the browser can't open it. */
async function itemOf(file: File): Promise<LibraryItem> {
  const type = file.type.startsWith('video/') ? 'video' : 'image';
  const uri = URL.createObjectURL(file);
  const size = await (type === 'video' ? videoSize(uri) : pictureSize(uri));
  return { uri, ...size, fileSize: file.size, filename: file.name, type };
}

const isOfKind = (kind: AssetKind) => (item: LibraryItem) =>
  kind === 'All' || (kind === 'Videos') === (item.type === 'video');

export const mediaLibrary: MediaLibrary = {
  requestPermission: async () => true,
  list: async ({ kind }) => ({ items: chosen.filter(isOfKind(kind)), cursor: '', hasNext: false }),
  albums: async () => [],
  async addFiles(kind) {
    const input = document.createElement('input');
    input.type = 'file';
    input.multiple = true;
    input.accept = accepted[kind];
    const files = await new Promise<File[]>((resolve) => {
      input.onchange = () => resolve([...(input.files ?? [])]);
      input.oncancel = () => resolve([]);
      input.click();
    });
    const read = await Promise.all(files.map((file) => itemOf(file).catch(() => undefined)));
    const items = read.filter((item) => !!item).filter(isOfKind(kind));
    chosen = [...items, ...chosen];
    return { items, refusedCount: files.length - items.length };
  },
};
