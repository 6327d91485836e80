import { createServer, type RequestListener, type Server, type ServerOptions } from 'node:http';
import { serve } from '@hono/node-server';
import { WebSocketServer } from 'ws';
import { addPictures } from './art/pictures';
import { handOnUpgrade } from './base/clientApp';
import { addFiles } from './base/files';
import { isWelcome } from './base/guard';
import { callerOf } from './base/sessions';
import { checkSettings, settings } from './base/settings';
import { connect, turnAway } from './base/socket';
import { setTables } from './base/store';
import { startTimers } from './base/timers';
import { addControlCalls } from './dev';
import { createApp } from './http';
import { addPages } from './pages';
import { addExports } from './pages/exports';
import { seed } from './seed';

const SOCKET_PATH = '/newWebsocket/ws/server/';
/** Introduction texts travel in the address. */
const MOST_HEADER_BYTES = 64 * 1024;
const MOST_FRAME_BYTES = 64 * 1024;

function knownCaller(token: string) {
  try {
    return callerOf(token);
  } catch {
    return undefined;
  }
}

/** Foreign pages are turned away in front of everything, the app's development server included. */
const guardedServer = ((options: ServerOptions, listener: RequestListener) =>
  createServer(options, (request, response) => {
    if (isWelcome(request.headers)) return listener(request, response);
    response.writeHead(403).end();
  })) as typeof createServer;

/** Starts the back end; resolves with the port once it listens. */
export async function start(port = settings.port): Promise<{ port: number; server: Server }> {
  checkSettings();
  setTables(seed());
  startTimers();
  const parts = [
    addFiles,
    addExports,
    addPictures,
    addPages,
    ...(settings.hasControlCalls ? [addControlCalls] : []),
  ];
  const app = createApp(...parts);
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MOST_FRAME_BYTES,
    allowSynchronousEvents: false,
  });

  return new Promise((resolve, reject) => {
    const server = serve(
      {
        fetch: app.fetch,
        port,
        hostname: settings.host,
        serverOptions: { maxHeaderSize: MOST_HEADER_BYTES },
        createServer: guardedServer,
      },
      (address) => resolve({ port: address.port, server }),
    ) as Server;
    server.on('error', reject);
    server.on('upgrade', (message, stream, head) => {
      // A page that goes away must not end the server.
      stream.on('error', () => stream.destroy());
      const path = message.url ?? '';
      if (!isWelcome(message.headers))
        return stream.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n');
      if (!path.startsWith(SOCKET_PATH)) return handOnUpgrade(message, stream, head);
      const caller = knownCaller(path.slice(SOCKET_PATH.length));
      sockets.handleUpgrade(message, stream, head, (socket) =>
        caller ? connect(socket, caller, `http://${message.headers.host}`) : turnAway(socket),
      );
    });
  });
}

if (process.argv[1]?.endsWith('main.ts')) {
  // Ended by a signal as such, it would leave behind what it has on disk.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => process.exit());
  start().then(
    ({ port }) =>
      console.log(settings.appUrl ? 'The back end has started.' : `Back end: http://localhost:${port}`),
    (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE')
        console.error(`Port ${settings.port} is taken: choose another with PORT.`);
      // With file and line: most often it is a slip in the seed.
      else console.error("The back end can't start.", error);
      process.exit(1);
    },
  );
}
