import { createHmac, timingSafeEqual } from 'node:crypto';
import { ErrorCode, type SignInReply, type TokenInfo } from '../../src/shared/api/types';
import { onSuccess } from './atomic';
import type { Caller } from './caller';
import { Refusal } from './refusal';
import { settings } from './settings';
import { LAST_SEED_ID, newId, tables, userOf } from './store';
import type { SignIn, Token, User } from './tables';

/** A token counts long after the app should have renewed it: some calls go out unrenewed after a night's pause. */
const HONOURED_MS = 30 * 24 * 3_600_000;

const listeners: ((userId: number) => void)[] = [];

/** Called when a user's earlier sign-ins end, so that their connections close. */
export const onSignInsEnded = (listener: (userId: number) => void) => listeners.push(listener);

const signatureOf = (text: string) =>
  createHmac('sha256', settings.tokenKey).update(text).digest('base64url');

/** A token says whose it is, so that it can outlive the memory of the server. */
function tokenText({ id, userId }: SignIn, communityId: number | undefined, madeAt: number) {
  const text = [userId, communityId ?? '', id, madeAt, newId()].join('.');
  return `${text}.${signatureOf(text)}`;
}

/** Brings back the sign-in of a token that was made before a restart. */
function revive(text: string): Token | undefined {
  const end = text.lastIndexOf('.');
  const [signature, expected] = [text.slice(end + 1), signatureOf(text.slice(0, end))].map((part) =>
    Buffer.from(part),
  );
  if (signature?.length !== expected?.length || !timingSafeEqual(signature!, expected!)) return undefined;
  const [userId = 0, communityId, signInId = 0, madeAt = 0] = text.split('.').map(Number);
  // An account made before the restart is gone.
  if (userId > LAST_SEED_ID) return undefined;
  if (!tables.signIns.has({ id: signInId })) tables.signIns.insert({ id: signInId, userId });
  const token: Token = {
    token: text,
    signInId,
    communityId: communityId || undefined,
    madeAt,
    tokenActivityTimeout: madeAt + settings.tokenLifeMs,
  };
  tables.tokens.insert(token);
  return token;
}

export function makeToken(signIn: SignIn, communityId?: number, lifeMs = settings.tokenLifeMs): Token {
  const madeAt = Date.now();
  const token: Token = {
    token: tokenText(signIn, communityId, madeAt),
    signInId: signIn.id,
    communityId,
    madeAt,
    tokenActivityTimeout: Date.now() + lifeMs,
  };
  tables.tokens.insert(token);
  return token;
}

export const tokenInfo = ({ token, tokenActivityTimeout }: Token): TokenInfo => ({
  token,
  tokenActivityTimeout,
});

export function endSignIns(userId: number, end: NonNullable<SignIn['end']>) {
  for (const known of tables.signIns.where({ userId })) if (!known.end) tables.signIns.change(known, { end });
  for (const listener of listeners) onSuccess(() => listener(userId));
}

/** Signs a user in here, and out everywhere else. */
export function signIn(user: User): SignInReply {
  endSignIns(user.userId, 'replaced');
  return { ...tokenInfo(makeToken(openSignIn(user.userId))), uid: user.userId };
}

export function openSignIn(userId: number): SignIn {
  const opened: SignIn = { id: newId(), userId };
  tables.signIns.insert(opened);
  return opened;
}

/** Who a token names; refused when its sign-in has ended. */
export function callerOf(text = ''): Caller {
  const token = tables.tokens.find({ token: text }) ?? revive(text);
  const signIn = token && tables.signIns.find({ id: token.signInId });
  const user = signIn && userOf(signIn.userId);
  if (!token || !signIn || !user || Date.now() > token.madeAt + HONOURED_MS)
    throw new Refusal('登录已失效，请重新登录', ErrorCode.UNKNOWN_TOKEN);
  if (signIn.end === 'replaced')
    throw new Refusal('您的账户已在另一台设备上登录', ErrorCode.SIGNED_IN_ELSEWHERE);
  if (signIn.end === 'deleted' || user.isDelete) throw new Refusal('账号已注销', ErrorCode.ACCOUNT_DELETED);
  if (signIn.end) throw new Refusal('登录已失效，请重新登录', ErrorCode.UNKNOWN_TOKEN);
  return { user, signIn, token };
}
