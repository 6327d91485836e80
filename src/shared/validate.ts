/** Tests and formats what users type. Every member is a pure function. */

import { charactersOf } from './characters';

type Test = (text: string) => boolean;
const matches =
  (pattern: RegExp): Test =>
  (text) =>
    pattern.test(text);

// Whole sequences: a flag is two characters, a keycap up to three.
const EMOJI = new RegExp(
  [
    '[\\u{1F1E6}-\\u{1F1FF}]{2}',
    '[\\u{10000}-\\u{10FFFF}]',
    '[\\u0023-\\u0039]\\uFE0F?\\u20E3',
    `[${[
      '\\u00A9\\u00AE\\u203C\\u2049\\u2122\\u2139\\u2190-\\u21FF\\u231A\\u231B\\u2328\\u23CF\\u23E9-\\u23F3\\u23F8-\\u23FA',
      '\\u24C2\\u25AA\\u25AB\\u25B6\\u25C0\\u25FB-\\u25FE\\u2600-\\u26FF\\u2700-\\u27BF\\u2934\\u2935\\u2B05-\\u2B07\\u2B1B',
      '\\u2B1C\\u2B50\\u2B55\\u3030\\u303D\\u3297\\u3299',
    ].join('')}]`,
  ].join('|'),
  'gu',
);

const PLATE_START = /^[京津沪渝冀豫云辽黑湘皖鲁新苏浙赣鄂桂甘晋蒙陕吉闽贵粤青藏川宁琼使领A-Z][A-Z]/;
const PLATE_REST = /^(?:[A-HJ-NP-Z0-9]{4}[A-HJ-NP-Z0-9挂学警港澳]|\d{5}[DF]|[DF][A-HJ-NP-Z0-9]\d{4})$/;

const NICK_LATIN = /^(?:[A-Za-z/ \u00B7\-●]|（+）|（[A-Za-z]+）)+$/;
const NICK_CHINESE =
  /^(?:[\u4E00-\u9FA5A-Za-z \u2022\-\u2027\u22C5\u318D\u30FB●]|（+）|（[\u4E00-\u9FA5]+）|（[A-Za-z]+）)+$/;

const URL_PATTERN =
  /^(?:https?|ftp|rtsp|mms):\/\/(?:[^\s@/]+@)?(?:\d{1,3}(?:\.\d{1,3}){3}|(?:[\w-]+\.)+[A-Za-z]{2,6})(?::\d{1,4})?(?:\/\S*)?$/i;

const isWide = (text: string, i: number) => text.charCodeAt(i) > 0xff;
const isPairStart = (text: string, i: number) => (text.charCodeAt(i) & 0xfc00) === 0xd800;

/** What a text weighs against a byte limit: a Chinese character 3, a Latin one 1. */
function getByteLen(text?: string | null): number {
  let weight = 0;
  for (let i = 0; i < (text?.length ?? 0); i++) weight += isWide(text as string, i) ? 3 : 1;
  return weight;
}

/** How many characters an input may take so that this text stays near the byte limit. */
function getMaxLen(text: string | undefined | null, limit: number): number;
function getMaxLen(text: string | undefined | null, limit?: number): number | undefined;
function getMaxLen(text: string | undefined | null, limit?: number): number | undefined {
  if (limit === undefined) return undefined;
  let most = limit;
  for (let i = 0; i < (text?.length ?? 0); i++) if (isWide(text as string, i) && most > limit / 3) most -= 2;
  return most;
}

/** The text's weight, and its longest beginning within the byte limit. */
function subStringbyLength(text: string | undefined | null, limit: number) {
  const len = getByteLen(text);
  if (!text || len <= limit) return { len, subString: text ?? '' };
  let weight = 0;
  let subString = '';
  for (const character of charactersOf(text)) {
    weight += getByteLen(character);
    if (weight > limit) break;
    subString += character;
  }
  return { len, subString };
}

/** The text without its longest ending within a width in which a Chinese character counts 2. */
function subStringbyLengthEnd(text: string, width: number): string {
  let used = 0;
  let end = text.length;
  while (end > 1) {
    used += isWide(text, end - 1) ? 2 : 1;
    if (used > width) break;
    end--;
  }
  // Half of an emoji must not stay behind.
  if (end < text.length && isPairStart(text, end - 1)) end += end > 1 ? -1 : 1;
  return text.slice(0, end);
}

function empty(value: unknown): boolean {
  if (typeof value === 'string') return /^[ \t\r\n]*$/.test(value);
  if (typeof value === 'function') return false;
  if (!value) return true;
  if (typeof value !== 'object') return false;
  if ('length' in value) return value.length === 0;
  for (const _ in value) return false;
  return true;
}

/** The cleaned text of a money input. */
function money(value: unknown): string {
  const [whole = '', ...rest] = String(value)
    .replace(/^\./, '0.')
    .replace(/[^\d.]/g, '')
    .split(/\.+/);
  if (rest.length > 0) {
    const decimals = rest.join('');
    return `${whole}.${/^\d+$/.test(whole) ? decimals.slice(0, 2) : decimals}`;
  }
  return whole && String(Number(whole));
}

function formatMoney(amount: unknown, decimals?: number): string {
  const places = decimals && decimals > 0 && decimals <= 20 ? decimals : 2;
  const [whole = '', fraction] = (Number.parseFloat(String(amount).replace(/[^\d.-]/g, '')) || 0)
    .toFixed(places)
    .split('.');
  return `${whole.replace(/\B(?=(\d{3})+$)/g, ',')}.${fraction}`;
}

function formatSeconds(duration: number): string {
  if (duration <= -1) return '';
  const whole = Math.max(0, Math.floor(duration));
  const hours = Math.floor(whole / 3600);
  const minutes = Math.floor(whole / 60) % 60;
  const twoDigits = (value: number) => String(value).padStart(2, '0');
  return `${hours ? `${twoDigits(hours)}:` : ''}${minutes ? twoDigits(minutes) : '0'}:${twoDigits(whole % 60)}`;
}

const signs = [
  '摩羯',
  '水瓶',
  '双鱼',
  '白羊',
  '金牛',
  '双子',
  '巨蟹',
  '狮子',
  '处女',
  '天秤',
  '天蝎',
  '射手',
  '摩羯',
];
const changeDays = [20, 19, 21, 21, 21, 22, 23, 23, 23, 23, 22, 22];

const getConstellation = (month: number, day: number): string =>
  signs[day < (changeDays[month - 1] ?? 0) ? month - 1 : month] ?? '';

const endsIn = (value: unknown, endings: string[]) => {
  const ending = typeof value === 'string' && /\.([^.]*)$/.exec(value.split('?')[0] ?? '')?.[1];
  return !!ending && endings.includes(ending);
};

function jsonString(value: unknown): boolean {
  try {
    const parsed = typeof value === 'string' && JSON.parse(value);
    return typeof parsed === 'object' && parsed !== null;
  } catch {
    return false;
  }
}

const sorted = (record: object) =>
  JSON.stringify(Object.fromEntries(Object.entries(record).sort(([a], [b]) => (a < b ? -1 : 1))));

export const validate = {
  email: matches(/^\w+(?:[-.]\w+)*@[A-Za-z0-9]+(?:[.-][A-Za-z0-9]+)*\.[A-Za-z0-9]+$/),
  mobile: matches(/^1[2-9]\d{9}$/),
  landline: matches(/^\d{3,4}-\d{7,8}(?:-\d{3,4})?$/),
  url: matches(URL_PATTERN),
  date: (value: string | number | Date) => !Number.isNaN(new Date(value).getTime()),
  dateISO: matches(/^\d{4}[/-](?:0?[1-9]|1[0-2])[/-](?:0?[1-9]|[12]\d|3[01])$/),
  number: matches(/^-?(?:\d+|\d{1,3}(?:,\d{3})+)?(?:\.\d+)?$/),
  digits: matches(/^\d+$/),
  idCard: matches(/^[1-9]\d{5}[1-9]\d{3}(?:0\d|1[0-2])(?:[012]\d|3[01])\d{3}[\dX]$/),
  carNo: (text: string) =>
    (text.length === 7 || text.length === 8) && PLATE_START.test(text) && PLATE_REST.test(text.slice(2)),
  amount: matches(/^(?:[1-9]\d*(?:,\d{3})*(?:\.\d{1,2})?|0\.\d{1,2})$/),
  chinese: matches(/^[\u4E00-\u9FA5]+$/),
  letter: matches(/^[A-Za-z]*$/),
  enOrNum: matches(/^[A-Za-z0-9]*$/),
  chOrEnOrNumber: matches(/^[A-Za-z0-9 \u4E00-\u9FA5]+$/),
  isPureNumber: matches(/^\d*$/),
  code: (text: string, length = 6) => text.length === length && /^\d+$/.test(text),
  testPassword: matches(/^(?=.*[A-Za-z])(?=.*\d)\S{8,20}$/),
  nick: (text: string) => NICK_LATIN.test(text) || NICK_CHINESE.test(text),
  weixin: matches(/\S/),
  qq: matches(/^[1-9]\d{4,}$/),
  businessLicenseNumber: matches(/^(?:[0-9A-HJ-NP-RTUW-Y]{2}\d{6}[0-9A-HJ-NP-RTUW-Y]{10}|\d{15})$/),
  merchantName: matches(/^[\u4E00-\u9FA5()（）\dA-Za-z&]{2,50}$/),
  blankSetReplace: matches(/^(?:[1-9]\d?|[12]\d\d|3[0-5]\d|36[0-5])$/),
  isEmptyText: matches(/^[ \r\n]*$/),
  emoji: (text: string) => text.search(EMOJI) !== -1,
  isPicture: (value: unknown) => endsIn(value, ['jpg', 'jpeg', 'png', 'gif', 'GIF', 'JPG', 'JPEG', 'PNG']),
  isVideo: (value: unknown) => endsIn(value, ['mp4', 'mov', 'm4v', '3gp', 'avi', 'm3u8', 'webm']),
  isText: (value: unknown) => typeof value === 'string' && !/^https?:\/\//.test(value),
  jsonString,
  /** Bank cards have 12 to 19 digits. */
  bankNumber: matches(/^\d{12,19}$/),

  empty,
  isEmpty: empty,
  contains: (whole: string | readonly unknown[], part: unknown) => whole.includes(part as string),
  range: (value: number, [low, high]: [number, number]) => low <= value && value <= high,
  rangeLength: (text: string, [low, high]: [number, number]) => low <= text.length && text.length <= high,
  object: (value: unknown) => Object.prototype.toString.call(value) === '[object Object]',
  array: (value: unknown) => Array.isArray(value),
  contrast: (one: object, other: object) => sorted(one) === sorted(other),

  getByteLen,
  getMaxLen,
  subStringbyLength,
  subStringbyLengthEnd,

  money,
  formatMoney,
  formatSeconds,
  getConstellation,
  chineseEng: (text: string) => text.trim().replace(EMOJI, ''),
  strReplace: (text: string, pattern: string, replacement: string) =>
    text?.replace(new RegExp(pattern, 'g'), replacement),
};

export default validate;
