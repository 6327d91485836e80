import { watchOtherTabs } from '@/platform/otherTabs';
import { restartApp } from '@/platform/restart';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';
import { StorageUser, signInState } from './storage/signInState';
import { storageService } from './storage/storageService';

const shown = () =>
  appStore.get(globalAtoms.signedInAtom) &&
  [
    appStore.get(globalAtoms.UserId),
    appStore.get(globalAtoms.UserType),
    appStore.get(globalAtoms.CommunityToB)?.communityId || '',
  ].join();

const stored = () =>
  signInState.token !== '' &&
  [signInState.userId, signInState.userType, signInState.communityId ?? ''].join();

/**
 * All tabs of a browser share one sign-in. A tab that shows a former one, or a former side of the app, starts anew,
 * or it would act in a wrong name.
 */
export const followOtherTabs = () =>
  watchOtherTabs((storedKey) => {
    const key = Object.values(StorageUser).find((name) => storedKey.endsWith(`_${name}`));
    if (!key) return;
    // While this tab itself changes sides, its pages are behind the store.
    if (!storageService.isSwitching && shown() !== stored()) restartApp();
    else signInState.tellOf(key);
  });
