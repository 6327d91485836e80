import type { Drafts } from './types';

const PREFIX = 'draft_';

export const drafts: Drafts = {
  read: (name) => sessionStorage.getItem(PREFIX + name) ?? '',
  keep: (name, text) => sessionStorage.setItem(PREFIX + name, text),
  clear: () => {
    for (const key of Object.keys(sessionStorage)) if (key.startsWith(PREFIX)) sessionStorage.removeItem(key);
  },
};
