import type { NavigationState, Router } from '@react-navigation/native';

interface Action {
  type: string;
  /** The page that asks for it. */
  source?: string;
  payload?: { name: string; params?: object };
}

/** The tabs of either side can be opened by name from any page of it. */
const tabsOf = {
  Tab: ['Home', 'Find', 'Message', 'Mine'],
  MainTab: ['Message', 'Activity', 'Manager'],
} as const;

type TabName = (typeof tabsOf)[keyof typeof tabsOf][number];
export type TabParams = { [Name in TabName]: object | undefined };

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Whether a double tap asks for the same thing again: its page has gone already, or is covered by what it opened. */
function isRepeated({ routes, routeNames, index }: NavigationState, { type, source, payload }: Action) {
  if (!source) return false;
  if (type === 'GO_BACK' || type === 'POP') {
    const wasOurs = routeNames.some((name) => source.startsWith(`${name}-`));
    return wasOurs && !routes.some(({ key }) => key === source);
  }
  const top = routes[index];
  return (
    type === 'PUSH' &&
    top?.key !== source &&
    top?.name === payload?.name &&
    isSame(top?.params, payload?.params)
  );
}

/** Things that are handed to a page as a whole. */
interface Subjects {
  activityInfo?: { activityId?: number };
  dynamicInfo?: { postId?: number };
  userInfo?: { userId?: number };
  communityInfo?: { communityId?: number };
  topicInfo?: { id?: number };
}

/** What a page is about: an activity, a room, a user, by its id or as a whole. */
const subjectOf = ({
  activityInfo,
  dynamicInfo,
  userInfo,
  communityInfo,
  topicInfo,
  ...params
}: Subjects = {}) =>
  JSON.stringify(
    Object.entries({
      activityId: activityInfo?.activityId,
      postId: dynamicInfo?.postId,
      userId: userInfo?.userId,
      communityId: communityInfo?.communityId,
      topicId: topicInfo?.id,
      ...params,
    }).filter(([name, value]) => name.endsWith('Id') && value !== undefined),
  );

/** Pages of which there is one at most, whatever they are about. */
const onlyOnce = ['UploadIDCardPage', 'MineVerifyPage', 'CreateCommunityPage', 'OfficialApplymentPage'];

/** The page to open for a name: the tabs' own page for one of its tabs. */
function pageFor({ routeNames }: NavigationState, { name, params }: Required<Action>['payload']) {
  for (const [page, tabs] of Object.entries(tabsOf))
    if (routeNames.includes(page) && tabs.some((tab) => tab === name))
      return { name: page, params: { screen: name, params } };
  return { name, params };
}

/**
 * Opening a page that is open already returns to it, be it a tab or a page of this navigator, and hands over the new
 * parameters, if there are any. A page about something else opens above, so that the way back leads through all that one
 * came through; `push` always opens one. What a double tap asks for happens once.
 */
export const returning = <State extends NavigationState, Known extends { type: string }>(
  original: Router<State, Known>,
): Partial<Router<State, Known>> => ({
  getStateForAction(state, action, options) {
    const { type, payload } = action as unknown as Action;
    if (isRepeated(state, action as unknown as Action)) return state;
    if (type !== 'NAVIGATE' || !payload) return original.getStateForAction(state, action, options);
    const page = pageFor(state, payload);
    const isWanted = ({ name, params }: (typeof state.routes)[number]) =>
      name === page.name &&
      (!page.params || onlyOnce.includes(name) || subjectOf(params) === subjectOf(page.params));
    const place = state.routes.findLastIndex(isWanted);
    const asked = (changes: object) =>
      ({ ...action, ...changes }) as unknown as Parameters<typeof original.getStateForAction>[1];
    if (place === -1)
      return original.getStateForAction(state, asked({ type: 'PUSH', payload: page }), options);
    const upToThere = { ...state, routes: state.routes.slice(0, place + 1), index: place };
    const params = page.params ?? state.routes[place]?.params;
    return original.getStateForAction(
      upToThere,
      asked({ payload: { ...payload, ...page, params, pop: true } }),
      options,
    );
  },
});
