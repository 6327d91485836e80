import { MembershipStatus } from '../src/services/api/types/records';
import type { Caller } from './caller';
import { Refusal, refuseIf } from './refusal';
import { communityOf, roleOf } from './store';
import type { Community } from './tables';

const { OWNER, ADMINISTRATOR, CHECKER } = MembershipStatus;

/** Runs the community: its owner and the administrators. */
export const isStaff = (role: number) => role === OWNER || role === ADMINISTRATOR;

/** May work on the community's business side at all. */
export const isOnBusinessSide = (role: number) => isStaff(role) || role === CHECKER;

const rights = {
  owner: [(role: number) => role === OWNER, '只有圈子主可以操作'],
  staff: [isStaff, '您不是该圈子的管理员'],
  checker: [isOnBusinessSide, '您不是该圈子的管理员'],
} as const;

/** The community that a call names, once the caller's role in it is good enough. */
export function communityFor(
  { user }: Caller,
  communityId: number | null | undefined,
  right: keyof typeof rights,
): Community {
  const community = communityOf(communityId);
  if (!community || community.isDismissed) throw new Refusal('圈子不存在或已解散');
  const [isEnough, message] = rights[right];
  refuseIf(!isEnough(roleOf(user.userId, community.communityId)), message);
  return community;
}
