import type { Clipboard } from './types';

/** Asking the user for each look into the clipboard would only disturb. */
async function mayRead() {
  const name = 'clipboard-read' as PermissionName;
  return (await navigator.permissions.query({ name })).state === 'granted';
}

/** A browser may refuse to hand the clipboard out; that reads as an empty one. */
export const clipboard: Clipboard = {
  async read() {
    try {
      return (await mayRead()) ? await navigator.clipboard.readText() : '';
    } catch {
      return '';
    }
  },
  async write(text) {
    await navigator.clipboard?.writeText(text).catch(() => {});
  },
};
