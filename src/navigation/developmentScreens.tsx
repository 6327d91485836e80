import { LazyPage, type PageLoader } from './LazyPage';
import type { PageParams } from './params';
import type { PageProps } from './types';

/**
 * Components in all their states, opened from the browser's console: `navigationRef.navigate('KitStates')`.
 * A release build has neither these screens nor their code.
 */
const loaders: Record<string, PageLoader<undefined>> = __DEV__
  ? {
      KitStates: () => import('@/pages/dev/KitStates'),
      ComponentStates: () => import('@/pages/dev/ComponentStates'),
      MediaStates: () => import('@/pages/dev/MediaStates'),
      PostStates: () => import('@/pages/dev/PostStates'),
    }
  : {};

export const developmentScreens = Object.entries(loaders).map(([name, load]) => ({
  name: name as keyof PageParams,
  options: { headerShown: false },
  children: (props: object) => <LazyPage {...(props as PageProps)} load={load} />,
}));
