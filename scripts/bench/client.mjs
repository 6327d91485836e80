import { Agent, request } from 'node:http';
import { tsImport } from 'tsx/esm/api';

const { endpoints } = await tsImport('../../src/shared/api/endpoints.ts', import.meta.url);
const { encodeQuery } = await tsImport('../../src/shared/api/query.ts', import.meta.url);

/** Calls the back end over one connection that stays open; each answer comes with the time that it took. */
export function connect(url, token) {
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  const headers = { 'fenlo-token': token, 'content-type': 'application/json' };
  return async ([name, data]) => {
    const [form, path] = endpoints[name];
    const isJson = form === '$postJson';
    const begin = performance.now();
    const text = await new Promise((resolve, reject) => {
      const call = request(
        isJson ? url + path : `${url}${path}?${encodeQuery(data)}`,
        { agent, headers, method: form === '$get' ? 'GET' : 'POST' },
        async (reply) => resolve(Buffer.concat(await reply.toArray()).toString()),
      );
      call.on('error', reject).end(isJson ? JSON.stringify(data) : undefined);
    });
    const time = performance.now() - begin;
    const { errorCode, msg, data: answer } = JSON.parse(text);
    // A refusal is quick, but no answer.
    if (errorCode !== 10000) throw new Error(`${name}: ${msg}`);
    return { time, answer };
  };
}
