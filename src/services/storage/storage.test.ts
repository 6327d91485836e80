import { beforeEach, expect, it } from 'vitest';
import { commonService } from './commonService';
import { noticeStorgaeService } from './noticeStorgaeService';
import { signInState } from './signInState';
import { storageService } from './storageService';

beforeEach(() => storageService.clearAll());

it.each([
  ['a record without its empty fields', [{ a: 1, b: null, c: '', d: 0, e: [] }], '{"a":1,"d":0,"e":[]}'],
  [
    'a record over the former one',
    [
      { a: 1, b: 2 },
      { b: null, c: 3 },
    ],
    '{"a":1,"b":2,"c":3}',
  ],
  ['a number as decimal text', [1_760_000_000_000], '1760000000000'],
  ['a text as it is', ['x'], 'x'],
  ['nothing for a missing value', ['x', undefined], 'x'],
  ['nothing over a text that is no record', ['x', { a: 1 }], 'x'],
  ['nothing for a list', [{ a: 1 }, [2]], '{"a":1}'],
])('stores %s', (_name, values, text) => {
  for (const value of values) storageService.updateStorage('key', value);
  expect(storageService.getString('key')).toBe(text);
});

it.each([
  ['token', 'Token', undefined, ''],
  ['userId', 'UserId', undefined, -1],
  ['userId', 'UserId', '0', -1],
  ['userId', 'UserId', 'x', -1],
  ['userId', 'UserId', '7', 7],
  ['tokenTimeout', 'TokenTimeout', 'x', 0],
  ['userType', 'UserType', undefined, 1],
  ['userType', 'UserType', '0', 0],
  ['userType', 'UserType', 'x', Number.NaN],
  ['userInfo', 'UserInfo', '{', {}],
  ['currentCommunityInfoToB', 'CurrentCommunityInfoB', '', null],
  ['currentCommunityInfoToB', 'CurrentCommunityInfoB', '{}', {}],
] as const)('reads %s from %s = %o', (getter, key, text, value) => {
  if (text !== undefined) signInState.set(key, text);
  expect(signInState[getter]).toEqual(value);
});

it('keeps the settings of the device and the lists of the user when the user signs out', () => {
  storageService.updateStorage('Token', 't');
  storageService.updateStorage('UserId', 7);
  storageService.updateStorage('NoticePermission', 5);
  commonService.updatePrivacyPermissionStatus(true);
  noticeStorgaeService.setNoticeLists([]);
  storageService.signOut();
  expect([storageService.token, storageService.userId]).toEqual(['', -1]);
  expect(storageService.manualNoticePermission).toBe(5);
  expect(commonService.getPrivacyPermissionStatus()).toBe(true);
  expect(storageService.includes('7_NoticeLists')).toBe(true);
});

it('takes missing consent for none, and missing word on recommendations for yes', () => {
  const states = () => [
    commonService.getPrivacyPermissionStatus(),
    commonService.getPersonalRecommandStatus(),
  ];
  expect(states()).toEqual([false, true]);
  commonService.updatePrivacyPermissionStatus(false);
  commonService.updatePersonalRecommandStatus(false);
  expect(states()).toEqual([false, false]);
  commonService.updatePrivacyPermissionStatus(true);
  commonService.updatePersonalRecommandStatus(true);
  expect(states()).toEqual([true, true]);
});
