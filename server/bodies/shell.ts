import type { OperationsBodies } from '../../src/services/api/types';
import { flag, number, type Reads, record } from '../reads';

export const shellBodies = {
  toppingActivity: record({ communityId: number, groupId: number, topFlag: flag }),
} satisfies { [Name in keyof OperationsBodies]?: Reads<OperationsBodies[Name]> };
