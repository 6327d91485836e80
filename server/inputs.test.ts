// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type EndpointName, endpoints } from '../src/services/api/endpoints';
import { handlers } from './areas';
import { Who } from './seed/people';
import { BackEnd } from './test/backEnd';

let backEnd: BackEnd;
beforeAll(async () => {
  backEnd = await BackEnd.start();
});
afterAll(() => backEnd.stop());

const odd = [undefined, null, '', 'x', -1, 1e300, true, [], ['x', null], {}, 'x'.repeat(2500)];
/** Names that many bodies have. */
const bodyFields = [
  'uuid',
  'roomId',
  'activityId',
  'communityId',
  'type',
  'postId',
  'commentStr',
  'ticketNum',
];
const fieldsOf = (name: EndpointName) =>
  endpoints[name][0] === '$postJson' ? bodyFields : Object.keys(endpoints[name][2]);
/** Ends the account, or the sign-in, of whoever calls. */
const ending: EndpointName[] = ['logoffUser', 'weChatBinding', 'verifySmsJurisdictionPhone'];

it('answers any input in words or soundly, and goes on as before', async () => {
  const names = (Object.keys(handlers) as EndpointName[]).filter((name) => !ending.includes(name));
  const token = await backEnd.tokenOf(Who.ZHOU);
  const failed: string[] = [];
  for (const name of names)
    for (const value of odd) {
      const data = Object.fromEntries(fieldsOf(name).map((field) => [field, value]));
      const reply = await backEnd
        .send(token, name, data as never)
        .catch((error) => ({ errorCode: 0, msg: error }));
      const isAnswered = reply.errorCode === 10000 || /[一-鿿]/.test(String(reply.msg));
      if (!isAnswered || reply.msg === '服务异常，请稍后再试')
        failed.push(`${name} ${String(value).slice(0, 20)}: ${reply.errorCode} ${reply.msg}`);
    }
  expect(failed).toEqual([]);

  const search = await backEnd.as(Who.LIN, 'searchAll', { keyword: '山' });
  const feed = await backEnd.as(Who.LIN, 'getHomepageActivityList', { type: 'ALL', page: 1 });
  expect([search.errorCode, feed.errorCode, feed.data.length]).toEqual([10000, 10000, 10]);
}, 60_000);
