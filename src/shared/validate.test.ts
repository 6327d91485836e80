import { describe, expect, it } from 'vitest';
import { validate } from './validate';

describe('input tests', () => {
  it.each([
    ['mobile', '13900000001', true],
    ['mobile', '11900000001', false],
    ['mobile', '139000000011', false],
    ['landline', '0755-12345678-123', true],
    ['email', 'a.b-c@x-y.com', true],
    ['email', 'a@b', false],
    ['url', 'https://a.example.com:80/x?y', true],
    ['url', 'a.example.com', false],
    ['dateISO', '2024/2-31', true],
    ['dateISO', '2024-13-01', false],
    ['number', '.5', true],
    ['number', '1,234', true],
    ['idCard', '11010519491231002X', true],
    ['idCard', '11010519491331002X', false],
    ['carNo', '粤B12345', true],
    ['carNo', '粤B12345D', true],
    ['carNo', '粤B1234O', false],
    ['amount', '0', false],
    ['amount', '0.5', true],
    ['amount', '1,234.56', true],
    ['letter', '', true],
    ['testPassword', 'abcdefgh', false],
    ['testPassword', 'abcdefg1', true],
    ['nick', '李（小）明', true],
    ['nick', '李1', false],
    ['weixin', ' ', false],
    ['businessLicenseNumber', '91440300MA5F0000XI', false],
    ['businessLicenseNumber', '914403007109310121', true],
    ['blankSetReplace', '365', true],
    ['blankSetReplace', '366', false],
    ['isEmptyText', ' \n', true],
    ['isEmptyText', '\t', false],
    ['emoji', '1', false],
    ['emoji', '1\u20e3', true],
    ['emoji', '好😀', true],
    ['isPicture', 'a.Png', false],
    ['isPicture', 'a.png?x=1', true],
    ['jsonString', '[1]', true],
    ['jsonString', 'null', false],
  ] as const)('%s of %j is %s', (name, text, expected) => {
    expect(validate[name](text)).toBe(expected);
  });

  it.each([
    [[], true],
    [[0], false],
    [{}, true],
    [0, true],
    [' a ', false],
    [' \t', true],
    [() => {}, false],
  ])('empty of %j is %s', (value, expected) => {
    expect(validate.empty(value)).toBe(expected);
  });
});

describe('byte limits', () => {
  it.each([
    ['四个汉字', 10, { len: 12, subString: '四个汉' }],
    ['a😀', 6, { len: 7, subString: 'a' }],
    ['😀', 6, { len: 6, subString: '😀' }],
    ['家👨‍👩‍👧', 24, { len: 27, subString: '家' }],
    ['', 5, { len: 0, subString: '' }],
  ])('cuts %j at %i', (text, limit, expected) => {
    expect(validate.subStringbyLength(text, limit)).toEqual(expected);
  });

  it('never leaves half of an emoji at the end', () => {
    expect(validate.subStringbyLengthEnd('一二三四五六七八九十', 15)).toBe('一二三');
    expect(validate.subStringbyLengthEnd('好好😀', 3)).toBe('好好');
    expect(validate.subStringbyLengthEnd('两字', 100)).toBe('两');
    expect(validate.subStringbyLengthEnd('😀', 100)).toBe('😀');
  });

  it('lowers the character limit with each wide character', () => {
    expect(validate.getMaxLen('一二三四五', 30)).toBe(20);
    expect(validate.getMaxLen('一'.repeat(15), 30)).toBe(10);
  });
});

describe('formats', () => {
  it.each([
    ['money', ['1.2.3'], '1.23'],
    ['money', ['.5'], '0.5'],
    ['money', ['12.345'], '12.34'],
    ['money', ['007'], '7'],
    ['money', ['12.'], '12.'],
    ['money', ['abc'], ''],
    ['formatMoney', [1234567.5, 2], '1,234,567.50'],
    ['formatMoney', [0, undefined], '0.00'],
    ['formatMoney', [undefined, undefined], '0.00'],
    ['formatSeconds', [5], '0:05'],
    ['formatSeconds', [65], '01:05'],
    ['formatSeconds', [3605], '01:0:05'],
    ['formatSeconds', [59.996], '0:59'],
    ['formatSeconds', [9.996], '0:09'],
    ['formatSeconds', [-1], ''],
    ['getConstellation', [1, 19], '摩羯'],
    ['getConstellation', [1, 20], '水瓶'],
    ['getConstellation', [12, 22], '摩羯'],
    ['chineseEng', [' 爱❤\uFE0F你😀 '], '爱\uFE0F你'],
  ] as const)('%s of %j is %j', (name, values, expected) => {
    expect((validate[name] as (...args: unknown[]) => string)(...values)).toBe(expected);
  });
});
