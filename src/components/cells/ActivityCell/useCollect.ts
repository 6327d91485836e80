import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue, isOk } from '@/services/api';
import { eventBus } from '@/services/eventBus';
import type { ActivityListItem } from '@/shared/api/types';

type Collected = Pick<ActivityListItem, 'activityId' | 'collectStatus'>;
type Update = <Row extends object>(rows: Row[]) => Row[];

declare module '@/services/eventBus' {
  interface AppEvents {
    /** An activity was collected or taken out again, as its `collectStatus` tells: whatever shows it shows that. */
    collect: Collected;
  }
}

export const tellCollected = (activityId: number, collectStatus: boolean) =>
  eventBus.emit('collect', { activityId, collectStatus });

const withCollected = ({ activityId, collectStatus }: Collected): Update => {
  const isMeant = (row: Partial<Collected>) => row.activityId === activityId;
  // A list that shows nothing new needn't be drawn again.
  return (rows) =>
    rows.some(isMeant) ? rows.map((row) => (isMeant(row) ? { ...row, collectStatus } : row)) : rows;
};

/**
 * Collects the activity of a row, or takes it out again. `setData` is the setter of the list, which also follows what is
 * collected on any other page.
 */
export function useCollect(setData: (update: Update) => void) {
  const { toast } = useToast();
  useAppEvent('collect', (activity) => setData(withCollected(activity)));
  /** A second tap before the first has shown would be answered the same, and told twice. */
  const underway = useRef(new Set<number>());
  return useMemoizedFn(async ({ activityId, collectStatus }: Collected) => {
    if (underway.current.has(activityId)) return;
    underway.current.add(activityId);
    const isInterest = !collectStatus;
    const reply = await apiCatalogue.updateInterestStatus({ activityId, isInterest });
    underway.current.delete(activityId);
    if (!isOk(reply)) return;
    toast(isInterest ? '收藏成功' : '已取消收藏');
    tellCollected(activityId, isInterest);
  });
}
