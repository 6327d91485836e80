import { lazy, Suspense } from 'react';
import { Portal } from '@/fe-design/Portal';
import type { DynamicInfo } from '@/services/api/types';

const PosterOfPost = lazy(() => import('./posters/PosterOfPost'));

/** Makes a post a picture to share, above whatever page is open. */
export const DynamicPoster = {
  show(post: DynamicInfo) {
    const key: number = Portal.add(
      <Suspense fallback={null}>
        <PosterOfPost post={post} close={() => Portal.remove(key)} />
      </Suspense>,
    );
  },
};
