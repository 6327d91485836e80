import { randomInt } from 'node:crypto';
import { onSuccess } from '../base/atomic';
import { outbox, post } from '../base/outbox';
import { Refusal, refuseIf } from '../base/refusal';
import { tables } from '../base/store';
import { MINUTE_MS } from '../base/times';
import { callerAddress } from '../base/urls';
import { countWrongTry, MOST_WRONG_TRIES, setTries, triesOf } from '../base/wrongTries';

const LIFE_MS = 30 * MINUTE_MS;
/** Nor may ever new captchas buy ever new tries: this is for a day. */
const MOST_FORGIVEN = 30;

/** Whoever has many addresses has many callers' tries: so often all of them together may guess one code. */
const MOST_GUESSES = 20;
/** So many codes a number gets a day without a captcha. */
const MOST_SENT = 20;
const EVERYBODY = '';

const TOO_MANY_TODAY = '验证码错误次数过多，请明天再试';

const isMobile = (phone: string | null | undefined): phone is string => /^1[2-9]\d{9}$/.test(phone ?? '');

/** Sends a new code. Only a solved captcha forgives wrong tries. */
export function sendCode(phone: string | null | undefined, isCaptchaSolved: boolean) {
  if (!isMobile(phone)) throw new Refusal('请输入正确的手机号');
  const caller = callerAddress();
  const counted = triesOf(phone, caller);
  const wrongTries = isCaptchaSolved ? 0 : counted.wrongTries;
  const forgiven = counted.forgiven + counted.wrongTries - wrongTries;
  refuseIf(wrongTries >= MOST_WRONG_TRIES || forgiven > MOST_FORGIVEN, TOO_MANY_TODAY);
  const sentBefore = triesOf(`sent ${phone}`, EVERYBODY);
  refuseIf(!isCaptchaSolved && sentBefore.wrongTries >= MOST_SENT, '获取验证码过于频繁，请明天再试');
  if (!isCaptchaSolved)
    setTries(`sent ${phone}`, EVERYBODY, { ...sentBefore, wrongTries: sentBefore.wrongTries + 1 });
  setTries(`code ${phone}`, EVERYBODY, { wrongTries: 0, forgiven: 0 });
  const code = String(randomInt(10_000)).padStart(4, '0');
  const sentAt = Date.now();
  tables.smsCodes.removeWhere({ phone });
  tables.smsCodes.insert({ phone, code, sentAt, isCaptchaSolved });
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
  refuseIf(triesOf(`code ${phone}`, EVERYBODY).wrongTries >= MOST_GUESSES, '验证码已失效，请重新获取');
  if (sent.code === code) return;
  countWrongTry(sent.phone, caller);
  countWrongTry(`code ${phone}`, EVERYBODY);
  throw new Refusal('验证码错误');
}

/** Whoever knew it has no wrong tries to answer for any more. */
export function spendCode(phone: string) {
  tables.smsCodes.removeWhere({ phone });
  tables.wrongTries.removeWhere({ about: phone, by: callerAddress() });
}
