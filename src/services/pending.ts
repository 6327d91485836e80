import { atom, type PrimitiveAtom, useAtomValue } from 'jotai';
import { apiCatalogue, isOk } from '@/services/api';
import { ApplicationType, PermissionType } from '@/shared/api/types';
import { appStore } from './appStore';
import { globalAtoms } from './atoms';

declare module '@/services/eventBus' {
  interface AppEvents {
    /** One of the community's current activities has ended or changed: their list loads again. */
    RefreshActivityList: undefined;
    /** The numbers of current and past activities and of drafts may have changed. */
    RefreshActivityCount: undefined;
  }
}

const { addFollowersAtom_B, refundAtom_B, antiPigeonAtom_B, followAtom_B, jointAtom_B, systemAtom_B } =
  globalAtoms;

const applications = {
  refund: refundAtom_B,
  task: antiPigeonAtom_B,
  follow: followAtom_B,
  joint: jointAtom_B,
};

/** Refunds, deposit tasks, followers and joint activities on which the community has to decide. */
const pendingAtom = atom((get) =>
  Object.values(applications).reduce((sum, counter) => sum + get(counter), 0),
);

const unreadAtom = atom((get) =>
  get(globalAtoms.chatRoomLists)
    // A room that was only opened has nothing to read.
    .filter(({ message }) => (message?.createTime ?? 0) > 0)
    .reduce(
      (sum, { readNum }) => sum + readNum,
      get(pendingAtom) + get(addFollowersAtom_B) + get(systemAtom_B),
    ),
);

export const usePending = () => useAtomValue(pendingAtom);

/** All that the staff haven't seen or decided yet, chats included. */
const useUnreadSum = () => useAtomValue(unreadAtom);

export { useUnreadSum as subscribe_B };

/** For which community the counters stand. */
let countedId = 0;

const isCurrent = (communityId: number) =>
  appStore.get(globalAtoms.CommunityToB)?.communityId === communityId;

let lastLoad = 0;

async function loadCounters(communityId: number) {
  const thisLoad = ++lastLoad;
  const query = { applyType: ApplicationType.FOLLOW, communityId, size: 1, page: 1, lastMsgId: 0 };
  const reply = await apiCatalogue.getQueryApplyMessage(query);
  const counts = isOk(reply) && reply.data.FOLLOW_COMMUNITY_APPLY_NOTICE;
  // An older answer must not win, nor one that comes once another community is shown.
  if (!counts || thisLoad !== lastLoad || !isCurrent(communityId)) return;
  const set = (counter: PrimitiveAtom<number>, count: number) => appStore.set(counter, count);
  set(addFollowersAtom_B, counts.fansNum);
  set(refundAtom_B, counts.refundApplyNum);
  set(antiPigeonAtom_B, counts.conditionApplyNum);
  set(followAtom_B, counts.followedApplyNum);
  set(jointAtom_B, counts.joinApplyNum);
  set(systemAtom_B, counts.sysMessageNum);
}

async function loadJoinRule(communityId: number) {
  const reply = await apiCatalogue.checkCanJoinCommunity({ communityId });
  if (isOk(reply) && isCurrent(communityId))
    appStore.set(globalAtoms.communityType_B, reply.data.communityApprovalTypeId === PermissionType.AUDIT);
}

/** Asks the server what waits in a community. From then on the socket and the pages keep the counters. */
export async function loadPending(communityId: number) {
  if (communityId !== countedId)
    for (const counter of [addFollowersAtom_B, systemAtom_B, ...Object.values(applications)])
      appStore.set(counter, 0);
  countedId = communityId;
  await Promise.all([loadCounters(communityId), loadJoinRule(communityId)]);
}

/** One application has been decided here. */
export const lowerPending = (kind: keyof typeof applications) =>
  appStore.set(applications[kind], (count) => Math.max(0, count - 1));
