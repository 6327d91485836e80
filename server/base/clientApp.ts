/*
 * Answers the requests that reach it with the client app. With an app address in the settings,
 * requests and upgrades are passed on to the server there; otherwise GET requests are served from
 * the build folder, which is looked up from the working directory. Built files stay in memory
 * along with their gzip form, and a path without a file gets the index page if the client accepts
 * HTML.
 */
import { readFile, stat } from 'node:fs/promises';
import { type IncomingMessage, request } from 'node:http';
import { extname, join, normalize } from 'node:path';
import type { Duplex } from 'node:stream';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { Context, Hono } from 'hono';
import { proxy } from 'hono/proxy';
import { settings } from './settings';

const BUILD_FOLDER = 'dist';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
  '.wasm': 'application/wasm',
};
/**
 * PNG and JPEG are left out because their data is compressed already.
 */
const compressible = ['.js', '.html', '.css', '.json', '.svg', '.ttf', '.wasm'];

interface BuiltFile {
  changedAt: number;
  content: Uint8Array<ArrayBuffer>;
  compressed?: Uint8Array<ArrayBuffer>;
}

/** Each file is read and compressed once, until the next build replaces it. */
const files = new Map<string, BuiltFile>();

async function fileNamed(name: string): Promise<BuiltFile | undefined> {
  const path = join(BUILD_FOLDER, name);
  const found = await stat(path).catch(() => undefined);
  if (!found?.isFile()) return undefined;
  const known = files.get(name);
  // A changed modification time is the only sign that a build has replaced the file.
  if (known?.changedAt === found.mtimeMs) return known;
  const content = new Uint8Array(await readFile(path));
  const compressed = compressible.includes(extname(name))
    ? new Uint8Array(await promisify(gzip)(content))
    : undefined;
  const file = { changedAt: found.mtimeMs, content, compressed };
  files.set(name, file);
  return file;
}

async function builtFile(c: Context, path: string): Promise<Response | undefined> {
  // An absolute path has nothing above it, so no name leads out of the folder.
  const name = normalize(`/${path}`);
  const file = await fileNamed(name);
  if (!file) return undefined;
  // A name like index-0123456789abcdef.js, with 16 or more hex digits before a dot, may be cached
  // for 365 days. Other names, such as index.html, stay the same from build to build, so browsers
  // must ask again each time.
  const isNamedByContent = /[-.][0-9a-f]{16,}\./.test(name);
  // Vary keeps a shared cache from giving the gzip form to a client that can't read it.
  const headers: Record<string, string> = {
    'Content-Type': types[extname(name)] ?? 'application/octet-stream',
    'Cache-Control': isNamedByContent ? 'public, max-age=31536000, immutable' : 'no-cache',
    Vary: 'Accept-Encoding',
  };
  if (!file.compressed || !c.req.header('accept-encoding')?.includes('gzip'))
    return new Response(file.content, { headers });
  return new Response(file.compressed, { headers: { ...headers, 'Content-Encoding': 'gzip' } });
}

/** Everything that isn't the back end's own: the built app, or the development server that builds it on demand. */
export function addClientApp(app: Hono) {
  app.all('*', async (c) => {
    const { pathname, search } = new URL(c.req.url);
    if (settings.appUrl) {
      const { host } = new URL(settings.appUrl);
      // The development server speaks to pages of its own origin only.
      const headers = { ...c.req.header(), host, origin: undefined };
      return proxy(settings.appUrl + pathname + search, { raw: c.req.raw, headers }).catch(() =>
        c.text('The development server of the app does not answer.', 502),
      );
    }
    if (c.req.method !== 'GET') return c.notFound();
    const file = await builtFile(c, c.req.path);
    if (file) return file;
    // A missing script must end as 404: the index page in its place would be parsed as code.
    if (!c.req.header('accept')?.includes('text/html')) return c.notFound();
    return (
      (await builtFile(c, 'index.html')) ??
      c.text('The app is not built yet: run "npm run build" first.', 404)
    );
  });
}

/** Connects a page with the development server, which tells it of every change. */
export function handOnUpgrade(message: IncomingMessage, stream: Duplex, head: Buffer) {
  if (!settings.appUrl) return stream.destroy();
  const { hostname, port, host } = new URL(settings.appUrl);
  const onward = request({ hostname, port, path: message.url, headers: { ...message.headers, host } });
  onward.on('upgrade', (reply, appStream, appHead) => {
    const lines = Object.entries(reply.headers).map(([name, value]) => `${name}: ${value}`);
    // After an upgrade Node hands over the bare socket, so the 101 answer has to be written by
    // hand before any other data.
    stream.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
    // Bytes that came along with the headers of either side are no longer in the streams; without
    // these two writes they would be lost.
    stream.write(appHead);
    appStream.write(head);
    appStream.on('error', () => appStream.destroy());
    appStream.on('close', () => stream.destroy());
    stream.on('close', () => appStream.destroy());
    appStream.pipe(stream).pipe(appStream);
  });
  // An ordinary response means that the upgrade was declined, so the page's connection is closed.
  onward.on('response', () => stream.destroy());
  onward.on('error', () => stream.destroy());
  onward.end();
}
