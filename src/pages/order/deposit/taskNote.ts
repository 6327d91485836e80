import { TASK_HOURS } from '@/shared/api/types';

/** How a conditional deposit comes back. */
export const taskNote = (hours = TASK_HOURS) =>
  `在活动结束后${hours}小时内完成指定任务，费用将原路返还。每张票都需要单独完成任务，费用才可退还。`;
