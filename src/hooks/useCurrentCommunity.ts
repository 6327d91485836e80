import { useAtomValue } from 'jotai';
import { globalAtoms } from '@/services/atoms';
import { MembershipStatus } from '@/shared/api/types/records';

const { OWNER, ADMINISTRATOR, CHECKER } = MembershipStatus;

/** The community for which the business side works now, and what the user may do there. */
export function useCurrentCommunity() {
  const community = useAtomValue(globalAtoms.CommunityToB) ?? {};
  const role = community.membershipStatusId;
  const isOwner = role === OWNER;
  return {
    community,
    /** 0 without a community. */
    communityId: community.communityId ?? 0,
    role,
    isOwner,
    /** Runs the community: its owner and the administrators. */
    isStaff: isOwner || role === ADMINISTRATOR,
    /** Checks tickets, and nothing else. */
    isChecker: role === CHECKER,
  };
}
