import { watchOtherTabs } from '@/platform/otherTabs';
import { restartApp } from '@/platform/restart';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';
import { StorageUser, signInState } from './storage/signInState';

const shown = () =>
  appStore.get(globalAtoms.signedInAtom) &&
  [
    appStore.get(globalAtoms.UserId),
    appStore.get(globalAtoms.UserType),
    appStore.get(globalAtoms.CommunityToB)?.communityId,
  ].join();

const stored = () =>
  signInState.token !== '' &&
  [signInState.userId, signInState.userType, signInState.currentCommunityInfoToB?.communityId].join();

/** All tabs of a browser share one sign-in. A tab that shows a former one starts anew, or it would act in a wrong name. */
export const followOtherTabs = () =>
  watchOtherTabs((key) => {
    const isSignIn = [StorageUser.Token, StorageUser.UserId].some((name) => key.endsWith(`_${name}`));
    if (isSignIn && shown() !== stored()) restartApp();
  });
