import { expect, it, vi } from 'vitest';
import { type EndpointName, endpoints } from '../../src/shared/api/endpoints';
import { handlers } from '../areas';
import { tables } from '../base/store';
import { bodies } from '../bodies';
import { Club, Who } from '../seed/names';
import { BackEnd } from './backEnd';

const backEnd = await BackEnd.forTests();

const odd = [undefined, null, '', 'x', -1, 1e300, true, [], ['x', null], {}, 'x'.repeat(2500)];
/** Ends the account, the sign-in or the community of whoever calls. */
const ending: EndpointName[] = [
  'logoffUser',
  'weChatBinding',
  'verifySmsJurisdictionPhone',
  'dissolutionCommunity',
];

function fieldsOf(name: EndpointName): string[] {
  if (endpoints[name][0] !== '$postJson') return Object.keys(endpoints[name][2]);
  const reads = bodies[name as keyof typeof bodies];
  // One body is a list.
  return 'fields' in reads ? reads.fields : [];
}

/** What exists, so that a call gets as far as its odd value lets it. */
function knownValues(): Record<string, unknown> {
  const [post] = tables.posts.where({ communityId: Club.HIKE, state: 'shown' });
  const [group] = tables.activityGroups.where({ communityId: Club.HIKE });
  const [activity] = tables.activities.where({ groupId: group?.groupId });
  const [kind] = tables.ticketKinds.where({ activityId: activity?.activityId });
  return {
    ...{ communityId: Club.HIKE, activityId: activity?.activityId, ticketId: kind?.ticketId },
    ...{ userId: Who.LIN, otherUserId: Who.LIN, postId: post?.postId, roomId: `room_0_0_${Who.LIN}_C` },
    ...{ ticketNum: 1, type: 1, keyword: '山', page: 1, size: 10 },
  };
}

it('names a field of the wrong type in the log, but not what it held', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const body = { activityId: 1, ticketRowIds: [1, { code: '1234' }], reason: '' };
  expect((await backEnd.as(Who.LIN, 'applyRefund', body as never)).errorCode).toBe(50000);
  expect(log.mock.calls).toEqual([['applyRefund: ticketRowIds.1 should be a number.']]);
  log.mockRestore();
});

const post = {
  activityId: null,
  communityId: null,
  atFriendsIds: [],
  picOrVideoFile: [],
  postContent: '涨潮了',
  postLocation: '海边',
  postLatitude: 22.5,
  postLongitude: 114,
  topicIds: [1],
  topicName: [],
};
const picture = {
  roomId: `room_0_0_${Who.LIN}_C`,
  messageContentType: 1,
  fileUrl: '/picture/camp/a.png',
  fileWidth: 90,
  fileHeight: 90,
};

// Each would stop the app of whoever sees it, or hide what lies beside it.
it.each<[string, EndpointName, good: object, bad: object]>([
  ['a place beyond the map', 'publishPost', post, { postLongitude: 1e6 }],
  ['a place at the pole', 'publishPost', post, { postLatitude: 90 }],
  ['a hundred topics', 'publishPost', post, { topicName: Array.from({ length: 100 }, (_, i) => `话题${i}`) }],
  ['a picture as high as a mountain', 'sendChatMeessage', picture, { fileHeight: 1e7 }],
])('refuses %s', async (_name, name, good, bad) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const send = (uuid: string, change = {}) =>
    backEnd.as(Who.ZHOU, name, { ...good, ...change, uuid } as never);
  expect([(await send('a')).errorCode, (await send('b', bad)).errorCode]).toEqual([10000, 50000]);
});

it('answers any input in words or soundly, and goes on as before', async () => {
  // Each odd value is named there.
  vi.spyOn(console, 'error').mockReturnValue();
  const names = (Object.keys(handlers) as EndpointName[]).filter((name) => !ending.includes(name));
  const token = await backEnd.tokenOf(Who.ZHOU);
  const known = knownValues();
  const failed: string[] = [];
  const attempt = async (name: EndpointName, field: string, value: unknown) => {
    const good = fieldsOf(name).map((other) => [other, known[other]]);
    const data = { ...Object.fromEntries(good), [field]: value };
    const reply = await backEnd
      .send(token, name, data as never)
      .catch((error) => ({ errorCode: 0, msg: error }));
    const isAnswered = reply.errorCode === 10000 || /[一-鿿]/.test(String(reply.msg));
    if (!isAnswered || reply.msg === '服务异常，请稍后再试')
      failed.push(`${name} ${field} ${String(value).slice(0, 20)}: ${reply.errorCode} ${reply.msg}`);
  };
  for (const name of names)
    for (const field of fieldsOf(name)) await Promise.all(odd.map((value) => attempt(name, field, value)));
  expect(failed).toEqual([]);

  const search = await backEnd.as(Who.LIN, 'searchAll', { keyword: '山' });
  const feed = await backEnd.as(Who.LIN, 'getHomepageActivityList', { type: 'ALL', page: 1 });
  expect([search.errorCode, feed.errorCode, feed.data.length]).toEqual([10000, 10000, 10]);
}, 60_000);
