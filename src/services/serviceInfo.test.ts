/*
 * Builds customer service addresses and reads their parameters back decoded, so that the
 * expectations can be written as plain text. The state names of activities are checked separately.
 */
import { expect, it } from 'vitest';
import { serviceAddress, serviceInfoOf } from './serviceInfo';

const fromInfo = { note: '来自C端', fromScene: '帮助中心' };
const received = (...asked: Parameters<typeof serviceAddress>) =>
  Object.fromEntries(new URL(serviceAddress(...asked)).searchParams);

// Three code units of the last name keep only the first half of the emoji, on which
// `encodeURIComponent` would throw. A whole pair counts as one character and stays.
it.each([
  ['signs of an address', '林 & 风=#1?100%', '林 & 风=#1?100%'],
  ['a whole emoji', '山野🎈', '山野🎈'],
  ['half an emoji', '山野🎈'.slice(0, 3), '山野\uFFFD'],
])('tells customer service a name with %s', (_name, userNick, expected) => {
  expect(received({ userNick }, fromInfo)).toMatchObject({ nickName: expected, userNick: expected });
});

it('tells nothing as nothing, and what the asking page doesn’t know as a blank', () => {
  expect(received({ userId: 7, age: 0 }, fromInfo)).toMatchObject({
    openid: '7',
    age: '0',
    city: '',
    activityName: ' ',
    fromScene: '帮助中心',
  });
  // Checked undecoded, since `+` would read back as a space too.
  expect(serviceAddress({}, fromInfo)).toContain('&activityName=%20&');
});

it.each([
  [undefined, '未开始'],
  [1, '进行中'],
  [2, '已结束'],
  [3, '未开始'],
])('names an activity in state %s as %s', (activityStatus, expected) => {
  expect(serviceInfoOf({ activityStatus }, '订单详情页').activityStatus).toBe(expected);
});
