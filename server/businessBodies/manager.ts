import type { CommunityAdminBodies } from '../../src/services/api/types';
import type { Reads } from '../reads';

export const managerBodies = {} satisfies {
  [Name in keyof CommunityAdminBodies]?: Reads<CommunityAdminBodies[Name]>;
};
