import type { WatchOtherTabs } from './types';

export const watchOtherTabs: WatchOtherTabs = (onChange) =>
  window.addEventListener('storage', ({ key }) => key !== null && onChange(key));
