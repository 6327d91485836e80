import { debounce } from 'es-toolkit/function';
import { useEffect, useRef, useState } from 'react';
import { clipboard } from '@/platform/clipboard';
import { keyboard } from '@/platform/keyboard';
import { validate } from '@/services/validate';

const SETTLE_MS = 500;

/**
 * While the keyboard is up, the clipboard holds no more of the copied text than the field may take; afterwards the
 * whole text is back. `maxLength` is a budget in bytes, as it is when the keyboard comes.
 */
export function useDynamicClipboard({ maxLength = 0 }: { maxLength?: number } = {}) {
  const [clipboardString, setClipboardString] = useState('');
  const limit = useRef(maxLength);
  limit.current = maxLength;

  useEffect(() => {
    /** The text that was cut, until it is put back. */
    let whole = '';

    const shorten = debounce(async () => {
      // Read now: the user may have copied something inside the app.
      const copied = await clipboard.read().catch(() => '');
      if (!copied) return;
      const { subString } = validate.subStringbyLength(copied, limit.current);
      const isTooLong = validate.getByteLen(copied) >= limit.current && subString !== copied;
      setClipboardString(isTooLong ? subString : copied);
      if (!isTooLong) return;
      whole = copied;
      await clipboard.write(subString).catch(() => {});
    }, SETTLE_MS);

    const restore = () => {
      shorten.cancel();
      if (whole) clipboard.write(whole).catch(() => {});
      whole = '';
    };

    const stop = keyboard.watch(({ isOpen }) => (isOpen ? shorten() : restore()));
    return () => {
      stop();
      restore();
    };
  }, []);

  return { clipboardString };
}
