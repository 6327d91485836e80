import { Directory, File, Paths } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { createAssetAsync, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library/legacy';
import type { AlbumStore } from './types';

export const album: AlbumStore = {
  async requestPermission() {
    if ((await getPermissionsAsync(true)).granted) return true;
    return (await requestPermissionsAsync(true)).granted;
  },
  async save(source, name) {
    const file = new File(new Directory(Paths.cache), name);
    if ('url' in source) await File.downloadFileAsync(source.url, file, { idempotent: true });
    else file.write(source.base64, { encoding: 'base64' });
    return (await createAssetAsync(file.uri)).uri;
  },
  async copyAsJpeg(uri, width, height) {
    const picture = await ImageManipulator.manipulate(uri).resize({ width, height }).renderAsync();
    return (await picture.saveAsync({ format: SaveFormat.JPEG })).uri;
  },
};
