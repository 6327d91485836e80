import type { EndpointName, ReplyOf, RequestOf } from '../../src/shared/api/types';
import type { SignIn, Token, User } from './tables';

/** Calls that need no sign-in. */
export const openToAll = [
  'verifyPictureAndSendSms',
  'sendPhoneSmsCode',
  'login',
  'appleLogin',
  'appleAuthorize',
  'wechatAuthorize',
  'loginGetWeChatUserInfo',
  'wxLoginVerifySmsCode',
  'appleLoginVerifySmsCode',
  'phoneNumberIsRegistered',
  'nickAndImgCheck',
  'userRegister',
  'isBeReplaced',
  'getCity',
  'getCityVOList',
  'getRegionList',
  'getHotCitys',
  'getCityDistrictName',
] as const satisfies EndpointName[];

/** Whom a call's token names; a `userId` among its data never does. */
export interface Caller {
  user: User;
  signIn: SignIn;
  token: Token;
}

/** Somebody who needs no sign-in; the token that came along may be one that has ended. */
export interface Visitor {
  tokenText?: string;
}

type CallerOf<Name> = Name extends (typeof openToAll)[number] ? Visitor : Caller;

/** Runs to its end without waiting, so that each call is one step: an `async` one doesn't pass the type check. */
export type Handler<Name extends EndpointName> = (
  caller: CallerOf<Name>,
  data: NonNullable<RequestOf<Name>>,
) => // biome-ignore lint/suspicious/noConfusingVoidType: alone, void would accept a promise too.
ReplyOf<Name> extends undefined ? undefined | void : ReplyOf<Name>;

/** The handlers of one area: a reply with a wrong field doesn't pass the type check. */
export type Handlers<Name extends EndpointName> = { [Key in Name]: Handler<Key> };
