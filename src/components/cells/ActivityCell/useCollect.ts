import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import type { ActivityListItem } from '@/services/api/types';

type Collected = Pick<ActivityListItem, 'activityId' | 'collectStatus'>;

/** The rows of a list after an activity was collected, or taken out of the collection. */
export const withCollected = <Row extends { activityId: number }>(
  rows: Row[],
  { activityId, collectStatus }: Collected,
): Row[] => rows.map((row) => (row.activityId === activityId ? { ...row, collectStatus } : row));

/** Collects the activity of a row, or takes it out again; `onCollected` changes the lists that show it. */
export function useCollect(onCollected: (activity: ActivityListItem) => void) {
  const { toast } = useToast();
  /** A second tap before the first has shown would be answered the same, and told twice. */
  const underway = useRef(new Set<number>());
  return useMemoizedFn(async (activity: ActivityListItem) => {
    const { activityId, collectStatus } = activity;
    if (underway.current.has(activityId)) return;
    underway.current.add(activityId);
    const isInterest = !collectStatus;
    const reply = await apiCatalogue.updateInterestStatus({ activityId, isInterest });
    underway.current.delete(activityId);
    if (!isOk(reply)) return;
    toast(isInterest ? '收藏成功' : '已取消收藏');
    onCollected({ ...activity, collectStatus: isInterest });
  });
}
