/*
 * Checks what returning changes in the stack router, without drawing anything. pagesAfter builds a
 * stack from a list of pages, runs actions through the router with returning's methods laid over
 * it, and reports the pages that are left; the table of cases compares that with what is expected.
 * kept holds the result for an untouched stack, and its slices stand for going back. The last test
 * calls returning directly, as it needs the business side's names.
 */
import { CommonActions, type ParamListBase, StackActions, StackRouter } from '@react-navigation/native';
import { expect, it } from 'vitest';
import { returning } from './returning';

const routeNames = ['Tab', 'ActivityHome', 'ActivityMember', 'ChatRoom', 'DynamicDetail', 'Topic'];
const options = { routeNames, routeParamList: {} as ParamListBase, routeGetIdList: {} };
const { navigate, goBack } = CommonActions;
const { push, pop, replace, popToTop } = StackActions;

type Page = [name: string, params?: object];
/**
 * source is the key of the page that sent the action; the double-tap cases set it so that the
 * second tap comes from a page no longer on top.
 */
type Asked = { type: string; source?: string };

/** The pages that are open after these actions, the newest last; a kept page is marked by its old place. */
function pagesAfter(open: Page[], ...asked: Asked[]) {
  const original = StackRouter({});
  // What returning leaves out still comes from the original router, so the order of the two
  // spreads matters.
  const { getStateForAction } = { ...original, ...returning(original) };
  // The place makes the key predictable, ActivityMember-2 for the third page, so that a case can
  // name it as the source.
  const routes = open.map(([name, params], place) => ({ name, params, key: `${name}-${place}` }));
  let state = original.getRehydratedState({ routes }, options);
  for (const action of asked) {
    const next = getStateForAction(state, action as Parameters<typeof getStateForAction>[1], options);
    // The router answers null for an action that it can't handle; stopping here keeps that apart
    // from a state left unchanged.
    if (!next) return 'unknown';
    // An action may give back a partial state, so it is completed before the next one runs on it.
    state = original.getRehydratedState(next, options);
  }
  // A page opened by an action gets a generated key, so it is reported by name alone.
  return state.routes.map(({ key, name, params }) => [
    routes.some((known) => known.key === key) ? key : name,
    params,
  ]);
}

const run = { activityId: 1 };
const hike = { activityId: 2 };
const opened: Page[] = [['Tab'], ['ActivityHome', run], ['ActivityMember', run]];
const kept = [
  ['Tab-0', undefined],
  ['ActivityHome-1', run],
  ['ActivityMember-2', run],
];

it.each<[string, Asked[], unknown]>([
  [
    'returns to an open page with the new parameters',
    [navigate('ActivityHome', { ...run, tab: 'chat' })],
    [kept[0], ['ActivityHome-1', { ...run, tab: 'chat' }]],
  ],
  [
    'returns to an open page as it is when nothing is handed over',
    [navigate('ActivityHome')],
    kept.slice(0, 2),
  ],
  [
    'opens a page about something else above the one that is open',
    [navigate('ActivityHome', hike)],
    [...kept, ['ActivityHome', hike]],
  ],
  [
    'opens another topic above the one that is open',
    [push('Topic', { topicInfo: { id: 1 } }), navigate('Topic', { topicInfo: { id: 2 } })],
    [...kept, ['Topic', { topicInfo: { id: 1 } }], ['Topic', { topicInfo: { id: 2 } }]],
  ],
  [
    'returns to the page about the same thing, also below one about another',
    [push('ActivityHome', hike), navigate('ActivityHome', run)],
    kept.slice(0, 2),
  ],
  [
    'returns to a tab by its name, and to the page inside it',
    [navigate('Find', { screen: 'Recommend' })],
    [['Tab-0', { screen: 'Find', params: { screen: 'Recommend' } }]],
  ],
  ['says that it does not know a tab of the other side', [navigate('Manager')], 'unknown'],
  ['opens a page a second time when asked to', [push('ActivityHome', run)], [...kept, ['ActivityHome', run]]],
  [
    'opens a page once for a double tap',
    [push('ActivityHome', run), push('ActivityHome', run)].map((action) => ({
      ...action,
      source: 'ActivityMember-2',
    })),
    [...kept, ['ActivityHome', run]],
  ],
  [
    'goes one page back for a double tap',
    [goBack(), goBack()].map((action) => ({ ...action, source: 'ActivityMember-2' })),
    kept.slice(0, 2),
  ],
  ['goes back as often as it is told to', [goBack(), pop()], kept.slice(0, 1)],
  ['replaces the page on top', [replace('ChatRoom')], [...kept.slice(0, 2), ['ChatRoom', undefined]]],
  ['goes back to the first page', [popToTop()], kept.slice(0, 1)],
])('%s', (_name, asked, pages) => {
  expect(pagesAfter(opened, ...asked)).toEqual(pages);
});

it.each([
  ['activity', [1, 2].map((activityId) => ({ activityInfo: { activityId } }))],
  ['post', [1, 2].map((postId) => ({ dynamicInfo: { postId } }))],
  ['user', [1, 2].map((userId) => ({ userInfo: { userId } }))],
  ['community', [1, 2].map((communityId) => ({ communityInfo: { communityId } }))],
])('opens a page above for another %s, which is handed over whole', (_name, [first, second]) => {
  // Only the id inside the nested object differs, 1 and 2, yet the first page has to stay open
  // below.
  const pages = pagesAfter([['Tab'], ['DynamicDetail', first]], navigate('DynamicDetail', second));
  expect(pages).toEqual([kept[0], ['DynamicDetail-1', first], ['DynamicDetail', second]]);
});

it('returns to a tab of the business side by its name', () => {
  const original = StackRouter({});
  const names = { ...options, routeNames: ['MainTab', 'ChatRoom'] };
  const state = original.getRehydratedState({ routes: [{ name: 'MainTab' }, { name: 'ChatRoom' }] }, names);
  const next = returning(original).getStateForAction?.(state, navigate('Message'), names);
  expect(next?.routes).toMatchObject([{ name: 'MainTab', params: { screen: 'Message' } }]);
});
