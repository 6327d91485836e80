/*
 * Crops and shrinks pictures on phones: each function queues its steps on a manipulator, renders
 * them once and saves the result as a JPEG file.
 */
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { fileSize } from '../fileSize';
import type { CompressPicture, CropPicture } from './types';

export const cropPicture: CropPicture = async (uri, frame, width, height) => {
  const picture = await ImageManipulator.manipulate(uri).crop(frame).resize({ width, height }).renderAsync();
  const saved = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 1 });
  // The size in bytes can only be measured once the file is written.
  return { uri: saved.uri, width: saved.width, height: saved.height, fileSize: await fileSize(saved.uri) };
};

export const compressPicture: CompressPicture = async (uri, quality, width) => {
  const copy = ImageManipulator.manipulate(uri);
  // Without a width, or with 0, the picture keeps its size and is only encoded anew.
  const picture = await (width ? copy.resize({ width }) : copy).renderAsync();
  return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri;
};
