import { atom, type PrimitiveAtom, type WritableAtom } from 'jotai';
import { chatStorageService } from '@/services/chat/chatStorageService';
import type { ChatListItem } from '@/services/chat/records';
import { initSocket } from '@/services/socket/SocketTool';
import { noticeStorgaeService } from '@/services/storage/noticeStorgaeService';
import { followStored, StorageUser } from '@/services/storage/signInState';
import { storageService } from '@/services/storage/storageService';
import type { CommunityToB as Community, NoticeListItem, UserMineVO } from '@/shared/api/types';
import { appStore } from './appStore';

/** How the review of a published post ended. */
export const STATUS = { PASSED: 0, IN_REVIEW: 1, REJECTED: 2 } as const;

/** The review state of the post that a side last published. */
export interface DynamicReview {
  inReview: boolean;
  result: number;
  postId?: number;
}

type StoredAtom<Value> = WritableAtom<Value, [Value], void>;

/** An atom over a stored value. It follows the store, whoever writes it; its own write stores first and sets then. */
function storedAtom<Value extends string | number | object>(
  key: string,
  read: () => Value,
): StoredAtom<Value> {
  const held = atom(read());
  followStored([key], () => appStore.set(held, read()));
  return atom(
    (get) => get(held),
    (_get, set, value: Value) => {
      storageService.updateStorage(key, value);
      set(held, value);
    },
  );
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

const dynamicReviewAtom = reviewAtom();
const dynamicReviewAtomB = reviewAtom();

const signedInAtom = atom(storageService.token !== '');

const heldToken = atom(storageService.token);
followStored([StorageUser.Token], () => appStore.set(heldToken, storageService.token));
const UserId = storedAtom(StorageUser.UserId, () => storageService.userId);
const UserInfo = storedAtom<Partial<UserMineVO>>(StorageUser.UserInfo, () => storageService.userInfo);
/** What WeChat said of the user, while an identity is bound. It holds a secret, so it is never stored. */
const WXLogin = atom('');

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

/** Each person, side and community has lists of their own. */
export const readLists = atom(null, (_get, set) => {
  set(heldChats, chatStorageService.getChatLists);
  set(heldNotices, noticeStorgaeService.getNoticeLists);
});
followStored([StorageUser.UserId], () => appStore.set(readLists));

const heldType = atom(storageService.userType);
const heldCommunity = atom(storageService.currentCommunityInfoToB);

/** Pages change sides only once the store has the new side's token; of several choices the newest holds. */
const showStoredSide = atom(null, (get, set) => {
  if (storageService.isSwitching || storageService.token === '') return;
  set(heldType, storageService.userType);
  const community = storageService.currentCommunityInfoToB;
  // The post was written in the former community's name.
  if (community?.communityId !== get(heldCommunity)?.communityId) set(dynamicReviewAtomB, noReview);
  set(heldCommunity, community);
  set(readLists);
});

/** Its write ends after the wait for the token. */
const UserType = atom(
  (get) => get(heldType),
  async (_get, set, type: number) => {
    await storageService.updateUserType(type);
    set(showStoredSide);
  },
);

/** Its write ends after the wait for the token. */
const CommunityToB = atom(
  (get) => get(heldCommunity),
  async (_get, set, info: Partial<Community> | null) => {
    await storageService.setCurrentCommunityInfoToB(info);
    set(showStoredSide);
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

/** Brings back what the store holds now, and nothing of the person who was signed in before. */
const freshSignIn = atom(null, (_get, set) => {
  for (const key of [StorageUser.UserId, StorageUser.UserInfo]) storageService.tellOf(key);
  set(showStoredSide);
  set(WXLogin, '');
  for (const count of Object.values(counters)) set(count as PrimitiveAtom<number>, 0);
  set(dynamicReviewAtom, noReview);
  set(dynamicReviewAtomB, noReview);
});

/** The sign-in token. Writing the empty text signs out. */
const Token: StoredAtom<string> = atom(
  (get) => get(heldToken),
  (get, set, token: string) => {
    storageService.updateStorage(StorageUser.Token, token);
    set(heldToken, token);
    if (token !== '' && !get(signedInAtom)) set(freshSignIn);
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
  TokenTimeout: storedAtom(StorageUser.TokenTimeout, () => storageService.tokenTimeout),
  WXLogin,
  UserInfo,
  UserType,
  CommunityToB,
  manualNoticeAtom: storedAtom(StorageUser.NoticePermission, () => storageService.manualNoticePermission),
  manualHomeNoticeAtom: storedAtom(
    StorageUser.HomeNoticePermission,
    () => storageService.manualHomeNoticePermission,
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
