import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { tellCollected } from '@/components/cells/ActivityCell/useCollect';
import { useRequest } from '@/components/overlays/useRequest';
import { useToast } from '@/fe-design/toast/useToast';
import { useAppEvent } from '@/hooks/useAppEvent';
import { apiCatalogue } from '@/services/api';
import type { ActivityBottomInfo, ActivityCurrentUserInfo, ActivityDetailInfo } from '@/shared/api/types';
import type { FactAnswers } from './opening';
import type { ShownSession } from './useShownSession';

/** What the session is, how the user stands in it, and whether there are places. */
export function useFacts({ shown, take }: ShownSession, known: Partial<ActivityDetailInfo> = {}) {
  const { toast } = useToast();
  const { request } = useRequest();
  const [activityInfo, setActivityInfo] = useState(known);
  const [activityCurrentUserInfo, setCurrentUserInfo] = useState<Partial<ActivityCurrentUserInfo>>({});
  const [boughtTicketInfo, setBoughtTicketInfo] = useState<Partial<ActivityBottomInfo>>({});

  /** `fail` hears that the page has nothing to show. */
  const takeFacts = ([info, standing, sale]: FactAnswers, fail: () => void, isCurrent?: () => boolean) => {
    const failed = () => {
      setActivityInfo({});
      fail();
    };
    return [
      take(info, setActivityInfo, { clear: failed, isCurrent }),
      take(standing, setCurrentUserInfo, { clear: () => setCurrentUserInfo({}), isCurrent }),
      take(sale, setBoughtTicketInfo, { clear: () => setBoughtTicketInfo({}), isCurrent }),
    ];
  };

  const linkActivity = useMemoizedFn(async () => {
    const isInterest = !activityCurrentUserInfo.beFavorited;
    const activityId = shown.current;
    const call = () => apiCatalogue.updateActivityInterestStatus({ activityId, isInterest });
    const onSuccess = () => tellCollected(activityId, isInterest);
    if (await request(call, { withoutOverlay: true, onSuccess }))
      toast(isInterest ? '收藏成功' : '已取消收藏');
  });
  useAppEvent('collect', ({ activityId, collectStatus }) => {
    if (activityId === shown.current)
      setCurrentUserInfo((standing) => ({ ...standing, beFavorited: collectStatus }));
  });

  return {
    activityInfo,
    /** Until then the page shows what the tapped card knew. */
    isLoaded: activityInfo.activityStatus !== undefined,
    activityCurrentUserInfo,
    boughtTicketInfo,
    takeFacts,
    linkActivity,
  };
}
