import { watchOtherTabs } from '@/platform/otherTabs';
import { restartApp } from '@/platform/restart';
import { appStore } from './appStore';
import { globalAtoms, readLists } from './atoms';
import { ChatStorage, chatStorageService } from './chat/chatStorageService';
import { NoticeStorage } from './storage/noticeStorgaeService';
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

/** A tab that shows a former sign-in, or a former side of the app, starts anew, or it would act in a wrong name. */
function followSignIn(key: string) {
  // While this tab itself changes sides, its pages are behind the store.
  if (!storageService.isSwitching && shown() !== stored()) restartApp();
  else signInState.tellOf(key);
}

/** All tabs of a browser share one sign-in, and its chats and notices. */
export const followOtherTabs = () =>
  watchOtherTabs((name) => {
    const key = Object.values(StorageUser).find((signInKey) => name.endsWith(`_${signInKey}`));
    if (key) followSignIn(key);
    else if (name.includes(ChatStorage.ChatLists) || name.includes(NoticeStorage.NoticeLists))
      appStore.set(readLists);
    else chatStorageService.readAnew(name);
  });
