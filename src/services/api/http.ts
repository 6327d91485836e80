import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { baseUrl } from '@/services/config';
import { eventBus } from '@/services/eventBus';
import { compareClocks, serverNow } from '@/services/serverClock';
import { StorageUser, signInState } from '@/services/storage/signInState';
import { endpoints } from '@/shared/api/endpoints';
import { encodeQuery } from '@/shared/api/query';
import { type ApiResult, SIGN_OUT_CODES, SUCCESS, type TokenInfo } from '@/shared/api/types/records';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** The server answered that the sign-in has ended. */
    signOutEvent: { userId: number; errorCode: number };
  }
}

export const DEFAULT_TIMEOUT_MS = 30_000;
/** A token this close to its end is renewed before the next call. */
const RENEW_BEFORE_MS = 15_000;

export interface CallOptions {
  data?: object;
  /** `isRToken`: the call goes out without renewing the token first. */
  custom?: { isRToken?: boolean };
  headers?: Record<string, string>;
}

interface Exchange {
  method: 'GET' | 'POST';
  url: string;
  headers: Record<string, string>;
  body?: string | FormData;
  timeout: number;
}

/** Identifies a call by its data. */
export const getRequestid = (data?: unknown): string =>
  typeof data === 'object' && data !== null ? bytesToHex(md5(utf8ToBytes(JSON.stringify(data)))) : '';

/** The token, or the promise of a new one. */
function currentToken(isRToken: boolean | undefined): string | Promise<string> {
  const { token, tokenTimeout } = signInState;
  if (isRToken || token === '' || serverNow() < tokenTimeout - RENEW_BEFORE_MS) return token;
  return refreshToken().then((record) => (record ? record.token : token));
}

async function send({ method, url, headers, body, timeout }: Exchange): Promise<ApiResult> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeout);
  const sentAt = Date.now();
  try {
    const response = await fetch(url, { method, headers, body, signal: abort.signal });
    compareClocks(response.headers.get('date'), sentAt);
    if (!response.ok) throw new Error(`HTTP ${response.status}`);
    const reply: unknown = await response.json();
    if (typeof reply !== 'object' || reply === null) throw new Error('The reply is no envelope.');
    return reply as ApiResult;
  } finally {
    clearTimeout(timer);
  }
}

/** Sends one call with the sign-in's token. A call that fails for any reason resolves to nothing. */
async function request(exchange: Exchange, isRToken?: boolean): Promise<ApiResult | undefined> {
  try {
    const known = currentToken(isRToken);
    // Without a wait the call leaves at once, also in the middle of a page's drawing.
    const token = typeof known === 'string' ? known : await known;
    const reply = await send({ ...exchange, headers: { ...exchange.headers, 'fenlo-token': token } });
    // A late answer to a call of an earlier sign-in says nothing about the present one.
    if (SIGN_OUT_CODES.includes(reply.errorCode) && token === signInState.token)
      eventBus.emit('signOutEvent', { userId: signInState.userId, errorCode: reply.errorCode });
    return reply;
  } catch {
    return undefined;
  }
}

const withQuery = (url: string, data?: object) => {
  const query = encodeQuery(data);
  return query === '' ? url : `${url}?${query}`;
};

const json = { 'Content-type': 'application/json' };

/** The data travels in the query. */
export const $get = (url: string, { data, custom }: CallOptions = {}, timeout = DEFAULT_TIMEOUT_MS) =>
  request(
    { method: 'GET', url: withQuery(url, data), headers: { requestid: getRequestid(data) }, timeout },
    custom?.isRToken,
  );

const post =
  (place: (url: string, data?: object) => Pick<Exchange, 'url' | 'body'>) =>
  (url: string, { data, custom, headers = json }: CallOptions = {}, timeout = DEFAULT_TIMEOUT_MS) =>
    request(
      {
        method: 'POST',
        ...place(url, data),
        headers: { ...headers, requestid: getRequestid(data) },
        timeout,
      },
      custom?.isRToken,
    );

/** The data travels in the query; there is no body. */
export const $post = post((url, data) => ({ url: withQuery(url, data) }));

/** The data is the body, as JSON text. */
export const $postJson = post((url, data) => ({ url, body: JSON.stringify(data) }));

/** The data is the body, as a form. */
export const $postUpload = (url: string, data: FormData) =>
  request({ method: 'POST', url, headers: {}, body: data, timeout: DEFAULT_TIMEOUT_MS });

const MOST_TRIES = 5;

let running: Promise<TokenInfo | false> | undefined;

async function askForToken(): Promise<TokenInfo | false> {
  // Every other call waits meanwhile, so all tries together take no longer than one call may.
  const end = Date.now() + DEFAULT_TIMEOUT_MS;
  for (let tries = 0; tries < MOST_TRIES && Date.now() < end; tries++) {
    const options = { data: {}, custom: { isRToken: true } };
    const reply = await $get(baseUrl + endpoints.refreshToken[1], options, end - Date.now());
    if (reply?.errorCode === SUCCESS)
      return typeof reply.data === 'object' && reply.data !== null && (reply.data as TokenInfo);
  }
  return false;
}

async function renew() {
  const { token } = signInState;
  const record = await askForToken();
  // Whoever signed out or switched sides during the wait must not get the old sign-in back.
  if (record && signInState.token === token) {
    signInState.updateStorage(StorageUser.Token, record.token);
    signInState.updateStorage(StorageUser.TokenTimeout, record.tokenActivityTimeout);
  }
  return record;
}

/** Renews the stored token; false when no new one is to be had. Whoever asks meanwhile shares the one answer. */
export function refreshToken(): Promise<TokenInfo | false> {
  running ??= renew().finally(() => {
    running = undefined;
  });
  return running;
}
