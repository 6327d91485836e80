import { apiCatalogue } from '@/services/api';
import { MembershipStatus } from '@/shared/api/types';
import { staffLimits } from '@/shared/communityRules';

interface Person {
  communityId: number;
  userId: number;
}

/** The roles that a community gives to its members, by their names. */
export const staffRoles = {
  管理员: {
    ...staffLimits[MembershipStatus.ADMINISTRATOR],
    /** Only the owner names and revokes them. */
    isOwnersChoice: true,
    filterChecker: false,
    load: apiCatalogue.getCommunityMemberInfo,
    revoke: ({ communityId, userId }: Person) =>
      apiCatalogue.delCommunityAdmin({ communityId, adminId: userId }),
    add: (communityId: number, userIds: number[]) =>
      apiCatalogue.addCommunityAdmin({ communityId, adminIds: userIds }),
  },
  验票员: {
    ...staffLimits[MembershipStatus.CHECKER],
    isOwnersChoice: false,
    filterChecker: true,
    load: apiCatalogue.selectCheckerList,
    revoke: apiCatalogue.delChecker,
    add: (communityId: number, userIds: number[]) => apiCatalogue.addChecker({ communityId, userIds }),
  },
} as const;

export type StaffRole = keyof typeof staffRoles;
