import type { Clipboard } from './types';

/** Asking the user for each look into the clipboard would only disturb. */
async function mayRead() {
  const name = 'clipboard-read' as PermissionName;
  return (await navigator.permissions.query({ name })).state === 'granted';
}

/** Without https a browser offers its clipboard only to what is selected. */
function copySelected(text: string) {
  const field = document.createElement('textarea');
  field.value = text;
  field.readOnly = true;
  field.style.cssText = 'position: fixed; top: 0; opacity: 0';
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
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
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch {
      return copySelected(text);
    }
  },
};
