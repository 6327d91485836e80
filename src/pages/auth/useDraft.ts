import { useState } from 'react';
import { drafts } from '@/platform/drafts';

/** The text of a field that survives a reload of the page, until somebody is signed in; without a name it doesn't. */
export function useDraft(name: string | undefined) {
  const [text, setText] = useState(() => (name ? drafts.read(name) : ''));
  const change = (next: string) => {
    setText(next);
    if (name) drafts.keep(name, next);
  };
  return [text, change] as const;
}
