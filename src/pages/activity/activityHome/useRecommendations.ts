import { useMemoizedFn } from 'ahooks';
import { startTransition, useRef, useState } from 'react';
import { useToast } from '@/fe-design/toast/useToast';
import { apiCatalogue, isOk } from '@/services/api';
import { getLocationSoon } from '@/services/location';
import type { ActivityListItem } from '@/shared/api/types';

const PAGE_SIZE = 4;

/** Other activities that may please whoever looks at this one. */
export function useRecommendations(activityId: number) {
  const { toastError } = useToast();
  const [recommendActivitys, setRecommendActivitys] = useState<ActivityListItem[]>([]);
  const nextPage = useRef(1);
  const isLoading = useRef(false);

  const getRecommendActivity = useMemoizedFn(async () => {
    if (isLoading.current) return '';
    isLoading.current = true;
    const place = await getLocationSoon();
    const reply = await apiCatalogue.getActivityRecommendActivity({
      activityId,
      page: nextPage.current,
      size: PAGE_SIZE,
      cityName: place?.city,
    });
    isLoading.current = false;
    if (isOk(reply)) {
      nextPage.current += 1;
      // The page scrolls meanwhile.
      startTransition(() => setRecommendActivitys(reply.data));
    } else if (reply) toastError(reply.msg);
    return '';
  });
  return { recommendActivitys, getRecommendActivity };
}
