import { type RequestOf, ShownAge, VerifyStatus } from '../../src/shared/api/types';
import { profileBytes } from '../../src/shared/profileRules';
import { searchWords } from '../../src/shared/searchWords';
import { validate } from '../../src/shared/validate';
import type { Caller } from '../base/caller';
import { Refusal, refuseIf } from '../base/refusal';
import { areFriends, tables, userOf } from '../base/store';
import type { User } from '../base/tables';
import { schedule, unschedule, whenDue } from '../base/timers';
import { dayOf } from '../base/times';
import { provinces } from './cities';
import { isForbidden } from './forbidden';
import { tell } from './notify';

// What somebody may call themselves, how they prove who they are, and how others find them.

const isTooLong = (text: string | null | undefined, bytes: number) => validate.getByteLen(text) > bytes;

/** A new account may bring its name from WeChat: up to 16 characters, of which an emoji takes 6 bytes. */
const MOST_NICK_BYTES = 96;

export function checkNick(userNick: string | null | undefined) {
  refuseIf(!userNick?.trim(), '请填写昵称');
  refuseIf(isTooLong(userNick, MOST_NICK_BYTES), '昵称不超过15个字');
  refuseIf(isForbidden(userNick), '昵称含有违规内容，请修改');
}

export function checkBirthday(userBirthday: string) {
  const day = Date.parse(userBirthday);
  const isPast = day <= Date.now();
  refuseIf(!isPast || dayOf(day).replaceAll('-', '/') !== userBirthday, '请选择生日');
}

const shownAges: readonly number[] = Object.values(ShownAge);
const isHome = (province: unknown, city: unknown) =>
  provinces.some(({ name, city: cities }) => name === province && cities.some((each) => each.name === city));

/** A profile takes what its pages can send. */
export function checkProfile(changes: RequestOf<'updatePersonalInformation'>) {
  const { userNick, userBirthday, slogan, showAgeType, province, city } = changes;
  if (typeof userNick === 'string') checkNick(userNick);
  if (typeof userBirthday === 'string') checkBirthday(userBirthday);
  for (const [name, most] of Object.entries(profileBytes) as [keyof typeof profileBytes, number][])
    refuseIf(isTooLong(changes[name], most), '内容过长，请精简后重试');
  refuseIf(isForbidden(slogan), '个人简介含有违规内容，请修改');
  refuseIf((province || city) && !isHome(province, city), '请选择家乡');
  refuseIf(!shownAges.includes(showAgeType ?? ShownAge.AGE), '请选择展示年龄或星座');
}

const REVIEW_MS = 10_000;

/** Somebody has handed in their identity card. Handed in again, as after a lost answer, the new photos are looked at. */
export function reviewCard(user: User) {
  unschedule('realName', user.userId);
  tables.users.change(user, { certifiedStatus: VerifyStatus.VERIFYING, certifiedMsg: '' });
  schedule('realName', user.userId, REVIEW_MS);
}

/** Ends the check of somebody's identity card. */
export function decideRealName(userId: number, isPassed: boolean, reason: string) {
  const user = userOf(userId);
  if (user?.certifiedStatus !== VerifyStatus.VERIFYING) throw new Refusal('没有待审核的实名认证');
  unschedule('realName', userId);
  // Nothing here can read the card.
  const card = { realName: user.realName || user.userNick, idCard: '4403**********0021' };
  tables.users.change(user, {
    certifiedStatus: isPassed ? VerifyStatus.SUCCESS : VerifyStatus.FAILURE,
    certifiedMsg: isPassed ? '' : reason,
    ...(isPassed && card),
  });
  tell(user, {
    kind: 'system',
    messageTitle: isPassed ? '实名认证已通过' : '实名认证未通过',
    messageContent: isPassed ? '恭喜您，获得专属认证标识' : reason,
  });
}

whenDue('realName', (userId) => decideRealName(userId, true, ''));

/** Somebody's list, unless its owner hides it from others. */
export function openList(
  { user }: Caller,
  otherUserId: number | null | undefined,
  flag: 'showFollowing' | 'showLike' | 'showActivity',
) {
  const owner = otherUserId ? userOf(otherUserId) : user;
  if (!owner || owner.isDelete) throw new Refusal('用户不存在');
  refuseIf(owner !== user && !owner[flag], '该用户已设置隐藏列表');
  return owner;
}

/** Whose nickname and remark hold all words, or whose number it is; friends come first. */
export function peopleFound({ userId }: User, keyword: string): User[] {
  const words = searchWords(keyword.toLowerCase());
  const remarks = new Map(
    tables.remarks.where({ userId }).map(({ aboutId, remarkName }) => [aboutId, remarkName]),
  );
  const isNamed = (one: User) => {
    const names = `${one.userNick}\n${remarks.get(one.userId) ?? ''}`.toLowerCase();
    return words.length > 0 && words.every((word) => names.includes(word));
  };
  const isStranger = (found: User) => Number(!areFriends(userId, found.userId));
  return tables.users
    .all()
    .filter((one) => !one.isDelete && (isNamed(one) || one.fenloCode === keyword))
    .sort((a, b) => isStranger(a) - isStranger(b) || a.userId - b.userId);
}
