import { memo } from 'react';
import type { PickedMedia } from './MediaPicker/types';
import { MediaPickTool } from './MediaPickTool';

interface Props {
  /** The addresses of the photos chosen before. */
  imageList?: readonly string[];
  onChoose?(photos: PickedMedia[]): void;
}

/** Gathers up to nine photos for a form. */
export const ImageMedia = memo(function ImageMedia({ imageList, onChoose }: Props) {
  return (
    <MediaPickTool
      imageList={imageList}
      options={{ assetType: 'Photos' }}
      onChoose={onChoose}
      containerStyle={{ marginTop: 0, marginBottom: 0 }}
    />
  );
});
