import { MediaPickTool } from '@/components/media/MediaPickTool';
import { usePreviewImages } from '@/components/media/usePreviewImages';
import type { Uploads } from '@/components/media/useUploads';
import { useVideo } from '@/components/media/useVideo';

const options = { assetType: 'All', maxVideo: 1, quality: 1 } as const;

/** Up to nine pictures of a post, or one video. */
export function ImagePicker({ uploads }: { uploads: Uploads }) {
  const { previewImagesShow } = usePreviewImages();
  const { playVideo } = useVideo();
  const { media, choose } = uploads;
  const open = (imageIndex: number) => {
    const { type, uri = '' } = media[imageIndex] ?? {};
    if (type === 'video') playVideo({ url: uri });
    else previewImagesShow({ images: media, imageIndex, enableSheet: false });
  };
  return (
    <MediaPickTool
      options={options}
      uploads={uploads}
      onChoose={choose}
      onOpen={open}
      containerStyle={{ marginTop: 0, marginBottom: 0 }}
    />
  );
}
