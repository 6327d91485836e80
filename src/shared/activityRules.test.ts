import { expect, it } from 'vitest';
import {
  buyLimitFault,
  feeFault,
  instantOf,
  longTimeFault,
  peopleFault,
  shortTimeFault,
} from './activityRules';

const now = instantOf('2024-01-10 10:00');

it.each([
  ['2024-07-10 10:00', '2024-07-10 12:00', undefined],
  ['2024-07-10 10:01', '2024-07-10 12:00', '不能设置6个月后的活动'],
  ['2024-01-10 09:59', '2024-01-10 12:00', '活动开始时间不得早于当前时间'],
  ['2024-01-31 20:00', '2024-02-29 20:00', undefined],
  ['2024-01-31 20:00', '2024-03-01 08:00', '不能设置间隔超过1个月的活动'],
  ['2024-02-01 20:00', '2024-02-01 20:00', '不能设置间隔小于10分钟的活动'],
  ['2024-02-01 20:00', '2024-02-01 20:09', '不能设置间隔小于10分钟的活动'],
  ['2024-02-01 20:00', '2024-02-01 20:10', undefined],
  ['2024-02-01 20:00', '2024-02-01 19:00', '活动结束时间不能早于开始时间'],
  ['2024-02-01 20:00', '', '请完善填写信息'],
])('a short activity from %s to %s: %s', (start, end, fault) =>
  expect(shortTimeFault(start, end, now)).toBe(fault),
);

it.each([
  ['2024-02-01', '09:00', '2024-08-01', '17:00', '不能设置间隔超过6个月的活动'],
  ['2024-02-01', '09:00', '2024-08-01', '09:00', '不能设置间隔小于10分钟的活动'],
  ['2024-02-01', '09:00', '2024-07-31', '17:00', undefined],
  ['2024-02-01', '18:00', '2024-03-01', '18:05', '不能设置间隔小于10分钟的活动'],
  ['2024-02-01', '20:00', '2024-03-01', '19:00', '活动结束时间不能早于开始时间'],
  ['2024-02-01', '', '2024-03-01', '19:00', '请完善填写信息'],
])('a long activity from %s %s to %s %s: %s', (startDay, startTime, endDay, endTime, fault) =>
  expect(longTimeFault(startDay, startTime, endDay, endTime, now)).toBe(fault),
);

it.each([
  [0, 0, '请设置限购数量'],
  ['', 0, '请设置限购数量'],
  [11, 0, '每人限购数范围为1~10'],
  [5, 3, '每人限购不能大于活动人数'],
  ['9', '10', undefined],
  [5, 0, undefined],
])('a limit of %s out of %s people: %s', (limit, people, fault) =>
  expect(buyLimitFault(limit, people)).toBe(fault),
);

it.each([
  ['0', '报名费用不可为0元'],
  ['0.00', '报名费用不可为0元'],
  [' ', '报名费用不可为0元'],
  ['0.5', '费用范围为1~99999元'],
  ['12.345', '请输入正确金额，且小数点后最多两位'],
  ['999,999', '请输入正确金额，且小数点后最多两位'],
  ['1e3', '请输入正确金额，且小数点后最多两位'],
  ['99999.5', '费用范围为1~99999元'],
  ['99999', undefined],
  [19.9, undefined],
])('a deposit of "%s": %s', (fee, fault) => expect(feeFault(fee)).toBe(fault));

it.each([
  [0, '199', undefined],
  [0, '200', '活动人数范围为2-199人'],
  [0, '1', '活动人数范围为2-199人'],
  [1, '200', undefined],
  [1, '10001', '活动人数范围为200-10000人'],
  [0, '12.5', '活动人数应为整数'],
  [undefined, '100000', undefined],
])('a session of size %s with "%s" people: %s', (size, people, fault) =>
  expect(peopleFault(size, people)).toBe(fault),
);
