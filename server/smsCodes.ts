import { randomInt } from 'node:crypto';
import { evenIfRefused, onSuccess } from './atomic';
import { outbox, post } from './outbox';
import { Refusal, refuseIf } from './refusal';
import { tables } from './store';
import { DAY_MS, MINUTE_MS } from './times';

const LIFE_MS = 30 * MINUTE_MS;
/** Four digits could be guessed otherwise. */
const MOST_WRONG_TRIES = 10;
/** Nor may ever new captchas buy ever new tries: this is for a day. */
const MOST_FORGIVEN = 30;

const isMobile = (phone: string | null | undefined): phone is string => /^1[2-9]\d{9}$/.test(phone ?? '');

/** Sends a new code. Only a solved captcha forgives wrong tries. */
export function sendCode(phone: string | null | undefined, isCaptchaSolved: boolean) {
  if (!isMobile(phone)) throw new Refusal('请输入正确的手机号');
  const former = tables.smsCodes.find({ phone });
  const counted = former && Date.now() - former.sentAt < DAY_MS ? former : { wrongTries: 0, forgiven: 0 };
  const wrongTries = isCaptchaSolved ? 0 : counted.wrongTries;
  const forgiven = counted.forgiven + counted.wrongTries - wrongTries;
  refuseIf(wrongTries >= MOST_WRONG_TRIES || forgiven > MOST_FORGIVEN, '验证码错误次数过多，请稍后再试');
  const code = String(randomInt(10_000)).padStart(4, '0');
  const sentAt = Date.now();
  spendCode(phone);
  tables.smsCodes.insert({ phone, code, sentAt, wrongTries, forgiven });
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
  refuseIf(sent.wrongTries >= MOST_WRONG_TRIES, '验证码错误次数过多，请重新获取');
  if (sent.code === code) return;
  evenIfRefused(() => tables.smsCodes.change(sent, { wrongTries: sent.wrongTries + 1 }));
  throw new Refusal('验证码错误');
}

export function spendCode(phone: string) {
  tables.smsCodes.removeWhere({ phone });
}
