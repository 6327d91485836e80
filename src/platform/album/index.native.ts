/*
 * Puts pictures into the phone's library. A save first makes a file in the cache folder, then
 * either just adds it to the library or creates an asset and files it under a named album,
 * depending on what the user lets the app do.
 */
import { Directory, File, Paths } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  type Asset,
  addAssetsToAlbumAsync,
  createAlbumAsync,
  createAssetAsync,
  getAlbumAsync,
  getPermissionsAsync,
  requestPermissionsAsync,
  saveToLibraryAsync,
} from 'expo-media-library/legacy';
import type { AlbumStore } from './types';

async function fileUnder(albumName: string, asset: Asset) {
  const known = await getAlbumAsync(albumName);
  // `false` asks Android to move the picture instead of copying it, so that it isn't kept twice.
  if (known) await addAssetsToAlbumAsync(asset, known, false);
  else await createAlbumAsync(albumName, asset, false);
}

export const album: AlbumStore = {
  async requestPermission() {
    if ((await getPermissionsAsync(true)).granted) return true;
    return (await requestPermissionsAsync(true)).granted;
  },
  async save(source, name, albumName) {
    const file = new File(new Directory(Paths.cache), name);
    // With `idempotent`, a file of the same name left in the cache is overwritten; without it the
    // download would reject.
    if ('url' in source) await File.downloadFileAsync(source.url, file, { idempotent: true });
    else file.write(source.base64, { encoding: 'base64' });
    // Who lets the app add pictures but not see them has no albums for it, and a new asset couldn't be read back.
    if (!albumName || !(await getPermissionsAsync()).granted) {
      await saveToLibraryAsync(file.uri);
      return file.uri;
    }
    const asset = await createAssetAsync(file.uri);
    // The picture is in the library by now, so a failure to file it doesn't fail the save.
    await fileUnder(albumName, asset).catch(() => undefined);
    return asset.uri;
  },
  async copyAsJpeg(uri, width, height) {
    const picture = await ImageManipulator.manipulate(uri).resize({ width, height }).renderAsync();
    return (await picture.saveAsync({ format: SaveFormat.JPEG })).uri;
  },
};
