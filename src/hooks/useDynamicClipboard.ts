import { debounce } from 'es-toolkit/function';
import { useEffect, useRef, useState } from 'react';
import { clipboard } from '@/platform/clipboard';
import { keyboard } from '@/platform/keyboard';
import { validate } from '@/shared/validate';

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
    let isTyping = false;
    /** What was copied, and what the clipboard holds of it meanwhile. */
    let cut: { whole: string; rest: string } | undefined;

    const shorten = debounce(async () => {
      // Read now: the user may have copied something inside the app.
      const copied = await clipboard.read().catch(() => '');
      if (!copied || !isTyping) return;
      const whole = copied === cut?.rest ? cut.whole : copied;
      const { subString } = validate.subStringbyLength(whole, limit.current);
      const isTooLong = validate.getByteLen(whole) >= limit.current && subString !== whole;
      setClipboardString(isTooLong ? subString : whole);
      if (!isTooLong) return;
      cut = { whole, rest: subString };
      await clipboard.write(subString);
    }, SETTLE_MS);

    const restore = async () => {
      isTyping = false;
      shorten.cancel();
      const former = cut;
      cut = undefined;
      // Something copied since then stays.
      if (former && (await clipboard.read()) === former.rest) await clipboard.write(former.whole);
    };

    const stop = keyboard.watch(({ isOpen }) => {
      isTyping = isOpen;
      if (isOpen) shorten();
      else restore().catch(() => {});
    });
    return () => {
      stop();
      restore().catch(() => {});
    };
  }, []);

  return { clipboardString };
}
