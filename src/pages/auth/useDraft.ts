import { useState } from 'react';
import { drafts } from '@/platform/drafts';

/** The text of a field that survives a reload of the page, until somebody is signed in. */
export function useDraft(name: string) {
  const [text, setText] = useState(() => drafts.read(name));
  const change = (next: string) => {
    setText(next);
    drafts.keep(name, next);
  };
  return [text, change] as const;
}
