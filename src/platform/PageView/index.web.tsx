import { useEffect, useImperativeHandle, useRef } from 'react';
import { unstable_createElement } from 'react-native';
import { parseMessage } from './parseMessage';
import type { PageViewProps } from './types';

/** A web page inside the app. */
export function PageView({ uri, title, onMessage, onLoad, style, ref }: PageViewProps) {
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
    onLoad,
    style: [{ borderWidth: 0, width: '100%', height: '100%' }, style],
  });
}
