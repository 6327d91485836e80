import type { PayResult } from '@/shared/api/types';

export const isGood = ({ code }: PayResult) => code === 'SUCCESS';

/** 1 signed up, 2 failed, 3 on the waiting list, 4 not even there. */
export const outcomeOf = (result: PayResult) => (isGood(result) ? 1 : 2) + (result.isWaitUser ? 2 : 0);
