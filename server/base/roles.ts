import { MembershipStatus } from '../../src/shared/api/types/records';

const { OWNER, ADMINISTRATOR, CHECKER } = MembershipStatus;

/** Runs the community: its owner and the administrators. */
export const isStaff = (role: number) => role === OWNER || role === ADMINISTRATOR;

/** May work on the community's business side at all. */
export const isOnBusinessSide = (role: number) => isStaff(role) || role === CHECKER;
