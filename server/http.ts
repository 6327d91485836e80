import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { type EndpointName, endpoints } from '../src/services/api/endpoints';
import { decodeQuery } from '../src/services/api/query';
import { handlers } from './areas';
import { type Caller, openToAll, type Visitor } from './caller';
import { fault } from './faults';
import { Code, Refusal } from './refusal';
import { callerOf } from './sessions';
import { settings } from './settings';
import { callerOrigin } from './urls';

type AnyHandler = (caller: Caller | Visitor, data: unknown) => unknown;

const visitors: readonly string[] = openToAll;

function answer(name: EndpointName, token: string | undefined, data: unknown) {
  try {
    const caller = visitors.includes(name) ? { tokenText: token } : callerOf(token);
    const reply = (handlers[name] as AnyHandler)(caller, data);
    return { errorCode: Code.SUCCESS, msg: '', data: reply };
  } catch (error) {
    if (error instanceof Refusal) return { errorCode: error.code, msg: error.message, data: error.data };
    // Queries and bodies hold codes and tokens: the log names the endpoint alone.
    console.error(`${name}:`, error);
    return { errorCode: Code.REFUSED, msg: '服务异常，请稍后再试' };
  }
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.ico': 'image/x-icon',
};
const compressed = new Map<string, Uint8Array<ArrayBuffer>>();

/** A file of the built app; compressed once. Names with a fingerprint never change. */
async function builtFile(path: string): Promise<Response | undefined> {
  const name = normalize(path).replace(/^(\.\.[/\\])+/, '');
  const content = await readFile(join('dist', name)).catch(() => undefined);
  if (!content) return undefined;
  const isNamedByContent = /[-.][0-9a-f]{16,}\./.test(name);
  const headers: Record<string, string> = {
    'Content-Type': types[extname(name)] ?? 'application/octet-stream',
    'Cache-Control': isNamedByContent ? 'public, max-age=31536000, immutable' : 'no-cache',
  };
  if (!/\.(js|html|css|json|svg|wasm|ttf)$/.test(name))
    return new Response(new Uint8Array(content), { headers });
  const key = createHash('sha1').update(content).digest('hex');
  const small = compressed.get(key) ?? new Uint8Array(gzipSync(content));
  compressed.set(key, small);
  return new Response(small, { headers: { ...headers, 'Content-Encoding': 'gzip' } });
}

/** The catalogue by method and path; functions that share a path have one handler. */
function routes() {
  const byRoute = new Map<string, [EndpointName, ...EndpointName[]]>();
  for (const name of Object.keys(endpoints) as EndpointName[]) {
    const [form, path] = endpoints[name];
    const route = `${form === '$get' ? 'GET' : 'POST'} ${path}`;
    const known = byRoute.get(route);
    if (known) known.push(name);
    else byRoute.set(route, [name]);
  }
  return byRoute;
}

/** The API and the app itself; pages, files and control calls are added by their own modules. */
export function createApp(...parts: ((app: Hono) => void)[]) {
  const app = new Hono();
  app.use((c, next) => callerOrigin.run(new URL(c.req.url).origin, next));
  app.use(
    cors({
      origin: '*',
      allowHeaders: ['fenlo-token', 'requestid', 'content-type'],
    }),
  );
  app.use('/app/*', async (c, next) => {
    await next();
    c.header('Cache-Control', 'no-store');
  });
  app.use('/auth/*', async (c, next) => {
    await next();
    c.header('Cache-Control', 'no-store');
  });

  for (const [route, names] of routes()) {
    const [first] = names;
    const [form, path] = endpoints[first];
    const fields = Object.assign({}, ...names.map((name) => endpoints[name][2]));
    app.on(route.split(' ')[0] as string, path, async (c) => {
      const failure = await fault(names);
      if (failure) return failure;
      const data =
        form === '$postJson'
          ? await c.req.json().catch(() => ({}))
          : decodeQuery(new URL(c.req.url).searchParams, fields);
      return c.json(answer(first, c.req.header('fenlo-token'), data));
    });
  }
  app.get('/app/weakNet/weakNetTest', (c) => c.text('ok'));

  for (const add of parts) add(app);

  app.get('*', async (c) => {
    const { pathname, search } = new URL(c.req.url);
    if (settings.appUrl) {
      const reply = await fetch(settings.appUrl + pathname + search, {
        headers: { accept: c.req.header('accept') ?? '*/*' },
      }).catch(() => undefined);
      if (!reply) return c.text('The development server of the app does not answer.', 502);
      const headers = new Headers(reply.headers);
      // The content was unpacked on its way here.
      headers.delete('content-encoding');
      headers.delete('content-length');
      return new Response(reply.body, { status: reply.status, headers });
    }
    const file = await builtFile(pathname === '/' ? '/index.html' : pathname);
    if (file) return file;
    const isPage = c.req.header('accept')?.includes('text/html');
    return (isPage && (await builtFile('/index.html'))) || c.notFound();
  });
  return app;
}
