import { baseUrl } from '@/platform/backEnd';

/** In a browser the local back end stands in for WeChat, Apple and the payment service. */
export async function standIn<Reply>(name: string, body?: object): Promise<Reply> {
  const reply = await fetch(`${baseUrl}/_dev/${name}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'x-fenlo-dev': '1', 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  });
  if (!reply.ok) throw new Error(`${name}: ${reply.status}`);
  return reply.json() as Promise<Reply>;
}
