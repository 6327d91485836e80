import { apiCatalogue } from '@/services/api';

interface Person {
  communityId: number;
  userId: number;
}

/** The roles that a community gives to its members, by their names. */
export const staffRoles = {
  管理员: {
    most: 5,
    full: '最多可设置5名管理员',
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
    most: 10,
    full: '最多可设置10名验票员',
    isOwnersChoice: false,
    filterChecker: true,
    load: apiCatalogue.selectCheckerList,
    revoke: apiCatalogue.delChecker,
    add: (communityId: number, userIds: number[]) => apiCatalogue.addChecker({ communityId, userIds }),
  },
} as const;

export type StaffRole = keyof typeof staffRoles;
