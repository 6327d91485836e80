import type { Clipboard } from './types';

/** A browser may refuse to hand the clipboard out; that reads as an empty one. */
export const clipboard: Clipboard = {
  read: () => navigator.clipboard.readText().catch(() => ''),
  write: (text) => navigator.clipboard.writeText(text).catch(() => {}),
};
