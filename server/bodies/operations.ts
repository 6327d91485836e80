import type { OperationsBodies } from '../../src/shared/api/types';
import { flag, list, maybe, number, type Reads, record, text } from '../base/reads';

export const operationsBodies = {
  handleConditionApprove: record({
    approveId: number,
    messageId: number,
    approveResult: flag,
    approveReason: maybe(text),
  }),
  dissolutionActivity: record({
    activityId: number,
    communityId: number,
    groupId: maybe(number),
    reason: text,
    topFlag: flag,
  }),
  toppingActivity: record({ communityId: number, groupId: number, topFlag: flag }),
  addActivityFreeUser: record({ activityId: number, ticketId: number, userIdList: list(number) }),
} satisfies { [Name in keyof OperationsBodies]?: Reads<OperationsBodies[Name]> };
