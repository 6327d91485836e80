import { MembershipStatus, type RequestOf, SUBSCRIBE_STATUS } from '@/shared/api/types';
import { apiCatalogue, isOk } from './api';
import { eventBus } from './eventBus';

declare module './eventBus' {
  interface AppEvents {
    /** How the user stands to a community since they followed or left it: whatever shows it shows that. */
    follow: { communityId?: number | null; membershipStatusId: number; statusCode: number };
  }
}

const standings: Partial<Record<number, number>> = {
  [SUBSCRIBE_STATUS.IN_REVIEWING]: MembershipStatus.APPLYING,
  [SUBSCRIBE_STATUS.SUBCRIBED]: MembershipStatus.FOLLOWER,
};

/** Follows a community, or applies for it, or leaves it. */
export async function followCommunity(request: RequestOf<'followingCommunity'>) {
  const reply = await apiCatalogue.followingCommunity(request);
  if (isOk(reply))
    eventBus.emit('follow', {
      communityId: request.communityId,
      membershipStatusId: standings[reply.data] ?? 0,
      statusCode: reply.data,
    });
  return reply;
}
