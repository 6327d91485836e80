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
export type CropPicture = (uri: string, frame: Frame, width: number, height: number) => Promise<PictureFile>;

/** A smaller copy of a picture, on request also of another width; `quality` runs from 0 to 1. */
export type CompressPicture = (uri: string, quality: number, width?: number) => Promise<string>;
