import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { endpoints } from '../../src/shared/api/endpoints';
import type { RequestOf } from '../../src/shared/api/types';
import { settings } from '../base/settings';
import { groupOf, tables } from '../base/store';
import type { Table } from '../base/table';
import { remoteAddress } from '../base/urls';
import { leaveMessage } from '../rules/discussion';
import { checkCode } from '../rules/smsCodes';
import { activityNamed } from '../seed/activities';
import { Who } from '../seed/names';
import { BackEnd } from '../test/backEnd';

const LIN = '13900000001';
const NEW = '13800000000';
const [OK, REFUSED, NO_ACCOUNT] = [10000, 50000, 52058];
const USERS = 3;

const backEnd = await BackEnd.forTests();

const sendCode = async (phone: string) => {
  const { errorCode } = await backEnd.send(undefined, 'sendPhoneSmsCode', { phoneNumber: phone });
  return errorCode;
};
const signIn = (phone: string, smsCode: string) =>
  backEnd.send(undefined, 'login', { loginType: 'APP_SMS_CODE_LOGIN', phone, smsCode });
const wrong = (code: string) => (code === '0000' ? '1111' : '0000');

/** Signs in as a phone does. */
async function tokenBySms(phone: string) {
  await sendCode(phone);
  const { data } = await signIn(phone, await backEnd.smsCode(phone));
  return data.token;
}

const profile = (facts: Partial<RequestOf<'userRegister'>>): RequestOf<'userRegister'> => ({
  mobilePhone: NEW,
  smsCode: '',
  userNick: '阿远',
  userSex: 'M',
  userBirthday: '1999/09/09',
  userConstellation: '处女座',
  userAvatarUrl: '',
  ...facts,
});

/** Asks for a new code with a solved captcha. */
const sendProven = async (phoneNumber: string, ticket?: string) => {
  const solved = await fetch(`${backEnd.url}/vaptcha/solve`, { method: 'POST', body: '{"distance":1}' });
  const proof = ticket ?? (await solved.json()).ticket;
  const reply = await backEnd.send(undefined, 'verifyPictureAndSendSms', { ticket: proof, phoneNumber });
  return { ticket: proof, errorCode: reply.errorCode };
};

/** Tries count until midnight. */
const setNoon = () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(12) });
  onTestFinished(() => void vi.useRealTimers());
};

describe('an SMS code', () => {
  it.each<[string, string, (code: string) => Promise<unknown>, number]>([
    ['signs in once', LIN, async () => undefined, OK],
    ['is used up by a sign-in', LIN, (code) => signIn(LIN, code), REFUSED],
    ['survives a wrong try', LIN, (code) => signIn(LIN, wrong(code)), OK],
    ['ends after half an hour', LIN, () => backEnd.control('age', { minutes: 31 }), REFUSED],
    ['is replaced by a newer one', LIN, () => sendCode(LIN), REFUSED],
    ['tells whoever has it that the number has no account', NEW, async () => undefined, NO_ACCOUNT],
  ])('%s', async (_name, phone, event, expected) => {
    await sendCode(phone);
    const code = await backEnd.smsCode(phone);
    await event(code);
    // A new code can be the same by chance.
    if (expected === REFUSED && (await backEnd.smsCode(phone)) !== code)
      expect((await signIn(phone, code)).errorCode).toBe(REFUSED);
    else expect((await signIn(phone, code)).errorCode).toBe(expected);
  });

  it('tells nothing about a number to whoever guesses', async () => {
    await sendCode(NEW);
    expect((await signIn(NEW, wrong(await backEnd.smsCode(NEW)))).errorCode).toBe(REFUSED);
  });

  it('dies after ten wrong tries, and only a captcha brings another', async () => {
    await sendCode(LIN);
    const code = await backEnd.smsCode(LIN);
    for (let i = 0; i < 10; i++) await signIn(LIN, wrong(code));
    expect((await signIn(LIN, code)).errorCode).toBe(REFUSED);
    expect(await sendCode(LIN)).toBe(REFUSED);

    // A number that was mistyped doesn't cost the captcha.
    const mistyped = await sendProven('1390000000');
    expect(mistyped.errorCode).toBe(REFUSED);
    expect((await sendProven(LIN, mistyped.ticket)).errorCode).toBe(OK);
    expect((await sendProven(LIN, mistyped.ticket)).errorCode).toBe(REFUSED);
    expect((await signIn(LIN, await backEnd.smsCode(LIN))).errorCode).toBe(OK);
  });

  it('bears few guesses from however many addresses, and still works for whoever asked for it', async () => {
    await sendCode(LIN);
    const code = await backEnd.smsCode(LIN);
    const guess = (stranger: number, guessed: string) => () =>
      remoteAddress.run(`192.0.2.${stranger}`, () => checkCode(LIN, guessed));
    for (let i = 0; i < 20; i++) expect(guess(i, wrong(code))).toThrow('验证码错误');
    expect(guess(20, code)).toThrow('验证码已失效');
    expect((await signIn(LIN, code)).errorCode).toBe(OK);
  });

  it('is sent without a captcha twenty times a day, which strangers use up for themselves alone', async () => {
    setNoon();
    const owner = await backEnd.tokenOf(Who.LIN);
    for (let i = 0; i < 20; i++) expect(await sendCode(LIN)).toBe(OK);
    expect(await sendCode(LIN)).toBe(REFUSED);
    expect((await backEnd.send(owner, 'sendPhoneSmsCode', { phoneNumber: LIN })).errorCode).toBe(OK);
    expect((await sendProven(LIN)).errorCode).toBe(OK);
  });

  it("can't be guessed through ever new captchas, nor by patience", async () => {
    setNoon();
    for (let round = 0; round < 4; round++) {
      expect((await sendProven(LIN)).errorCode).toBe(OK);
      const code = wrong(await backEnd.smsCode(LIN));
      for (let i = 0; i < 10; i++) await signIn(LIN, code);
      await backEnd.control('age', { minutes: 31 });
    }
    expect((await sendProven(LIN)).errorCode).toBe(REFUSED);
  });
});

it('tells nobody of many numbers whether they have an account, but always whoever binds one', async () => {
  setNoon();
  const isRegistered = (phoneNumber: string) =>
    backEnd.send(undefined, 'phoneNumberIsRegistered', { phoneNumber });
  expect([(await isRegistered(LIN)).data, (await isRegistered(NEW)).data]).toEqual([true, false]);
  for (let i = 0; i < 18; i++) await isRegistered(NEW);
  expect((await isRegistered(LIN)).errorCode).toBe(REFUSED);
  expect((await sendProven(NEW)).errorCode).toBe(OK);
  expect((await isRegistered(LIN)).errorCode).toBe(OK);
});

it('tells callers apart by what a proxy says that is known to name them, not by what they claim', async () => {
  setNoon();
  onTestFinished(() => {
    settings.hasNamingProxy = false;
  });
  const ask = async (forwardedFor: string) => {
    const url = `${backEnd.url}${endpoints.phoneNumberIsRegistered[1]}?phoneNumber=${NEW}`;
    const reply = await fetch(url, { method: 'POST', headers: { 'x-forwarded-for': forwardedFor } });
    return (await reply.json()).errorCode;
  };
  for (let i = 0; i < 20; i++) expect(await ask(`192.0.2.${i}`)).toBe(OK);
  expect(await ask('192.0.2.20')).toBe(REFUSED);

  settings.hasNamingProxy = true;
  for (let i = 0; i < 20; i++) expect(await ask(`192.0.2.${i}, 198.51.100.1`)).toBe(OK);
  expect([await ask('198.51.100.1'), await ask('198.51.100.2')]).toEqual([REFUSED, OK]);
});

describe('an identity of WeChat or Apple', () => {
  const weChat = { unionId: 'union-w2', openId: 'open-w2', accessToken: 'access-w2' };
  it.each<[string, RequestOf<'login'>, number]>([
    ['signs in with its proof', weChat, OK],
    ['is nothing without a proof', { unionId: 'union-w2' }, REFUSED],
    ["is nothing with somebody else's proof", { ...weChat, accessToken: 'access-w1' }, REFUSED],
    ['can have no account', { unionId: 'union-w1', openId: 'open-w1', accessToken: 'access-w1' }, NO_ACCOUNT],
  ])('%s', async (_name, data, expected) => {
    const { errorCode } = await backEnd.send(undefined, 'login', { loginType: 'APP_WECHAT_LOGIN', ...data });
    expect(errorCode).toBe(expected);
  });

  it('of Apple counts only in the sealed form that this server gave out', async () => {
    const signInBy = (appleId: string) =>
      backEnd.send(undefined, 'appleLogin', { loginType: 'APP_APPLE_LOGIN', appleId });
    const sealed = await backEnd.send(undefined, 'appleAuthorize', { identityToken: 'apple-token-a1' });
    expect((await signInBy(sealed.data)).errorCode).toBe(NO_ACCOUNT);
    expect((await signInBy('apple-a1')).errorCode).toBe(REFUSED);
    expect((await signInBy(sealed.data.replace('a1', 'a2'))).errorCode).toBe(REFUSED);
  });
});

describe('a new account', () => {
  it.each<[string, Partial<RequestOf<'userRegister'>>, number]>([
    ['needs the code of its number', {}, OK],
    ["is refused with another number's code", { mobilePhone: '13800000001' }, REFUSED],
    [
      'is refused with a WeChat identity that nobody proved',
      { wxUnionid: 'union-w1', appOpenid: 'open-w1' },
      REFUSED,
    ],
    ['is refused with a bare Apple id', { appleId: 'apple-a1' }, REFUSED],
    ['is refused without a name', { userNick: '  ' }, REFUSED],
    ['keeps the longest name that WeChat brings along', { userNick: '满'.repeat(16) }, OK],
    ['is refused with a name that nobody could read', { userNick: '满'.repeat(600) }, REFUSED],
  ])('%s', async (_name, facts, expected) => {
    await sendCode(NEW);
    const smsCode = await backEnd.smsCode(NEW);
    // The answer that there is no account leaves the code for the registration.
    await signIn(NEW, smsCode);
    const reply = await backEnd.send(undefined, 'userRegister', profile({ smsCode, ...facts }));
    expect(reply.errorCode).toBe(expected);
    if (expected === OK)
      expect((await backEnd.send(reply.data.token, 'getUserMineVO')).data).toMatchObject({
        userNick: facts.userNick ?? '阿远',
      });
  });

  it('is made once, and opens to whoever asks again because the answer got lost', async () => {
    await sendCode(NEW);
    const body = profile({ smsCode: await backEnd.smsCode(NEW) });
    await backEnd.control('fault', { function: 'userRegister', drop: true, times: 1 });
    await expect(backEnd.send(undefined, 'userRegister', body)).rejects.toThrow();
    const { data } = await backEnd.send(undefined, 'userRegister', body);
    expect((await backEnd.send(data.token, 'getUserMineVO')).errorCode).toBe(OK);
    expect(
      (await backEnd.send(undefined, 'userRegister', profile({ ...body, userNick: '别人' }))).errorCode,
    ).toBe(REFUSED);
  });

  it("gives an ID that isn't somebody else's", async () => {
    await sendCode(NEW);
    const body = profile({ smsCode: await backEnd.smsCode(NEW) });
    const { data } = await backEnd.send(undefined, 'userRegister', body);
    const search = { type: USERS, keyword: 'FL100001' };
    const { resultList } = (await backEnd.send(data.token, 'searchByType', search)).data;
    expect(resultList).toMatchObject([{ userId: Who.LIN }]);
  });
});

async function deleteAccount(userId: number) {
  const phoneNum = tables.users.get({ userId }).mobilePhone;
  await sendCode(phoneNum);
  await backEnd.as(userId, 'logoffUser', { phoneNum, smsCode: await backEnd.smsCode(phoneNum) });
}

describe('a sign-in', () => {
  it('ends the one before, which learns why', async () => {
    const first = await tokenBySms(LIN);
    const second = await tokenBySms(LIN);
    expect((await backEnd.send(first, 'getUserMineVO')).errorCode).toBe(10041);
    expect((await backEnd.send(second, 'getUserMineVO')).errorCode).toBe(OK);
    const isReplaced = async (token?: string) => (await backEnd.send(token, 'isBeReplaced')).data;
    expect([await isReplaced(first), await isReplaced(second), await isReplaced()]).toEqual([
      true,
      false,
      false,
    ]);
  });

  it.each<[string, number, (token: string) => Promise<unknown>]>([
    ['a token that nobody gave out', 10042, async () => undefined],
    [
      'a changed number',
      10042,
      async (token) => {
        await sendCode(NEW);
        const data = { phoneNumber: NEW, smsCode: await backEnd.smsCode(NEW) };
        return backEnd.send(token, 'verifySmsJurisdictionPhone', data);
      },
    ],
    [
      'a deleted account',
      10043,
      async (token) => {
        await sendCode(LIN);
        const data = { phoneNum: LIN, smsCode: await backEnd.smsCode(LIN), userId: Who.LIN };
        return backEnd.send(token, 'logoffUser', data);
      },
    ],
  ])('is over after %s', async (_name, expected, event) => {
    const token = await tokenBySms(LIN);
    await event(token);
    const asked = expected === 10042 && event.length === 0 ? 'unknown' : token;
    expect((await backEnd.send(asked, 'getUserMineVO')).errorCode).toBe(expected);
  });

  it('outlives a restart, unless its account was made since the start', async () => {
    const old = await tokenBySms(LIN);
    await sendCode(NEW);
    const body = profile({ smsCode: await backEnd.smsCode(NEW) });
    const { data } = await backEnd.send(undefined, 'userRegister', body);
    await backEnd.reset();
    await sendCode(NEW);
    const other = profile({ smsCode: await backEnd.smsCode(NEW), userNick: '别人' });
    await backEnd.send(undefined, 'userRegister', other);
    const codes = [old, data.token].map((token) => backEnd.send(token, 'getUserMineVO'));
    expect((await Promise.all(codes)).map(({ errorCode }) => errorCode)).toEqual([OK, 10042]);
  });

  it('leaves no detail of a person whose account was deleted', async () => {
    const details = {
      userNick: '林小满',
      slogan: '周末见',
      userBirthday: '1999/03/08',
      userConstellation: '双鱼座',
    };
    const proven = { realName: '林满', idCard: '4403**********0021', company: '小满咖啡' };
    const user = tables.users.get({ userId: Who.LIN });
    tables.users.change(user, { ...details, ...proven, userSex: 'F', certifiedStatus: 1 });
    await backEnd.as(Who.SU, 'setUserRemark', { userId: Who.LIN, remarkName: '满满' });
    await deleteAccount(Who.LIN);

    const replies = await Promise.all([
      backEnd.as(Who.SU, 'getUserInfoByChat', { userId: Who.LIN }),
      backEnd.as(Who.SU, 'getChatUserCardInfo', { userId: Who.LIN }),
      backEnd.as(Who.SU, 'getOtherUserInfo', { userId: Who.LIN }),
      backEnd.as(Who.SU, 'getUserInfoByUserIds', { userIds: [Who.LIN] }),
    ]);
    expect(replies[0].data).toMatchObject({ userNick: '已注销用户', remarkName: '' });
    expect(replies[1].data).toMatchObject({ userSex: 'N' });
    const left = JSON.stringify([replies, tables.users.find({ userId: Who.LIN })]);
    const told = [...Object.values(details), ...Object.values(proven), '满满', '岁', LIN];
    expect(told.filter((detail) => left.includes(detail))).toEqual([]);
  });

  it.each<[string, number, string[]]>([
    [
      'an organiser, or their number and identity card',
      Who.ZHOU,
      ['周野', '13900000002', '440305199001011002'],
    ],
    ["somebody in charge of another's activity", Who.CHEN, ['陈果', '13900000003']],
    ['a participant', Who.LIN, ['林小满', '13900000001']],
  ])('leaves nothing in which others could read of %s', async (_name, userId, details) => {
    const { activityId } = activityNamed(tables, '梧桐山日出徒步');
    await backEnd.as(userId, 'sendShareActivityChatMessage', { activityId });
    const readIn = () => {
      // Nobody reads how often codes were asked for, and money is still on its way to the bank card.
      const { wrongTries, settlements, ...others } = tables;
      const rows = (Object.values(others) as unknown as Table<object>[]).flatMap((table) => table.all());
      return details.filter((detail) => rows.some((row) => JSON.stringify(row).includes(detail)));
    };
    expect(readIn()).toEqual(details);
    await deleteAccount(userId);
    expect(readIn()).toEqual([]);
    const line = leaveMessage(
      tables.leaveMessages.get({ activityId, userId, messageContent: '分享了活动' }),
      Who.HE,
    );
    expect(line.messageContent).toBe('已注销用户分享了活动');
  });

  it.each([
    ['keeps the only number of an activity to come', 0, 1],
    ['keeps no number of an activity that is over', 30, 0],
  ])('%s when its owner deletes their account', async (_name, days, left) => {
    const group = groupOf(activityNamed(tables, '梧桐山日出徒步'));
    const contacts = group.contacts.map((contact) => ({ ...contact, concatNum: '13900000003' }));
    tables.activityGroups.change(group, { contacts: contacts.slice(0, 1) });
    await backEnd.control('age', { minutes: days * 24 * 60 });
    await deleteAccount(Who.CHEN);
    expect(tables.activityGroups.get({ groupId: group.groupId }).contacts).toHaveLength(left);
  });

  it('deletes no account but its own', async () => {
    const token = await tokenBySms(LIN);
    await sendCode(LIN);
    const smsCode = await backEnd.smsCode(LIN);
    for (const data of [
      { phoneNum: LIN, smsCode, userId: Who.SU },
      { phoneNum: '13900000005', smsCode, userId: Who.LIN },
    ])
      expect((await backEnd.send(token, 'logoffUser', data)).errorCode).toBe(REFUSED);
    expect((await backEnd.as(Who.SU, 'getUserMineVO')).errorCode).toBe(OK);
  });

  it('works for a community only while its user has a role there, and keeps its side when renewed', async () => {
    const switched = await backEnd.as(Who.CHEN, 'switchToken', {
      clientType: 'APP_BUSINESS',
      communityId: 1,
    });
    const renewed = await backEnd.send(switched.data.token, 'refreshToken');
    expect(renewed.data.token).not.toBe(switched.data.token);
    for (const communityId of [3, 0])
      expect(
        (await backEnd.as(Who.CHEN, 'switchToken', { clientType: 'APP_BUSINESS', communityId })).errorCode,
      ).toBe(REFUSED);
  });
});

describe('a WeChat identity that another account uses', () => {
  const identity = { unionId: 'union-w2', openId: 'open-w2', accessToken: 'access-w2' };

  it('stays with the account that its user chooses, and the other one ends', async () => {
    const offered = await backEnd.as(Who.LIN, 'checkWechatAuthorize', identity);
    expect(offered.errorCode).toBe(52070);
    expect(await backEnd.as(Who.LIN, 'checkWechatAuthorize', identity)).toEqual(offered);
    const [own] = offered.data ?? [];
    expect((await backEnd.as(Who.LIN, 'weChatBinding', own)).errorCode).toBe(OK);
    // The answer may have got lost.
    expect((await backEnd.as(Who.LIN, 'weChatBinding', own)).errorCode).toBe(OK);
    expect((await backEnd.as(Who.LIN, 'getUserJurisdiction')).data.wxBinding).toBe(true);
    const gone = await backEnd.as(Who.LIN, 'getOtherUserInfo', { userId: Who.SU });
    expect(gone.data.isDelete).toBe(true);
  });

  it('is not handed over by an offer that was made up or made to somebody else', async () => {
    const offered = await backEnd.as(Who.LIN, 'checkWechatAuthorize', identity);
    const [own] = offered.data ?? [];
    expect((await backEnd.as(Who.HE, 'weChatBinding', own)).errorCode).toBe(REFUSED);
    expect((await backEnd.as(Who.LIN, 'weChatBinding', { offerId: 'made-up' })).errorCode).toBe(REFUSED);
  });
});
