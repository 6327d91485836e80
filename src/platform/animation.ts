import { isWeb } from './device';

/** Phones run the animations of `Animated` beside the script, which then doesn't hear where they are. */
export const hasNativeDriver = !isWeb;
