import type { NavigationState, Router } from '@react-navigation/native';
import { guid } from '@/services/guid';

interface Action {
  type: string;
  /** The page that asks for it. */
  source?: string;
  payload?: { name: string; params?: object };
}

/** The user side's tabs can be opened by name from any page. */
export const tabRoutes = ['Home', 'Find', 'Message', 'Mine'] as const;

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

/** What a page is about: an activity, a room, a user. */
const subjectOf = (params: object = {}) =>
  JSON.stringify(
    Object.entries(params).filter(([name, value]) => name.endsWith('Id') && value !== undefined),
  );

/** A page that is to show something else begins anew, instead of keeping what it has loaded. */
function renewedPage<State extends NavigationState>(before: NavigationState, next: State): State {
  const [page] = (next.routes ?? []).slice(-1);
  const known = before.routes.find(({ key }) => key === page?.key);
  if (!page || !known || subjectOf(known.params) === subjectOf(page.params)) return next;
  const renewed = { ...page, key: `${page.name}-${guid()}` };
  return { ...next, routes: [...next.routes.slice(0, -1), renewed] };
}

/**
 * Opening a page that is open already returns to it with the new parameters, be it a tab or a page of this navigator;
 * `push` opens it a second time. What a double tap asks for happens once.
 */
export const returning = <State extends NavigationState, Known extends { type: string }>(
  original: Router<State, Known>,
): Partial<Router<State, Known>> => ({
  getStateForAction(state, action, options) {
    const { type, payload } = action as unknown as Action;
    if (isRepeated(state, action as unknown as Action)) return state;
    if (type !== 'NAVIGATE' || !payload) return original.getStateForAction(state, action, options);
    const isTab = tabRoutes.some((name) => name === payload.name) && state.routeNames.includes('Tab');
    const target = isTab ? { name: 'Tab', params: { screen: payload.name, params: payload.params } } : {};
    const returned = { ...action, payload: { ...payload, ...target, pop: true } };
    const next = original.getStateForAction(state, returned as unknown as typeof action, options);
    return next && renewedPage(state, next as State);
  },
});

export type TabParams = { [Name in (typeof tabRoutes)[number]]: object | undefined };
