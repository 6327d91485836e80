import { useEffect, useImperativeHandle, useRef } from 'react';
import { unstable_createElement } from 'react-native';
import { parseMessage } from './parseMessage';
import type { PageViewProps } from './types';

/** A frame reports its load also when an error page stands there instead. */
async function hasCome(frame: HTMLIFrameElement): Promise<boolean> {
  // Nobody can look into a page that is shut in.
  if (frame.sandbox.length > 0)
    return fetch(frame.src).then(
      ({ ok }) => ok,
      () => false,
    );
  if (new URL(frame.src).origin !== location.origin)
    return fetch(frame.src, { mode: 'no-cors' }).then(
      () => true,
      () => false,
    );
  try {
    const [visit] = frame.contentWindow?.performance.getEntriesByType('navigation') ?? [];
    return !((visit as PerformanceNavigationTiming).responseStatus >= 400);
  } catch {
    // The browser's own error page lets nobody look inside.
    return false;
  }
}

/** A web page inside the app. */
export function PageView({
  uri,
  title,
  onMessage,
  onLoad,
  onError,
  isFixed,
  isSandboxed,
  style,
  ref,
}: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({
    post: (message) => frame.current?.contentWindow?.postMessage(JSON.stringify(message), '*'),
    reload: () => {
      if (frame.current) frame.current.src = uri;
    },
  }));
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow) parseMessage(data, onMessage);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [onMessage]);
  return unstable_createElement('iframe', {
    ref: frame,
    title,
    src: uri,
    scrolling: isFixed ? 'no' : undefined,
    sandbox: isSandboxed ? 'allow-scripts' : undefined,
    onLoad: async ({ currentTarget }: { currentTarget: HTMLIFrameElement }) => {
      if (await hasCome(currentTarget)) onLoad?.();
      else onError?.();
    },
    style: [{ borderWidth: 0, width: '100%', height: '100%' }, style],
  });
}
