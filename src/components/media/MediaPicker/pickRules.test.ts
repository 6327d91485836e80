import { expect, it } from 'vitest';
import type { LibraryItem } from '@/platform/mediaLibrary/types';
import { isActive, refusalOf, sizeText, togglePick } from './pickRules';

const limits = { maxNum: 2, maxVideo: 1, mediaType: 'mixed' as const };
const item = (uri: string, more: Partial<LibraryItem> = {}): LibraryItem => ({
  uri,
  width: 1,
  height: 1,
  fileSize: 0,
  filename: 'same-name.jpg',
  playableDuration: 0,
  type: 'image',
  ...more,
});
const [a, b, c] = [item('a'), item('b'), item('c')];
const video = item('v', { type: 'video' });

it.each([
  ['a picture beside a picture', c, [a], true],
  ['a video beside a picture', video, [a], false],
  ['a picture beside a video', a, [video], false],
  ['one more than the limit', c, [a, b], false],
  ['a picked one at the limit', b, [a, b], true],
  ['anything before the first pick', video, [], true],
])('%s can be tapped: %#', (_name, tapped, picked, expected) => {
  expect(isActive(tapped, picked, limits)).toBe(expected);
});

it('keeps apart two pictures of one name, and the order of picking', () => {
  const two = togglePick(b, [a], limits);
  expect(two).toEqual([a, b]);
  expect(togglePick(a, two, limits)).toEqual([b]);
});

const MB = 1_048_576;

it.each([
  [
    'a video of exactly five minutes',
    { type: 'video', playableDuration: 300, fileSize: 100 * MB },
    undefined,
  ],
  ['a longer video', { type: 'video', playableDuration: 301 }, '最大支持视频时长为5分钟'],
  ['a video that the storage would refuse', { type: 'video', fileSize: 100 * MB + 1 }, '视频不能超过100MB'],
  ['a huge picture, which is made smaller', { type: 'image', fileSize: 200 * MB }, undefined],
] as const)('judges %s', (_name, more, reason) => {
  expect(refusalOf(item('x', more))).toBe(reason);
});

it.each([
  [0, ''],
  [1024, '(1.00KB)'],
  [1_048_576, '(1024.00KB)'],
  [1_048_577, '(1.00M)'],
])('shows %i bytes as %j', (fileSize, expected) => {
  expect(sizeText([item('a', { fileSize })])).toBe(expected);
});
