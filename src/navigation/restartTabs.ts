import { CommonActions, type NavigationProp, type ParamListBase } from '@react-navigation/native';

const MOST_FRAMES = 300;
const nextFrame = () => new Promise(requestAnimationFrame);

/** Begins the business side's tabs anew, for the community that has just become the current one. */
export async function restartTabs({
  getState,
  dispatch,
}: Pick<NavigationProp<ParamListBase>, 'getState' | 'dispatch'>) {
  const hasTabs = () => getState()?.routeNames.includes('MainTab');
  // The navigator knows of them once it was drawn with a community. One that has gone will never be.
  for (let frame = 0; frame < MOST_FRAMES && !hasTabs(); frame++) await nextFrame();
  if (!hasTabs()) return;
  dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'MainTab' }] }));
}
