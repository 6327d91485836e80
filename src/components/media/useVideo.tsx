import { useMemo } from 'react';
import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { Portal } from '@/fe-design/Portal';

export interface VideoRequest {
  url: string;
  poster?: string;
  /** The thumbnail's size and place on the screen, from which the player grows. */
  width?: number;
  height?: number;
  positionX?: number;
  positionY?: number;
}

const loadPlayer = () => import('@/components/media/VideoPlayer/PreviewVideo');

let shownKey = -1;

/** One video above every page at a time. */
export const videoPreview = {
  videoShow(request: VideoRequest): number {
    Portal.remove(shownKey);
    const close = () => Portal.remove(key);
    const key: number = Portal.add(
      <LazyOverlay load={loadPlayer} close={close}>
        {(PreviewVideo) => <PreviewVideo {...request} close={close} />}
      </LazyOverlay>,
    );
    shownKey = key;
    return key;
  },
  VideoHide: Portal.remove,
};

/** Plays a video full screen. */
export function useVideo() {
  return useMemo(() => {
    let key = -1;
    return {
      playVideo: (request: VideoRequest) => {
        key = videoPreview.videoShow(request);
      },
      videohide: () => videoPreview.VideoHide(key),
    };
  }, []);
}
