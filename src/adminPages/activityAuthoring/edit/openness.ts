import type { ActivitySession } from '@/shared/api/types';
import { ACITIVITY_PROGRES } from '@/shared/api/types/authoring';

const { NOT_BEGIN, IN_PROGRESS, END } = ACITIVITY_PROGRES;

/** How far a published activity is: as far as the furthest of its sessions. */
export function progressOf(sessions: readonly ActivitySession[]) {
  const has = (progress: number) => sessions.some(({ activityStatusId }) => activityStatusId === progress);
  if (has(END)) return END;
  return has(IN_PROGRESS) ? IN_PROGRESS : NOT_BEGIN;
}

/** Whether the last session has ended. */
export const isOver = (sessions: readonly ActivitySession[]) =>
  Date.now() >= Math.max(...sessions.map(({ activityFinishTime = 0 }) => activityFinishTime));
