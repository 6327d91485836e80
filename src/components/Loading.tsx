import { Portal } from '@/fe-design/Portal';
import { Container } from './LottieLoading';

let shownKey = -1;

/** One full-screen overlay while a request runs; it takes every touch. */
export const Loading = {
  loadingShow(): number {
    Portal.remove(shownKey);
    shownKey = Portal.add(<Container />);
    return shownKey;
  },
  loadingHide(key?: number) {
    Portal.remove(key);
    shownKey = -1;
  },
};
