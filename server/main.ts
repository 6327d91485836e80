import { request, type Server } from 'node:http';
import { serve } from '@hono/node-server';
import { WebSocketServer } from 'ws';
import { addControlCalls } from './dev';
import { addFiles } from './files';
import { createApp } from './http';
import { addPages } from './pages';
import { addPictures } from './pictures';
import { seed } from './seed';
import { settings } from './settings';
import { connect } from './socket';
import { setTables } from './store';

const SOCKET_PATH = '/newWebsocket/ws/server/';
/** Introduction texts travel in the address. */
const MOST_HEADER_BYTES = 64 * 1024;

/** Starts the back end; resolves with the port once it listens. */
export function start(port = settings.port): Promise<{ port: number; server: Server }> {
  setTables(seed());
  const parts = [addFiles, addPictures, addPages, ...(settings.hasControlCalls ? [addControlCalls] : [])];
  const app = createApp(...parts);
  const sockets = new WebSocketServer({ noServer: true });

  return new Promise((resolve, reject) => {
    const server = serve(
      {
        fetch: app.fetch,
        port,
        hostname: settings.host,
        serverOptions: { maxHeaderSize: MOST_HEADER_BYTES },
      },
      (address) => resolve({ port: address.port, server }),
    ) as Server;
    server.on('error', reject);
    server.on('upgrade', (message, stream, head) => {
      const path = message.url ?? '';
      if (path.startsWith(SOCKET_PATH)) {
        sockets.handleUpgrade(message, stream, head, (socket) => {
          try {
            connect(socket, path.slice(SOCKET_PATH.length), `http://${message.headers.host}`);
          } catch {
            // The app keeps trying until an answer of the API signs it out.
            socket.close();
          }
        });
        return;
      }
      if (!settings.appUrl) return stream.destroy();
      // The development server's own connection, through which pages refresh themselves.
      const { hostname, port: appPort, host } = new URL(settings.appUrl);
      const onward = request({ hostname, port: appPort, path, headers: { ...message.headers, host } });
      onward.on('upgrade', (reply, appStream, appHead) => {
        const lines = Object.entries(reply.headers).map(([name, value]) => `${name}: ${value}`);
        stream.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
        if (appHead.length > 0) stream.write(appHead);
        appStream.pipe(stream).pipe(appStream);
        for (const end of [stream, appStream]) end.on('error', () => end.destroy());
      });
      onward.on('error', () => stream.destroy());
      onward.end();
    });
  });
}

if (process.argv[1]?.endsWith('main.ts')) {
  start().then(
    ({ port }) => console.log(`Back end: http://localhost:${port}`),
    (error: NodeJS.ErrnoException) => {
      const isTaken = error.code === 'EADDRINUSE';
      console.error(
        isTaken
          ? `Port ${settings.port} is taken: choose another with PORT.`
          : `The back end can't start: ${error.message}`,
      );
      process.exit(1);
    },
  );
}
