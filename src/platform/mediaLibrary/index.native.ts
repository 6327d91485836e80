import { File } from 'expo-file-system';
import {
  type Album,
  type Asset,
  getAlbumsAsync,
  getAssetsAsync,
  getPermissionsAsync,
  MediaType,
  requestPermissionsAsync,
} from 'expo-media-library/legacy';
import type { AssetKind, LibraryItem, MediaLibrary } from './types';

const kinds: Record<AssetKind, ('photo' | 'video')[]> = {
  All: [MediaType.photo, MediaType.video],
  Photos: [MediaType.photo],
  Videos: [MediaType.video],
};

function sizeOf(uri: string) {
  // iOS names its items by addresses that the file system doesn't know.
  if (!uri.startsWith('file:')) return 0;
  try {
    return new File(uri).size;
  } catch {
    return 0;
  }
}

const itemOf = ({ uri, width, height, filename, duration, mediaType }: Asset): LibraryItem => ({
  uri,
  width,
  height,
  filename,
  fileSize: sizeOf(uri),
  playableDuration: duration,
  type: mediaType === MediaType.video ? 'video' : 'image',
});

let knownAlbums: Album[] = [];

export const mediaLibrary: MediaLibrary = {
  async requestPermission() {
    const { granted, accessPrivileges } = await getPermissionsAsync();
    // Who let the app see a few pictures only may want to choose others now.
    if (granted && accessPrivileges !== 'limited') return true;
    return (await requestPermissionsAsync()).granted;
  },
  async list({ album, kind, first, after }) {
    const page = await getAssetsAsync({
      first,
      after: after || undefined,
      album: knownAlbums.find(({ title }) => title === album),
      mediaType: kinds[kind],
      sortBy: 'creationTime',
    });
    return { items: page.assets.map(itemOf), cursor: page.endCursor, hasNext: page.hasNextPage };
  },
  async albums() {
    knownAlbums = await getAlbumsAsync({ includeSmartAlbums: true });
    const entries = await Promise.all(
      knownAlbums.map(async (album) => {
        const { assets } = await getAssetsAsync({ first: 1, album, mediaType: MediaType.photo });
        return assets[0] && { name: album.title, count: album.assetCount, uri: assets[0].uri };
      }),
    );
    return entries.filter((entry) => !!entry);
  },
};
