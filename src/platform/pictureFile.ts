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

/** A smaller copy of a picture, on request also of another width; `quality` runs from 0 to 1. */
export async function compressPicture(uri: string, quality: number, width?: number): Promise<string> {
  const copy = ImageManipulator.manipulate(uri);
  const picture = await (width ? copy.resize({ width }) : copy).renderAsync();
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
}
