import { CommonActions, type NavigationAction, type NavigationState } from '@react-navigation/native';

const MOST_FRAMES = 300;
const nextFrame = () => new Promise(requestAnimationFrame);

interface Navigator {
  getState(): NavigationState | undefined;
  dispatch(action: NavigationAction): void;
}

/**
 * Waits for a side's tabs after a change of side or community: the navigator knows of them once it was drawn with that.
 * False when it never is, as after yet another change, or for a navigator that has gone.
 */
export async function untilTabs(name: 'Tab' | 'MainTab', { getState }: Pick<Navigator, 'getState'>) {
  const hasTabs = () => !!getState()?.routeNames.includes(name);
  for (let frame = 0; frame < MOST_FRAMES && !hasTabs(); frame++) await nextFrame();
  return hasTabs();
}

/** Begins the business side's tabs anew, for the community that has just become the current one. */
export async function restartTabs(navigation: Navigator, params?: { screen: string }) {
  if (!(await untilTabs('MainTab', navigation))) return;
  navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'MainTab', params }] }));
}
