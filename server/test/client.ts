import { endpoints } from '../../src/shared/api/endpoints';
import { encodeQuery } from '../../src/shared/api/query';
import type { ApiResult, EndpointName, ReplyOf, RequestOf } from '../../src/shared/api/types';

export interface Reply<Data> extends ApiResult<Data> {
  data: Data;
}

const FENLO_DEV = { 'x-fenlo-dev': '1', 'content-type': 'application/json' };

/** Speaks to a running back end as the app does, and by the control calls that stand in for the outside world. */
export class BackEndClient {
  private tokens = new Map<string, string>();

  constructor(readonly url: string) {}

  async control<Answer>(name: string, body?: object, query = ''): Promise<Answer> {
    const method = body ? 'POST' : 'GET';
    const init = { method, headers: FENLO_DEV, body: body && JSON.stringify(body) };
    const reply = await fetch(`${this.url}/_dev/${name}${query}`, init);
    if (!reply.ok) throw new Error(`${name}: ${reply.status} ${await reply.text()}`);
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

  /** The newest code that was "sent" to this number. */
  async smsCode(phone: string): Promise<string> {
    const { sms } = await this.control<{ sms: { code: string }[] }>('outbox', undefined, `?phone=${phone}`);
    if (!sms[0]) throw new Error(`no code was sent to ${phone}`);
    return sms[0].code;
  }
}
