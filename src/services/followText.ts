import { MembershipStatus } from '@/shared/api/types';

/** What tells how somebody stands to a community; nothing for whoever could follow it. */
export function followText(status?: number | null) {
  if (!status) return undefined;
  // Whoever works for a community follows it, too.
  return status === MembershipStatus.APPLYING ? '申请中' : '已关注';
}
