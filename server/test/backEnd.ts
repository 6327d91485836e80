import type { Server } from 'node:http';
import { endpoints } from '../../src/services/api/endpoints';
import { encodeQuery } from '../../src/services/api/query';
import type { ApiResult, EndpointName, ReplyOf, RequestOf } from '../../src/services/api/types';
import { start } from '../main';
import { settings } from '../settings';

export interface Reply<Data> extends ApiResult<Data> {
  data: Data;
}

const FENLO_DEV = { 'x-fenlo-dev': '1', 'content-type': 'application/json' };

/** A back end of one's own on a free port, spoken to as the app does. */
export class BackEnd {
  private tokens = new Map<string, string>();

  private constructor(
    readonly url: string,
    private readonly server: Server,
  ) {}

  static async start(): Promise<BackEnd> {
    settings.hasControlCalls = true;
    const { port, server } = await start(0);
    return new BackEnd(`http://127.0.0.1:${port}`, server);
  }

  stop() {
    this.server.closeAllConnections();
    this.server.close();
  }

  async control<Answer>(name: string, body?: object, query = ''): Promise<Answer> {
    const method = body ? 'POST' : 'GET';
    const init = { method, headers: FENLO_DEV, body: body && JSON.stringify(body) };
    const reply = await fetch(`${this.url}/_dev/${name}${query}`, init);
    if (!reply.ok) throw new Error(`${name}: ${reply.status}`);
    return reply.json() as Promise<Answer>;
  }

  async reset() {
    await this.control('reset', {});
    this.tokens.clear();
  }

  /** A token for somebody, for their own side or a community's. */
  async tokenOf(userId: number, communityId?: number): Promise<string> {
    const key = `${userId} ${communityId}`;
    const known = this.tokens.get(key);
    if (known) return known;
    const { token } = await this.control<{ token: string }>('token', { userId, communityId });
    this.tokens.set(key, token);
    return token;
  }

  /** One call of the catalogue, with any token or none. */
  async send<Name extends EndpointName>(
    token: string | undefined,
    name: Name,
    data?: RequestOf<Name>,
  ): Promise<Reply<ReplyOf<Name>>> {
    const [form, path] = endpoints[name];
    const headers = { 'content-type': 'application/json', ...(token && { 'fenlo-token': token }) };
    const reply =
      form === '$postJson'
        ? await fetch(this.url + path, { method: 'POST', headers, body: JSON.stringify(data ?? {}) })
        : await fetch(`${this.url}${path}?${encodeQuery(data as object)}`, {
            method: form === '$get' ? 'GET' : 'POST',
            headers,
          });
    return reply.json() as Promise<Reply<ReplyOf<Name>>>;
  }

  /** One call in somebody's name. */
  async as<Name extends EndpointName>(userId: number, name: Name, data?: RequestOf<Name>) {
    return this.send(await this.tokenOf(userId), name, data);
  }

  async smsCode(phone: string): Promise<string> {
    const { sms } = await this.control<{ sms: { code: string }[] }>('outbox', undefined, `?phone=${phone}`);
    return sms[0]?.code ?? '';
  }
}
