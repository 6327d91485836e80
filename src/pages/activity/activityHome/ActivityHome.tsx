import { StackActions } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { type Ref, useEffect, useRef } from 'react';
import { CommunityJoinSheet } from '@/components/overlays/CommunityJoinSheet';
import type { HeaderIconKey } from '@/components/page/HeaderReanimated';
import { ShareBoard, type ShareBoardHandle } from '@/components/share/ShareBoard';
import { useShareActivity } from '@/components/share/shareActions';
import { deviceWidth } from '@/fe-design/screen';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { useThisPage } from '@/navigation/useThisPage';
import { eventBus } from '@/services/eventBus';
import { serviceInfoOf } from '@/services/serviceInfo';
import { type ActivityCommunityInfo, type ActivityDetailInfo, ActivityStatus } from '@/shared/api/types';
import { ActivityBody } from './ActivityBody';
import { ActivityLoading, useIsSlow } from './ActivityLoading';
import { type ActivityHomeParams, useActivity } from './useActivity';
import { useActivityContext } from './useActivityContext';

export type Params = ActivityHomeParams;

interface ShareProps {
  ref: Ref<ShareBoardHandle>;
  activityInfo: Partial<ActivityDetailInfo>;
  communityInfo: Partial<ActivityCommunityInfo>;
}

function ActivityShareSheet({ ref, activityInfo, communityInfo }: ShareProps) {
  const share = useShareActivity({
    ...activityInfo,
    communityName: communityInfo.communityName,
    communityPosterUrl: communityInfo.communityProfilePictureUrl,
  });
  return <ShareBoard ref={ref} {...share} />;
}

/** The page on which somebody decides to come. */
export default function ActivityHome({ route, navigation }: PageProps<Params>) {
  const activity = useActivity(route.params);
  const { toastWarn } = useToast();
  const changePage = useThisPage();
  const { activityInfo, communityInfo, isMultiple, multiple, communityJoinRef } = activity;
  // What the tapped card knew is drawn for whoever has to wait; else it would hold up the price.
  const isSlow = useIsSlow();
  const isShown =
    !!activityInfo.activityName && (activity.isLoaded || isSlow) && (!isMultiple || multiple.length > 0);

  const shareBoard = useRef<ShareBoardHandle>(null);
  const openShare = useMemoizedFn(() => shareBoard.current?.open());
  const context = useActivityContext(activity, openShare);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever a detail arrives, also that of another session.
  useEffect(() => {
    if (activityInfo.activityStatus !== ActivityStatus.DISSOLVED) return;
    toastWarn('活动已解散');
    const communityId = route.params.communityId || activityInfo.communityId;
    changePage(StackActions.replace('Community', { communityId }));
    // The list that led here doesn't know.
    eventBus.emit('changedByOthers');
  }, [activityInfo]);

  const onIcon = (key: HeaderIconKey) => {
    if (key === 'share') return openShare();
    const asked = {
      ...activityInfo,
      communityName: communityInfo.communityName,
      membershipStatusStr: activity.activityCurrentUserInfo.activityMemberStatusStr,
    };
    navigation.navigate('ServiceWebView', { fromInfo: serviceInfoOf(asked, '活动主页') });
  };

  if (!isShown) return <ActivityLoading {...activity} />;
  return (
    <ActivityBody context={context} membersAt={deviceWidth / 4} onIcon={onIcon}>
      <CommunityJoinSheet ref={communityJoinRef} communityInfo={{ communityId: 0, ...communityInfo }} />
      <ActivityShareSheet ref={shareBoard} activityInfo={activityInfo} communityInfo={communityInfo} />
    </ActivityBody>
  );
}
