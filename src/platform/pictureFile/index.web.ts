/*
 * Crops and shrinks pictures in a browser. Both functions fetch and decode the picture, paint it
 * on a canvas through `draw` and return an object URL of the JPEG. Such a URL holds its blob in
 * memory until it is revoked or the page goes.
 */
import type { CompressPicture, CropPicture, Frame } from './types';

const read = async (uri: string) => createImageBitmap(await (await fetch(uri)).blob());

/**
 * Uses the picture up: the bitmap is closed after painting, so callers read its measures
 * beforehand and draw it once.
 */
async function draw(picture: ImageBitmap, frame: Frame, width: number, height: number, quality: number) {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [width, height];
  const context = canvas.getContext('2d');
  if (!context) throw new Error('no canvas');
  // A JPEG would show black where the picture lets its ground through.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, frame.originX, frame.originY, frame.width, frame.height, 0, 0, width, height);
  picture.close();
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  // The canvas hands over null when it can't be encoded, for example with a side of 0.
  if (!file) throw new Error('no picture');
  return file;
}

export const cropPicture: CropPicture = async (uri, frame, width, height) => {
  const file = await draw(await read(uri), frame, width, height, 1);
  return { uri: URL.createObjectURL(file), width, height, fileSize: file.size };
};

export const compressPicture: CompressPicture = async (uri, quality, width) => {
  const picture = await read(uri);
  const whole = { originX: 0, originY: 0, width: picture.width, height: picture.height };
  const newWidth = Math.round(width ?? picture.width);
  // Keeps the proportions: 4000 × 3000 brought to a width of 1000 becomes 750 high.
  const newHeight = Math.round((picture.height * newWidth) / picture.width);
  return URL.createObjectURL(await draw(picture, whole, newWidth, newHeight, quality));
};
