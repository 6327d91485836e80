import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { type EndpointName, endpoints } from '../src/services/api/endpoints';
import { decodeQuery } from '../src/services/api/query';
import { handlers } from './areas';
import { atomically } from './atomic';
import { type Caller, openToAll, type Visitor } from './caller';
import { addClientApp } from './clientApp';
import { fault } from './faults';
import { Code, Refusal } from './refusal';
import { callerOf } from './sessions';
import { callerOrigin } from './urls';

type AnyHandler = (caller: Caller | Visitor, data: unknown) => unknown;

const visitors: readonly string[] = openToAll;

function answer(name: EndpointName, token: string | undefined, data: unknown) {
  try {
    const caller = visitors.includes(name) ? { tokenText: token } : callerOf(token);
    const reply = atomically(() => (handlers[name] as AnyHandler)(caller, data));
    return { errorCode: Code.SUCCESS, msg: '', data: reply };
  } catch (error) {
    if (error instanceof Refusal) return { errorCode: error.code, msg: error.message, data: error.data };
    // Queries and bodies hold codes and tokens: the log names the endpoint alone.
    console.error(`${name}:`, error);
    return { errorCode: Code.REFUSED, msg: '服务异常，请稍后再试' };
  }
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
  // Some GETs change the state.
  app.on('GET', ['/app/*', '/auth/*'], async (c, next) => {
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
  // An unknown call must not be answered with the app's page.
  for (const own of ['/app/*', '/auth/*', '/bucket/*', '/_dev/*']) app.all(own, (c) => c.notFound());

  addClientApp(app);
  return app;
}
