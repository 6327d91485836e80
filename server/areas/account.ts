import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { ErrorCode, type RegisterBody } from '../../src/shared/api/types';
import { starSignOf } from '../../src/shared/profileRules';
import { evenIfRefused } from '../base/atomic';
import type { Handlers } from '../base/caller';
import { useTicket as isTicketGood } from '../base/captcha';
import { Refusal, refuseIf } from '../base/refusal';
import { repeatable } from '../base/repeatable';
import { isOnBusinessSide } from '../base/roles';
import { endSignIns, makeToken, signIn, tokenInfo } from '../base/sessions';
import { newId, newUser, nobody, roleOf, tables, userOf } from '../base/store';
import type { User } from '../base/tables';
import { unschedule } from '../base/timers';
import { absolute, callerAddress, withoutHost } from '../base/urls';
import { countUpTo } from '../base/wrongTries';
import { provenApple, provenWeChat } from '../rules/identities';
import { leaveCommunities } from '../rules/membership';
import { provePhone } from '../rules/merchants';
import { checkBirthday, checkNick } from '../rules/people';
import { leaveAll } from '../rules/refunds';
import { checkCode, sendCode, spendCode } from '../rules/smsCodes';
import { removeTraces } from '../rules/traces';

/** Filling in a profile takes that long. */
const PROOF_LIFE_MS = 30 * 60_000;
const secret = randomBytes(32);

/** So often a day one may ask whether a number has an account, without having a code sent. */
const MOST_QUESTIONS = 20;
const NUMBERS = 'numbers with an account';

const sign = (text: string) => createHmac('sha256', secret).update(text).digest('hex');

/** An Apple identity that was proven, in a form that only this server can write. */
const sealApple = (appleId: string) => {
  const text = `${appleId}.${Date.now() + PROOF_LIFE_MS}`;
  return `${text}.${sign(text)}`;
};

function openApple(sealed: string | null | undefined): string {
  const [appleId = '', until = '', signature = ''] = (sealed ?? '').split('.');
  const expected = Buffer.from(sign(`${appleId}.${until}`));
  const given = Buffer.from(signature);
  const isOurs = given.length === expected.length && timingSafeEqual(given, expected);
  if (!isOurs || Number(until) < Date.now()) throw new Refusal('苹果授权已失效，请重新授权');
  return appleId;
}

function proveWeChat(given: Parameters<typeof provenWeChat>[0]) {
  const identity = provenWeChat(given);
  if (!identity) throw new Refusal('微信授权已失效，请重新授权');
  const { unionId, openId } = identity;
  // Whoever has no account yet is refused, and registers with what was proven here.
  evenIfRefused(() => tables.weChatProofs.insert({ unionId, openId, until: Date.now() + PROOF_LIFE_MS }));
  return identity;
}

/** Whether somebody proved this identity a short while ago: a registration carries no proof of its own. */
const isProven = ({ wxUnionid, appOpenid }: Pick<RegisterBody, 'wxUnionid' | 'appOpenid'>) =>
  tables.weChatProofs
    .where({ unionId: wxUnionid ?? '', openId: appOpenid ?? '' })
    .some(({ until }) => until > Date.now());

const live = (identity: Pick<Partial<User>, 'mobilePhone' | 'unionId' | 'appleId'>) =>
  tables.users.find({ ...identity, isDelete: false });
const byPhone = (mobilePhone: string) => live({ mobilePhone });

/** Deletes an account and what it tells of its owner: its number and identities are free again, its communities end. */
function deleteUser(user: User) {
  const { userId } = user;
  removeTraces(user);
  leaveCommunities(user);
  leaveAll(user);
  tables.friendships.removeWhere({ userId });
  tables.friendships.removeWhere({ friendId: userId });
  tables.friendApplies.removeWhere({ fromId: userId });
  tables.friendApplies.removeWhere({ toId: userId });
  tables.follows.removeWhere({ userId });
  tables.follows.removeWhere({ followedUserId: userId });
  tables.remarks.removeWhere({ aboutId: userId });
  tables.phoneProofs.removeWhere({ userId });
  unschedule('realName', userId);
  tables.users.change(user, nobody);
  endSignIns(userId, 'deleted');
}

/** An account that somebody may choose to keep a WeChat identity; asked twice, it stays the same offer. */
function offerId(forUserId: number, keptUserId: number, unionId: string): string {
  const known = tables.weChatOffers.find({ forUserId, keptUserId, unionId });
  if (known) return known.offerId;
  const offer = { offerId: randomBytes(12).toString('hex'), forUserId, keptUserId, unionId };
  // The offers travel with a refusal.
  evenIfRefused(() => tables.weChatOffers.insert(offer));
  return offer.offerId;
}

function register(data: RegisterBody) {
  const { mobilePhone, wxUnionid, appleId: sealed } = data;
  checkCode(mobilePhone, data.smsCode);
  checkNick(data.userNick);
  checkBirthday(data.userBirthday);
  refuseIf(byPhone(mobilePhone), '该手机号已注册');
  if (wxUnionid) {
    refuseIf(!isProven(data), '微信授权已失效，请重新授权');
    refuseIf(live({ unionId: wxUnionid }), '该微信已被绑定');
  }
  const appleId = sealed ? openApple(sealed) : undefined;
  refuseIf(appleId && live({ appleId }), '该 Apple ID 已被绑定');
  spendCode(mobilePhone);
  const user = newUser({
    userId: newId(),
    mobilePhone,
    userNick: data.userNick.trim(),
    userAvatarUrl: withoutHost(data.userAvatarUrl),
    userSex: data.userSex === 'M' || data.userSex === 'F' ? data.userSex : 'N',
    userBirthday: data.userBirthday,
    userConstellation: starSignOf(data.userBirthday),
    unionId: wxUnionid,
    appleId,
  });
  tables.users.insert(user);
  return signIn(user);
}

/** Leaves a WeChat identity to the account that was chosen, and deletes the others that used it. */
function merge(user: User, chosenId = '') {
  const offer = tables.weChatOffers.find({ offerId: chosenId, forUserId: user.userId });
  const kept = offer && userOf(offer.keptUserId);
  if (!offer || !kept || kept.isDelete) throw new Refusal('请重新选择要保留的账号');
  const { unionId } = offer;
  tables.weChatOffers.removeWhere({ unionId });
  const others = new Set([user, ...tables.users.where({ unionId })]);
  others.delete(kept);
  for (const other of others) deleteUser(other);
  tables.users.change(kept, { unionId });
}

const login: Handlers<'login'>['login'] = (_, data) => {
  if (data.loginType === 'APP_WECHAT_LOGIN') {
    const { unionId } = proveWeChat(data);
    const user = live({ unionId });
    if (!user) throw new Refusal('该微信尚未绑定账号', ErrorCode.NO_ACCOUNT);
    return signIn(user);
  }
  const phone = data.phone ?? '';
  checkCode(phone, data.smsCode);
  const user = byPhone(phone);
  if (!user) throw new Refusal('该手机号尚未注册', ErrorCode.NO_ACCOUNT);
  spendCode(phone);
  return signIn(user);
};

const appleLogin: Handlers<'appleLogin'>['appleLogin'] = (visitor, data) => {
  // Both ways to sign in arrive on one path.
  if (data.loginType !== 'APP_APPLE_LOGIN') return login(visitor, data);
  const appleId = openApple(data.appleId);
  const user = live({ appleId });
  if (!user) throw new Refusal('该 Apple ID 尚未绑定账号', ErrorCode.NO_ACCOUNT);
  return signIn(user);
};

export const account: Handlers<
  | 'verifyPictureAndSendSms'
  | 'sendPhoneSmsCode'
  | 'login'
  | 'appleLogin'
  | 'appleAuthorize'
  | 'wechatAuthorize'
  | 'loginGetWeChatUserInfo'
  | 'wxLoginVerifySmsCode'
  | 'appleLoginVerifySmsCode'
  | 'phoneNumberIsRegistered'
  | 'nickAndImgCheck'
  | 'userRegister'
  | 'refreshToken'
  | 'switchToken'
  | 'isBeReplaced'
  | 'getUserJurisdiction'
  | 'updateJurisdiction'
  | 'checkWechatAuthorize'
  | 'weChatBinding'
  | 'verifySmsJurisdictionPhone'
  | 'logoffUser'
  | 'verifySmsCodeV2'
> = {
  verifyPictureAndSendSms(_, { ticket, phoneNumber }) {
    refuseIf(!isTicketGood(ticket ?? ''), '图形验证已失效，请重试');
    sendCode(phoneNumber, true);
    // Whoever goes on to bind a number they asked about is no collector of numbers.
    tables.wrongTries.removeWhere({ about: NUMBERS, by: callerAddress() });
  },
  sendPhoneSmsCode: ({ tokenText }, { phoneNumber }) =>
    sendCode(phoneNumber, false, tables.tokens.find({ token: tokenText ?? '' })?.signInId),
  login,
  appleLogin,
  appleAuthorize(_, { identityToken }) {
    const identity = provenApple(identityToken);
    if (!identity) throw new Refusal('苹果授权失败，请重试');
    return sealApple(identity.appleId);
  },
  wechatAuthorize() {
    throw new Refusal('微信授权失败，请重试');
  },
  loginGetWeChatUserInfo(_, data) {
    const { headImgUrl, userNick } = proveWeChat(data);
    return { headImgUrl: absolute(headImgUrl), userNick };
  },
  wxLoginVerifySmsCode(_, data) {
    checkCode(data.phoneNumber, data.smsCode);
    const { headImgUrl, userNick } = proveWeChat(data);
    return { headImgUrl: absolute(headImgUrl), userNick };
  },
  appleLoginVerifySmsCode: (_, { phoneNumber, smsCode }) => checkCode(phoneNumber, smsCode),
  phoneNumberIsRegistered(_, { phoneNumber, wxUnionid }) {
    if (!phoneNumber) return !!wxUnionid && !!live({ unionId: wxUnionid });
    countUpTo(MOST_QUESTIONS, NUMBERS, callerAddress(), '操作过于频繁，请明天再试');
    return !!byPhone(phoneNumber);
  },
  nickAndImgCheck: (_, { userNick }) => checkNick(userNick),

  userRegister: (_, data) => repeatable('userRegister', 0, data, () => register(data)),

  refreshToken: ({ signIn: opened, token }) => tokenInfo(makeToken(opened, token.communityId)),
  switchToken({ user, signIn: opened }, { clientType, communityId }) {
    if (clientType !== 'APP_BUSINESS') return tokenInfo(makeToken(opened));
    const role = roleOf(user.userId, communityId ?? 0);
    refuseIf(!isOnBusinessSide(role), '您不是该圈子的管理员');
    return tokenInfo(makeToken(opened, communityId ?? 0));
  },
  isBeReplaced({ tokenText }) {
    const token = tables.tokens.find({ token: tokenText ?? '' });
    return !!token && tables.signIns.has({ id: token.signInId, end: 'replaced' });
  },

  getUserJurisdiction: ({ user }) => ({
    userMobile: user.mobilePhone,
    wxBinding: !!user.unionId,
    showFollowing: user.showFollowing,
    showLike: user.showLike,
    showActivity: user.showActivity,
  }),
  updateJurisdiction({ user }, flags) {
    for (const name of ['showFollowing', 'showLike', 'showActivity'] as const) {
      const flag = flags[name];
      if (flag === 0 || flag === 1) tables.users.change(user, { [name]: flag });
    }
  },

  checkWechatAuthorize({ user }, data) {
    const { unionId } = proveWeChat(data);
    const others = tables.users.where({ unionId, isDelete: false }).filter((known) => known !== user);
    if (others.length === 0) {
      tables.users.change(user, { unionId });
      return undefined;
    }
    throw new Refusal(
      '该微信已被其他账号使用',
      ErrorCode.IDENTITY_IN_USE,
      [user, ...others].map((known) => ({
        headImgUrl: absolute(known.userAvatarUrl),
        userNick: known.userNick,
        message: known === user ? '当前账号' : '使用过的账号',
        offerId: offerId(user.userId, known.userId, unionId),
      })),
    );
  },
  weChatBinding: ({ user }, { offerId: chosenId }) =>
    repeatable('weChatBinding', user.userId, chosenId, () => merge(user, chosenId ?? '')),

  verifySmsJurisdictionPhone({ user }, { phoneNumber, smsCode }) {
    const phone = phoneNumber ?? '';
    checkCode(phone, smsCode);
    refuseIf(byPhone(phone), '该手机号已被其他账号使用');
    spendCode(phone);
    tables.users.change(user, { mobilePhone: phone });
    endSignIns(user.userId, 'signedOut');
  },
  logoffUser({ user }, { phoneNum, smsCode, userId }) {
    refuseIf(
      phoneNum !== user.mobilePhone || (userId && userId !== user.userId),
      '请使用当前账号绑定的手机号',
    );
    checkCode(phoneNum, smsCode);
    spendCode(user.mobilePhone);
    deleteUser(user);
  },
  verifySmsCodeV2({ user }, { phone, smsCode }) {
    checkCode(phone, smsCode);
    provePhone(user, phone ?? '');
  },
};
