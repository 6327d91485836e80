import type { WatchOtherTabs } from './types';

export const watchOtherTabs: WatchOtherTabs = () => {};
