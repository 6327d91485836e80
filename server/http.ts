import { gzipSync } from 'node:zlib';
import { getConnInfo } from '@hono/node-server/conninfo';
import { type Context, Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { cors } from 'hono/cors';
import { type EndpointName, endpoints } from '../src/shared/api/endpoints';
import { decodeQuery } from '../src/shared/api/query';
import { ErrorCode, SUCCESS } from '../src/shared/api/types';
import { handlers } from './areas';
import { atomically } from './base/atomic';
import { openToAll } from './base/caller';
import { addClientApp } from './base/clientApp';
import { withFault } from './base/faults';
import { type Reads, WrongValue } from './base/reads';
import { Refusal, refuseIf } from './base/refusal';
import { callerOf } from './base/sessions';
import { settings } from './base/settings';
import { callerOrigin, remoteAddress } from './base/urls';
import { bodies } from './bodies';

const visitors: readonly string[] = openToAll;

/** The few successes that pages tell of in the back end's own words. */
const successTexts: Partial<Record<EndpointName, string>> = { delBlacklistMember: '已取消拉黑' };

function answer(name: EndpointName, token: string | undefined, read: () => unknown) {
  try {
    const caller = visitors.includes(name) ? { tokenText: token } : callerOf(token);
    const reply = atomically(() => handlers[name](caller, read()));
    return { errorCode: SUCCESS, msg: successTexts[name] ?? '', data: reply };
  } catch (error) {
    if (error instanceof WrongValue) console.error(`${name}: ${error.reason}.`);
    if (error instanceof Refusal) return { errorCode: error.code, msg: error.message, data: error.data };
    // Queries and bodies hold codes and tokens: the log names the endpoint alone.
    console.error(`${name}:`, error);
    return { errorCode: ErrorCode.REFUSED, msg: '服务异常，请稍后再试' };
  }
}

const mostBytes = bodyLimit({
  maxSize: 512 * 1024,
  onError: (c) => c.json({ errorCode: ErrorCode.REFUSED, msg: '内容过长，请精简后重试' }),
});

/** Shorter replies travel no quicker when they are compressed. */
const LONG_REPLY = 2048;

function send(c: Context, reply: object) {
  const text = JSON.stringify(reply);
  const headers = { 'Content-Type': 'application/json', Vary: 'Accept-Encoding' };
  if (text.length < LONG_REPLY || !c.req.header('accept-encoding')?.includes('gzip'))
    return c.body(text, 200, headers);
  return c.body(new Uint8Array(gzipSync(text)), 200, { ...headers, 'Content-Encoding': 'gzip' });
}

const readBody = (name: EndpointName, body: unknown) =>
  (bodies as Partial<Record<EndpointName, Reads<unknown>>>)[name]?.(body);

const MOST_CHARACTERS = 2000;

function readQuery(query: URLSearchParams, fields: Parameters<typeof decodeQuery>[1]) {
  const isLong = [...query.values()].some((text) => text.length > MOST_CHARACTERS);
  // Only an introduction is a text without a limit of its own.
  refuseIf(isLong && !('introductionText' in fields), '内容过长，请精简后重试');
  return decodeQuery(query, fields);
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

const isLoopback = (address: string) => /^(?:::ffff:)?127\.|^::1$/.test(address);

/**
 * From where a call came. HTTPS needs a proxy before this server: one on the same machine that is set to name the caller does
 * so last, behind what the caller claims. Nobody else is believed.
 */
function addressOf(c: Context): string {
  const { address = '' } = getConnInfo(c).remote;
  if (!settings.hasNamingProxy || !isLoopback(address)) return address;
  return c.req.header('x-forwarded-for')?.split(',').at(-1)?.trim() || address;
}

/** The API and the app itself; pages, files and control calls are added by their own modules. */
export function createApp(...parts: ((app: Hono) => void)[]) {
  const app = new Hono();
  app.use((c, next) => callerOrigin.run(new URL(c.req.url).origin, next));
  app.use((c, next) => remoteAddress.run(addressOf(c), next));
  app.use(
    cors({
      origin: '*',
      allowHeaders: ['fenlo-token', 'requestid', 'content-type'],
      exposeHeaders: ['date'],
    }),
  );
  // Some GETs change the state.
  app.on('GET', ['/app/*', '/auth/*'], async (c, next) => {
    await next();
    c.header('Cache-Control', 'no-store');
  });

  for (const [route, names] of routes()) {
    const [first] = names;
    const [form, path] = endpoints[first];
    const fields = Object.assign({}, ...names.map((name) => endpoints[name][2]));
    app.on(route.split(' ')[0] as string, path, mostBytes, async (c) => {
      const body = form === '$postJson' ? await c.req.json().catch(() => ({})) : undefined;
      const read = () =>
        form === '$postJson' ? readBody(first, body) : readQuery(new URL(c.req.url).searchParams, fields);
      return withFault(names, () => send(c, answer(first, c.req.header('fenlo-token'), read)));
    });
  }
  app.get('/app/weakNet/weakNetTest', (c) => c.text('ok'));

  for (const add of parts) add(app);
  // An unknown call must not be answered with the app's page.
  for (const own of ['/app/*', '/auth/*', '/bucket/*', '/_dev/*']) app.all(own, (c) => c.notFound());

  addClientApp(app);
  return app;
}
