import { expect, it } from 'vitest';
import { articleItems, shareText } from './articleItems';

it.each<[unknown, string[]]>([
  ['周六见', ['text']],
  ['https://a.b/c.PNG?x=1.mp4', ['picture']],
  ['https://a.b/c.Png', ['text']],
  ['/video/a.mp4?style=x', ['video']],
  ['/video/a.MP4', ['text']],
  [{ communityId: 3 }, ['community']],
  [{ communityId: 0, activityId: 1 }, ['activity']],
  [null, []],
])('%j is %j', (item, kinds) => {
  expect(articleItems(JSON.stringify([item])).map(({ kind }) => kind)).toEqual(kinds);
});

it.each(['', '{', '{"a":1}', 'null'])('reads nothing in %j', (content) => {
  expect([articleItems(content), shareText(content)]).toEqual([[], '']);
});

it('shares the first hundred characters, without what is no Chinese one', () => {
  const body = [`第1步：${'走'.repeat(60)}`, 'https://a.b/图.png', { name: '山' }, '水'.repeat(60)];
  expect(shareText(JSON.stringify(body))).toBe(`第步${'走'.repeat(60)}图山${'水'.repeat(36)}`);
});
