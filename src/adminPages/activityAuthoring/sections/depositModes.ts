import { FeeMode } from '@/shared/api/types';

/** What a deposit is for, and how it comes back. */
export const DEPOSIT_NOTE =
  '用户报名时所支付的费用为活动押金，验票后或完成指定任务后，费用将会原路退还给用户';

export const depositModes = [
  { mode: FeeMode.DEPOSIT, title: '模式一：普通防鸽', line: '验票成功后退还报名费用' },
  { mode: FeeMode.CONDITIONAL, title: '模式二：有条件防鸽', line: '验票后提交内容，主办审核通过后退还' },
];
