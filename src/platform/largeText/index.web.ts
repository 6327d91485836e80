import type { LargeText } from './types';

/** A browser enlarges whole pages. */
export const { growsFreely, textScale, limitTextSize }: LargeText = {
  growsFreely: {},
  textScale: () => 1,
  limitTextSize() {},
};
