import { VerifyStatus } from '../../src/shared/api/types';
import { starSignOf } from '../../src/shared/profileRules';
import { newUser, nobody } from '../base/store';
import type { Tables, User } from '../base/tables';
import { DAY_MS, HOUR_MS } from '../base/times';
import { Who } from './names';
import { random } from './random';

const firstPhone = 13_900_000_000;
const firstOtherPhone = 13_900_100_000;

const named: [nick: string, sex: User['userSex'], birthday: string, slogan: string][] = [
  ['林小满', 'F', '1996/05/20', '周末不宅家'],
  ['周野', 'M', '1990/11/03', '山在那里，我们出发'],
  ['陈果', 'F', '1993/08/12', '活动现场找我就对了'],
  ['许然', 'M', '1998/02/27', ''],
  ['苏晴', 'F', '1995/09/09', '读书、咖啡和长长的散步'],
  ['何一鸣', 'M', '1997/07/01', '想认识新朋友'],
  ['新月', 'N', '2000/01/20', ''],
  ['罗杰', 'M', '1992/12/22', ''],
  ['a&b=c#', 'M', '1994/03/21', '昵称也要能搜到'],
  ['宋屿', 'M', '1991/06/18', '胶片还没冲完'],
  ['高远', 'M', '1988/04/30', '骑到路的尽头'],
  ['唐棠', 'F', '1994/10/24', '泥巴里长出来的日子'],
];

const others = [
  ...[
    '小明',
    '小明明',
    '阿澈',
    '南风',
    '豆豆',
    '木木',
    '七月',
    '江江',
    '北岛',
    '可乐',
    '十一',
    '暖暖',
    '大鹏',
    '青禾',
  ],
  ...[
    '米粒',
    '阿茶',
    '小鹿',
    '远山',
    '晚晚',
    '橙子',
    '老K',
    '子墨',
    '西瓜',
    '风铃',
    '小雨点',
    '海盐',
    '三木',
    '柚子',
  ],
  ...['灯塔', '阿飞', '一只猫', '麦子', '松果', '星野', 'Momo', 'Leo', '夏夏', '石头'],
];

const portraits = { F: 'woman', M: 'man', N: 'pet' };

const person = (
  userId: number,
  phone: number,
  [userNick, userSex, userBirthday, slogan]: (typeof named)[number],
) =>
  newUser({
    userId,
    mobilePhone: String(phone),
    userNick,
    userAvatarUrl: `/picture/${portraits[userSex]}/${userId}.png`,
    userSex,
    userBirthday,
    userConstellation: starSignOf(userBirthday),
    showAgeType: userId % 3 === 0 ? 1 : 0,
    slogan,
    province: '广东省',
    city: '深圳市',
  });

export const otherIds = others.map((_, i) => 101 + i);
const FRIENDS = 9;
/** Whom 林小满 doesn't know: an activity with a friend is something special. */
export const strangerIds = otherIds.slice(FRIENDS);

export function seedPeople(tables: Tables) {
  const pick = random('people');
  tables.users.insert(...named.map((facts, i) => person(i + 1, firstPhone + i + 1, facts)));
  others.forEach((nick, i) => {
    const sex = pick() > 0.5 ? 'F' : 'M';
    const birthday = `${1988 + Math.floor(pick() * 14)}/0${1 + Math.floor(pick() * 9)}/${10 + Math.floor(pick() * 18)}`;
    tables.users.insert(person(101 + i, firstOtherPhone + i + 1, [nick, sex, birthday, '']));
  });
  const know = (userId: number, facts: Partial<User>) =>
    tables.users.change(tables.users.get({ userId }), facts);
  know(otherIds.at(-1) as number, nobody);
  know(Who.SU, { unionId: 'union-w2' });
  know(Who.ZHOU, { certifiedStatus: VerifyStatus.SUCCESS, realName: '周野', idCard: '4403**********1103' });
  know(Who.XU, { certifiedStatus: VerifyStatus.FAILURE, certifiedMsg: '照片不清晰，请重新上传' });

  const friends = [Who.SU, Who.ZHOU, Who.CHEN, ...otherIds.slice(0, FRIENDS)];
  tables.friendships.insert(
    ...[...friends.map((id) => [Who.LIN, id] as const), [Who.SU, Who.CHEN] as const].flatMap(
      ([one, other]) => [
        { userId: one, friendId: other },
        { userId: other, friendId: one },
      ],
    ),
  );
  tables.follows.insert(
    ...friends.flatMap((id) => [
      { userId: Who.LIN, followedUserId: id },
      { userId: id, followedUserId: Who.LIN },
    ]),
  );
  // The oldest first: expired, agreed and waiting.
  const asked = { toId: Who.LIN, isAgreed: false, isRead: true };
  tables.friendApplies.insert(
    { ...asked, fromId: Who.GAO, sentAt: Date.now() - 9 * DAY_MS },
    { ...asked, fromId: otherIds[0] ?? 0, sentAt: Date.now() - 3 * DAY_MS, isAgreed: true },
    { ...asked, fromId: Who.HE, sentAt: Date.now() - HOUR_MS, isRead: false },
  );
  tables.remarks.insert({ userId: Who.LIN, aboutId: Who.ZHOU, remarkName: '领队老周' });
}
