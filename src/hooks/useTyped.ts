import { debounce } from 'es-toolkit/function';
import { useEffect, useMemo, useState } from 'react';

const TYPING_REST_MS = 500;

/** A text that follows what is typed once the typing pauses; cleared, it is empty at once. */
export function useTyped(restMs = TYPING_REST_MS): [text: string, type: (text: string) => void] {
  const [text, setText] = useState('');
  const settle = useMemo(() => debounce(setText, restMs), [restMs]);
  useEffect(() => settle.cancel, [settle]);
  const type = useMemo(
    () => (typed: string) => {
      settle(typed);
      if (typed === '') settle.flush();
    },
    [settle],
  );
  return [text, type];
}
