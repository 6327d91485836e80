import type { LocationInfo } from '@/services/api/types';
import type { SocketTool } from '@/services/socket/SocketTool';

/** The process-wide singletons. */
export const appGlobals: {
  /** The last position that the location service obtained. */
  lastLocationData: LocationInfo | null;
  /** The city that the server names for this caller. */
  defaultLocation: LocationInfo | null;
  socket: SocketTool | null;
} = { lastLocationData: null, defaultLocation: null, socket: null };
