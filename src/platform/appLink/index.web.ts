import type { OpenAppLink } from './types';

/** A browser can't tell which apps there are; only web addresses are sure to open. */
export const openAppLink: OpenAppLink = async (url) => {
  if (!url.startsWith('https://')) return false;
  window.open(url, '_blank', 'noopener');
  return true;
};
