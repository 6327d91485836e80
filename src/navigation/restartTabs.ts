import { CommonActions, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { appStore } from '@/services/appStore';
import { globalAtoms } from '@/services/atoms';

const nextFrame = () => new Promise(requestAnimationFrame);

/** Begins the business side's tabs anew, for the community that has just become the current one. */
export async function restartTabs({
  getState,
  dispatch,
}: Pick<NavigationProp<ParamListBase>, 'getState' | 'dispatch'>) {
  // The navigator knows of the tabs once it was drawn with a community.
  while (!getState()?.routeNames.includes('MainTab')) {
    if (!appStore.get(globalAtoms.CommunityToB)?.communityId) return;
    await nextFrame();
  }
  dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'MainTab' }] }));
}
