import { useMemoizedFn } from 'ahooks';
import { type ReactNode, useRef } from 'react';
import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { Portal } from '@/fe-design/Portal';

export interface PreviewRequest {
  images: readonly { uri: string }[];
  /** The picture shown first. */
  imageIndex: number;
  /** Whether a long press offers to save the picture; it does when this is left out. */
  enableSheet?: boolean;
  /** Draws the bar below the pictures in place of the usual one. */
  renderFooter?: (index: number, count: number) => ReactNode;
}

const loadView = () => import('@/components/media/PreviewImageView');

/** The last preview; there is one on screen at most. */
let shownKey = -1;

function show(request: PreviewRequest) {
  Portal.remove(shownKey);
  const close = () => Portal.remove(key);
  const key: number = Portal.add(
    <LazyOverlay load={loadView} close={close}>
      {(PreviewImageView) => <PreviewImageView {...request} close={close} />}
    </LazyOverlay>,
  );
  shownKey = key;
  return key;
}

/** Shows pictures full screen, above every page. */
export function usePreviewImages() {
  const ownKey = useRef(-1);
  const previewImagesShow = useMemoizedFn((request: PreviewRequest) => {
    ownKey.current = show(request);
  });
  const previewImagesHide = useMemoizedFn(() => Portal.remove(ownKey.current));
  return { previewImagesShow, previewImagesHide };
}
