import { randomInt } from 'node:crypto';
import { evenIfRefused, onSuccess } from '../base/atomic';
import { outbox, post } from '../base/outbox';
import { Refusal, refuseIf } from '../base/refusal';
import { tables } from '../base/store';
import { MINUTE_MS } from '../base/times';
import { callerAddress } from '../base/urls';
import { countUpTo, countWrongTry, MOST_WRONG_TRIES, setTries, triesOf } from '../base/wrongTries';

const LIFE_MS = 30 * MINUTE_MS;
/** Nor may ever new captchas buy ever new tries: this is for a day. */
const MOST_FORGIVEN = 30;

/** Whoever has many addresses has many callers' tries: all but the one that asked for a code share so many. */
const MOST_OTHERS_TRIES = 20;
/** So many codes a day a number gets without a captcha. */
const MOST_UNPROVEN = 20;

const TOO_MANY_TODAY = '验证码错误次数过多，请明天再试';
// Most pages that ask without a captcha lie above one that has it.
const TOO_MANY_CODES = '获取验证码过于频繁，请返回上一页重试，或明天再试';

const isMobile = (phone: string | null | undefined): phone is string => /^1[2-9]\d{9}$/.test(phone ?? '');

/**
 * Sends a new code. Only a solved captcha forgives wrong tries. Without one, `signInId` tells who asks: strangers can use
 * up only what they share.
 */
export function sendCode(phone: string | null | undefined, isCaptchaSolved: boolean, signInId?: number) {
  if (!isMobile(phone)) throw new Refusal('请输入正确的手机号');
  const caller = callerAddress();
  const counted = triesOf(phone, caller);
  const wrongTries = isCaptchaSolved ? 0 : counted.wrongTries;
  const forgiven = counted.forgiven + counted.wrongTries - wrongTries;
  refuseIf(wrongTries >= MOST_WRONG_TRIES || forgiven > MOST_FORGIVEN, TOO_MANY_TODAY);
  if (!isCaptchaSolved)
    countUpTo(MOST_UNPROVEN, `codes for ${phone}`, String(signInId ?? ''), TOO_MANY_CODES);
  const code = String(randomInt(10_000)).padStart(4, '0');
  const sentAt = Date.now();
  tables.smsCodes.removeWhere({ phone });
  tables.smsCodes.insert({ phone, code, sentAt, isCaptchaSolved, askedFrom: caller, othersTries: 0 });
  setTries(phone, caller, { wrongTries, forgiven });
  onSuccess(() => {
    post(outbox.sms, { phone, code, sentAt });
    if (process.env.NODE_ENV !== 'test') console.log(`短信 ${phone}: ${code}`);
  });
}

/** Refuses anything but the number's present code; it can be asked again until it is used up. */
export function checkCode(phone: string | null | undefined, code: string | null | undefined) {
  refuseIf(!code, '验证码为空');
  const sent = tables.smsCodes.find({ phone: phone ?? '' });
  if (!sent || Date.now() - sent.sentAt > LIFE_MS) throw new Refusal('验证码已失效，请重新获取');
  const caller = callerAddress();
  // Where no captcha is asked, another code wouldn't be sent today.
  const tooMany = sent.isCaptchaSolved ? '验证码错误次数过多，请重新获取' : TOO_MANY_TODAY;
  refuseIf(triesOf(sent.phone, caller).wrongTries >= MOST_WRONG_TRIES, tooMany);
  const isOther = caller !== sent.askedFrom;
  refuseIf(isOther && sent.othersTries >= MOST_OTHERS_TRIES, '验证码已失效，请重新获取');
  if (sent.code === code) return;
  countWrongTry(sent.phone, caller);
  if (isOther) evenIfRefused(() => tables.smsCodes.change(sent, { othersTries: sent.othersTries + 1 }));
  throw new Refusal('验证码错误');
}

/** Whoever knew it has no wrong tries to answer for any more. */
export function spendCode(phone: string) {
  tables.smsCodes.removeWhere({ phone });
  tables.wrongTries.removeWhere({ about: phone, by: callerAddress() });
}
