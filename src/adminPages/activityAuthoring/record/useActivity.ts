import { useMemo } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import {
  buyLimitFault,
  isSessionComplete,
  longTimeFault,
  nameFault,
  shortTimeFault,
} from '@/shared/activityRules';
import type { ActivitySession } from '@/shared/api/types';

/** The rules of an activity as its forms use them: one that fails says why, and gives false. */
export function useActivity() {
  const { toast } = useToast();
  return useMemo(() => {
    const passes = (fault: string | undefined) => {
      if (fault) toast(fault);
      return !fault;
    };
    return {
      testActivityName: (name: string) => passes(nameFault(name)),
      testTicketBuyLimit: (...limit: Parameters<typeof buyLimitFault>) => passes(buyLimitFault(...limit)),
      testShortTime: (start: string, end: string) => passes(shortTimeFault(start, end)),
      testLongTime: (startDay: string, startTime: string, endDay: string, endTime: string) =>
        passes(longTimeFault(startDay, startTime, endDay, endTime)),
      /** Whether every session is complete; the caller says what is missing. */
      testActivityTimes: (sessions: ActivitySession[], activityPaymentType: number) =>
        sessions.every((session) => isSessionComplete(session, activityPaymentType)),
    };
  }, [toast]);
}
