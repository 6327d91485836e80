import { useEffect, useRef } from 'react';
import { eventBus } from '@/services/eventBus';
import type { SocketMessage } from '@/services/socket/SocketTool';
import { appGlobals } from '@/services/storage/appGlobals';

interface SocketOptions<Data> {
  /** The kinds of frames to hear, by `msgSubType`. */
  type?: string[];
  onmessage?: (frame: SocketMessage<Data>) => void;
  /** For who stores what frames bring: every other caller hears them later. Read at first. */
  storesFrames?: boolean;
  onreconnection?: () => void;
}

/** Hears frames while the calling component is mounted, and sends some. */
export function useSocket<Data = never>(options: SocketOptions<Data>) {
  const latest = useRef(options);
  latest.current = options;

  useEffect(() => {
    const hear = latest.current.storesFrames ? eventBus.onFirst : eventBus.on;
    const stopFrames = hear('scoketMessage', (frame) => {
      const { type, onmessage } = latest.current;
      if (type?.includes(frame.msgSubType)) onmessage?.(frame as SocketMessage<Data>);
    });
    const stopReconnections = eventBus.on('scoketReconnection', () => latest.current.onreconnection?.());
    return () => {
      stopFrames();
      stopReconnections();
    };
  }, []);

  return {
    /** Looked up at each use: the connection can be younger than the component. Nothing while nobody is signed in. */
    get send() {
      return appGlobals.socket?.send;
    },
  };
}
