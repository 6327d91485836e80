import { isAndroid } from './device';

/** For an emoji of 36 points or so: Android draws them larger than their text size says. */
export const emojiSize = isAndroid ? 25 : 30;
