import { LazyOverlay } from '@/components/overlays/LazyOverlay';
import { Portal } from '@/fe-design/Portal';
import type { DynamicInfo } from '@/shared/api/types';

const loadPoster = () => import('./posters/PosterOfPost');

/** Makes a post a picture to share, above whatever page is open. */
export const DynamicPoster = {
  show(post: DynamicInfo) {
    const close = () => Portal.remove(key);
    const key: number = Portal.add(
      <LazyOverlay load={loadPoster} close={close}>
        {(PosterOfPost) => <PosterOfPost post={post} close={close} />}
      </LazyOverlay>,
    );
  },
};
