import type { SocketTool } from '@/services/socket/SocketTool';
import type { LocationInfo } from '@/shared/api/types';

/** The process-wide singletons. */
export const appGlobals: {
  /** The last position that the location service obtained. */
  lastLocationData: LocationInfo | null;
  /** The city that the server names for this caller. */
  defaultLocation: LocationInfo | null;
  socket: SocketTool | null;
} = { lastLocationData: null, defaultLocation: null, socket: null };
