import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { fileSize } from './fileSize';

export interface PictureFile {
  uri: string;
  width: number;
  height: number;
  fileSize: number;
}

export interface Frame {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/** Cuts a frame out of a picture and brings it to a size. */
export async function cropPicture(
  uri: string,
  frame: Frame,
  width: number,
  height: number,
): Promise<PictureFile> {
  const picture = await ImageManipulator.manipulate(uri).crop(frame).resize({ width, height }).renderAsync();
  const saved = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 1 });
  return { uri: saved.uri, width: saved.width, height: saved.height, fileSize: await fileSize(saved.uri) };
}

/** A smaller copy of a picture; `quality` runs from 0 to 1. */
export async function compressPicture(uri: string, quality: number): Promise<string> {
  const picture = await ImageManipulator.manipulate(uri).renderAsync();
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
}
