import type { NavigationState, Router } from '@react-navigation/native';
import { guid } from '@/services/guid';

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
  dynamicInfo?: { postId?: number };
  userInfo?: { userId?: number };
  communityInfo?: { communityId?: number };
}

/** What a page is about: an activity, a room, a user, by its id or as a whole. */
const subjectOf = ({ dynamicInfo, userInfo, communityInfo, ...params }: Subjects = {}) =>
  JSON.stringify(
    Object.entries({
      postId: dynamicInfo?.postId,
      userId: userInfo?.userId,
      communityId: communityInfo?.communityId,
      ...params,
    }).filter(([name, value]) => name.endsWith('Id') && value !== undefined),
  );

/** A page that is to show something else begins anew, instead of keeping what it has loaded. */
function renewedPage<State extends NavigationState>(before: NavigationState, next: State): State {
  const [page] = (next.routes ?? []).slice(-1);
  const known = before.routes.find(({ key }) => key === page?.key);
  if (!page || !known || subjectOf(known.params) === subjectOf(page.params)) return next;
  const renewed = { ...page, key: `${page.name}-${guid()}` };
  return { ...next, routes: [...next.routes.slice(0, -1), renewed] };
}

/** The page to open for a name: the tabs' own page for one of its tabs. */
function pageFor({ routeNames }: NavigationState, { name, params }: Required<Action>['payload']) {
  for (const [page, tabs] of Object.entries(tabsOf))
    if (routeNames.includes(page) && tabs.some((tab) => tab === name))
      return { name: page, params: { screen: name, params } };
  return { name, params };
}

/**
 * Opening a page that is open already returns to it, be it a tab or a page of this navigator, and hands over the new
 * parameters, if there are any; `push` opens it a second time. What a double tap asks for happens once.
 */
export const returning = <State extends NavigationState, Known extends { type: string }>(
  original: Router<State, Known>,
): Partial<Router<State, Known>> => ({
  getStateForAction(state, action, options) {
    const { type, payload } = action as unknown as Action;
    if (isRepeated(state, action as unknown as Action)) return state;
    if (type !== 'NAVIGATE' || !payload) return original.getStateForAction(state, action, options);
    const page = pageFor(state, payload);
    const open = state.routes.findLast(({ name }) => name === page.name);
    const returned = {
      ...action,
      payload: { ...payload, ...page, params: page.params ?? open?.params, pop: true },
    };
    const next = original.getStateForAction(state, returned as unknown as typeof action, options);
    return next && renewedPage(state, next as State);
  },
});
