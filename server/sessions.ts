import { randomBytes } from 'node:crypto';
import type { SignInReply, TokenInfo } from '../src/services/api/types';
import type { Caller } from './caller';
import { Code, Refusal } from './refusal';
import { settings } from './settings';
import { newId, tables, userOf } from './store';
import type { SignIn, Token, User } from './tables';

/** A token counts long after the app should have renewed it: some calls go out unrenewed after a night's pause. */
const HONOURED_MS = 30 * 24 * 3_600_000;

const listeners: ((userId: number) => void)[] = [];

/** Called when a user's earlier sign-ins end, so that their connections close. */
export const onSignInsEnded = (listener: (userId: number) => void) => listeners.push(listener);

export function makeToken(signIn: SignIn, communityId?: number, lifeMs = settings.tokenLifeMs): Token {
  const token: Token = {
    token: randomBytes(24).toString('hex'),
    signInId: signIn.id,
    communityId,
    madeAt: Date.now(),
    tokenActivityTimeout: Date.now() + lifeMs,
  };
  tables.tokens.push(token);
  return token;
}

export const tokenInfo = ({ token, tokenActivityTimeout }: Token): TokenInfo => ({
  token,
  tokenActivityTimeout,
});

export function endSignIns(userId: number, end: NonNullable<SignIn['end']>) {
  for (const signIn of tables.signIns) if (signIn.userId === userId && !signIn.end) signIn.end = end;
  for (const listener of listeners) listener(userId);
}

/** Signs a user in here, and out everywhere else. */
export function signIn(user: User): SignInReply {
  endSignIns(user.userId, 'replaced');
  return { ...tokenInfo(makeToken(openSignIn(user.userId))), uid: user.userId };
}

export function openSignIn(userId: number): SignIn {
  const opened: SignIn = { id: newId(), userId };
  tables.signIns.push(opened);
  return opened;
}

/** Who a token names; refused when its sign-in has ended. */
export function callerOf(text: string | undefined): Caller {
  const token = tables.tokens.find((row) => row.token === text);
  const signIn = token && tables.signIns.find(({ id }) => id === token.signInId);
  const user = signIn && userOf(signIn.userId);
  if (!token || !signIn || !user || Date.now() > token.madeAt + HONOURED_MS)
    throw new Refusal('登录已失效，请重新登录', Code.UNKNOWN_TOKEN);
  if (signIn.end === 'replaced') throw new Refusal('您的账户已在另一台设备上登录', Code.SIGNED_IN_ELSEWHERE);
  if (signIn.end === 'deleted' || user.isDelete) throw new Refusal('账号已注销', Code.ACCOUNT_DELETED);
  if (signIn.end) throw new Refusal('登录已失效，请重新登录', Code.UNKNOWN_TOKEN);
  return { user, signIn, token };
}
