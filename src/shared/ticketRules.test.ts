import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ActivityTicket } from './api/types';
import { isTicketValid, type TicketCircumstances, ticketFaults } from './ticketRules';

const kind = (fields: Partial<ActivityTicket> = {}): ActivityTicket => ({
  ticketName: '早鸟票 A1',
  ticketPrice: '88.5',
  ticketNum: 10,
  ticketNumberLimit: false,
  ticketBuyLimit: 2,
  ticketHasCode: false,
  ticketShelvesStatus: true,
  ticketStartDateType: 0,
  ticketStartDate: '',
  ticketDeadDateType: 0,
  ticketDeadDate: '',
  isSoldTicket: false,
  ...fields,
});
const from = (ticketStartDate: string) => ({ ticketStartDateType: 1, ticketStartDate });
const until = (ticketDeadDate: string) => ({ ticketDeadDateType: 1, ticketDeadDate });
beforeEach(() => vi.useFakeTimers({ now: new Date(2027, 3, 1), toFake: ['Date'] }));
afterEach(() => vi.useRealTimers());

const activityEnd = new Date(2027, 4, 1, 18).getTime();

it.each<[Partial<ActivityTicket>, string[], TicketCircumstances?]>([
  [{}, []],
  [{ ticketName: ' ' }, ['请输入票种名']],
  [{ ticketName: '早鸟票!' }, ['票种名仅支持中英文数字']],
  [{ ticketName: '一二三四五六七八九十1' }, ['票种名最多只可输入10个汉字或者30个字符']],
  [{ ticketName: '早鸟票！', ticketPrice: 0 }, [], { isPublished: true }],
  [{ ticketPrice: 0 }, ['请填写费用']],
  [{ ticketPrice: '0' }, ['费用范围为1~99999元']],
  [{ ticketPrice: '99999.01' }, ['费用范围为1~99999元']],
  [{ ticketPrice: '12.345' }, ['请输入正确金额，且小数点后最多两位']],
  [{ ticketPrice: '1.' }, ['请输入正确金额，且小数点后最多两位']],
  [{ ticketPrice: '1,000' }, ['请输入正确金额，且小数点后最多两位']],
  [{ ticketPrice: '99999', ticketNum: '99999' }, []],
  [{ ticketNum: 0 }, ['请设置限购数量']],
  [{ ticketNum: 100_000 }, ['可售数量范围为1~99999']],
  // As texts, "9" would be more than "10".
  [{ ticketNum: '10', ticketBuyLimit: '9' }, []],
  [{ ticketNum: 3, ticketBuyLimit: 5 }, ['可售数量不能小于每人限购', '可售数量不能小于每人限购']],
  [{ ticketNum: 0, ticketNumberLimit: true, ticketBuyLimit: 10 }, []],
  [{ ticketBuyLimit: 11, ticketNum: 20 }, ['每人限购数范围为1~10']],
  [{ ticketNum: 29 }, ['可售数量不能小于已售数量'], { soldTicketNum: 30 }],
  [{ ticketNum: 30 }, [], { soldTicketNum: 30 }],
  [{ ...from(''), ...until('') }, ['请设置开售时间', '请设置停售时间']],
  [from('2027-05-01 18:00'), ['开售时间不能晚于活动结束时间'], { activityEnd }],
  [until('2027-05-01 18:00'), ['停售时间不能晚于活动结束时间'], { activityEnd }],
  [until('2027-05-01 17:59'), [], { activityEnd }],
  // An old draft, or a copy.
  [until('2027-03-31 18:00'), ['停售时间不能早于当前时间']],
  [until('2027-03-31 18:00'), [], { publishedDeadDate: '2027-03-31 18:00' }],
  [
    { ...from('2027-04-02 09:00'), ...until('2027-04-02 09:00') },
    ['开售时间不能晚于停售时间', '停售时间不能早于开售时间'],
  ],
  // A time that was set once doesn't count while the sale starts at once.
  [{ ticketStartDate: '2027-04-03 09:00', ...until('2027-04-02 09:00') }, []],
  [{ ticketHasCode: true }, ['请设置邀请码']],
  [{ ticketHasCode: true, ticketCode: '123' }, ['请设置4位邀请码']],
  [{ ticketHasCode: true, ticketCode: '12a4' }, ['邀请码只能含数字']],
])('finds what is wrong with %j', (fields, faults, circumstances) => {
  expect(ticketFaults(kind(fields), circumstances).map(({ text }) => text)).toEqual(faults);
});

describe('a kind of ticket', () => {
  const ticket = { ticketName: '早鸟票', ticketPrice: '99999', ticketNum: '20', ticketBuyLimit: 1 };
  it.each([
    ['is complete', {}, true],
    ['needs a name', { ticketName: ' ' }, false],
    ['needs a price', { ticketPrice: 0 }, false],
    ['keeps to the highest price', { ticketPrice: 100_000 }, false],
    ['needs a number', { ticketNum: 0 }, false],
    ['needs no number when it is unlimited', { ticketNum: 0, ticketNumberLimit: true }, true],
    ['needs the begin of its sale', { ticketStartDateType: 1, ticketStartDate: '' }, false],
  ])('%s', (_name, changes, valid) =>
    expect(isTicketValid({ ...ticket, ...changes } as ActivityTicket)).toBe(valid),
  );
});
