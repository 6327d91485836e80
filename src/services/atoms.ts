import { atom, type PrimitiveAtom, type WritableAtom } from 'jotai';
import type { CommunityToB, NoticeListItem, UserMineVO } from '@/services/api/types';
import { chatStorageService } from '@/services/chat/chatStorageService';
import type { ChatListItem } from '@/services/chat/records';
import { initSocket } from '@/services/socket/SocketTool';
import { noticeStorgaeService } from '@/services/storage/noticeStorgaeService';
import { StorageUser } from '@/services/storage/signInState';
import { storageService } from '@/services/storage/storageService';

/** How the review of a published post ended. */
export const STATUS = { PASSED: 0, IN_REVIEW: 1, REJECTED: 2 } as const;

/** The review state of the post that a side last published. */
export interface DynamicReview {
  inReview: boolean;
  result: number;
  postId?: number;
}

type StoredAtom<Value> = WritableAtom<Value, [Value], void>;

/** An atom over a stored value: a write stores first and sets then. */
function storedAtom<Value extends string | number | object>(
  key: string,
  initial: Value,
  held = atom(initial),
): StoredAtom<Value> {
  return atom(
    (get) => get(held),
    (_get, set, value: Value) => {
      storageService.updateStorage(key, value);
      set(held, value);
    },
  );
}

/** An atom whose write ends only after the token of the new side or community is there. */
function switchingAtom<Value>(initial: Value, store: (value: Value) => Promise<void>) {
  const held = atom(initial);
  let lastWrite = 0;
  const switching = atom(
    (get) => get(held),
    async (_get, set, value: Value) => {
      const thisWrite = ++lastWrite;
      await store(value);
      // The newest choice holds, whichever answer comes last.
      if (thisWrite === lastWrite) set(held, value);
    },
  );
  /** Takes the stored value of a new sign-in; a write that still waits belongs to the one before. */
  const restart = atom(null, (_get, set, value: Value) => {
    lastWrite++;
    set(held, value);
  });
  return { switching, restart };
}

const counter = () => atom(0);
const noReview: DynamicReview = { inReview: false, result: STATUS.PASSED, postId: 0 };

function reviewAtom(): StoredAtom<DynamicReview> {
  const held = atom(noReview);
  return atom(
    (get) => get(held),
    (_get, set, review: DynamicReview) => set(held, { ...review }),
  );
}

const signedInAtom = atom(storageService.token !== '');
// A user who is still signed in gets messages before the first page is drawn, but never those of a former side.
if (storageService.token !== '' && !storageService.lacksCommunity && !storageService.resumeSwitch())
  initSocket();

const heldToken = atom(storageService.token);
const UserId = storedAtom(StorageUser.UserId, storageService.userId);
const TokenTimeout = storedAtom(StorageUser.TokenTimeout, storageService.tokenTimeout);
/** What WeChat said of the user, while an identity is bound. It holds a secret, so it is never stored. */
const WXLogin = atom('');
const heldUserInfo = atom(storageService.userInfo);
const UserInfo = storedAtom<Partial<UserMineVO>>(StorageUser.UserInfo, {}, heldUserInfo);
const userType = switchingAtom<number>(storageService.userType, (type) =>
  storageService.updateUserType(type),
);
const community = switchingAtom<Partial<CommunityToB> | null>(
  storageService.currentCommunityInfoToB,
  (info) => storageService.setCurrentCommunityInfoToB(info),
);
const UserType = atom(
  (get) => get(userType.switching),
  async (_get, set, type: number) => {
    await set(userType.switching, type);
    // Who left the business side comes back to it without a community, or its pages would go on with a user's token.
    if (storageService.currentCommunityInfoToB === null) set(community.restart, null);
  },
);

const heldNotices = atom(noticeStorgaeService.getNoticeLists);
const notifyLists: StoredAtom<NoticeListItem[]> = atom(
  (get) => get(heldNotices),
  (_get, set, list: NoticeListItem[]) => {
    noticeStorgaeService.setNoticeLists(list);
    set(heldNotices, list);
  },
);

const heldChats = atom(chatStorageService.getChatLists);
const chatRoomLists: StoredAtom<ChatListItem[]> = atom(
  (get) => get(heldChats),
  (_get, set, list: ChatListItem[]) => {
    set(heldChats, list);
    chatStorageService.setChatLists(list);
  },
);

const counters = {
  systemNoticeAtom: counter(),
  commentNoticeAtom: counter(),
  likeNoticeAtom: counter(),
  friendNoticeAtom: counter(),
  systemAtom_B: counter(),
  addFollowersAtom_B: counter(),
  refundAtom_B: counter(),
  antiPigeonAtom_B: counter(),
  followAtom_B: counter(),
  jointAtom_B: counter(),
};

const dynamicReviewAtom = reviewAtom();
const dynamicReviewAtomB = reviewAtom();

/** Brings back what the store holds now, and nothing of the person who was signed in before. */
const freshSignIn = atom(null, (_get, set) => {
  set(userType.restart, storageService.userType);
  set(community.restart, storageService.currentCommunityInfoToB);
  set(heldUserInfo, storageService.userInfo);
  set(heldChats, chatStorageService.getChatLists);
  set(heldNotices, noticeStorgaeService.getNoticeLists);
  set(WXLogin, '');
  for (const count of Object.values(counters)) set(count as PrimitiveAtom<number>, 0);
  set(dynamicReviewAtom, noReview);
  set(dynamicReviewAtomB, noReview);
});

/** The sign-in token. Writing the empty text signs out. */
const Token: StoredAtom<string> = atom(
  (get) => get(heldToken),
  (get, set, token: string) => {
    if (token !== '' && get(heldToken) === '') set(freshSignIn);
    storageService.updateStorage(StorageUser.Token, token);
    set(heldToken, token);
    set(signedInAtom, token !== '');
    if (token === '') storageService.signOut();
    else initSocket();
  },
);

/** Every atom that more than one page shares. */
export const globalAtoms = {
  STATUS,
  Token,
  UserId,
  TokenTimeout,
  WXLogin,
  UserInfo,
  UserType,
  CommunityToB: community.switching,
  manualNoticeAtom: storedAtom(StorageUser.NoticePermission, storageService.manualNoticePermission),
  manualHomeNoticeAtom: storedAtom(
    StorageUser.HomeNoticePermission,
    storageService.manualHomeNoticePermission,
  ),
  notifyLists,
  chatRoomLists,
  signedInAtom,
  /** The banner that asks for the notification permission stays hidden. */
  noticePermissionAtom: atom(false),
  currentStateAtom: atom(''),
  tabbarHideAtom: atom(false),
  /** The current community lets people join only after approval. */
  communityType_B: atom(false),
  isOnlineAtom: atom(true),
  dynamicReviewAtom,
  dynamicReviewAtomB,
  ...counters,
};
