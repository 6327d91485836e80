import { StackActions } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useEffect } from 'react';
import { LottieLoading } from '@/components/list/LottieLoading';
import { CommunityJoinSheet } from '@/components/overlays/CommunityJoinSheet';
import type { HeaderIconKey } from '@/components/page/HeaderReanimated';
import { deviceWidth } from '@/fe-design/screen';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { ActivityBody } from './ActivityBody';
import { type ActivityHomeParams, useActivity } from './useActivity';
import { useActivityContext } from './useActivityContext';
import { useLeaveMessage } from './useLeaveMessage';

export type Params = ActivityHomeParams;

const DISSOLVED = 3;
const statusTexts: Record<number, string> = { 1: '进行中', 2: '已结束' };

/** The page on which somebody decides to come. */
export default function ActivityHome({ route, navigation }: PageProps<Params>) {
  const activity = useActivity(route.params);
  const discussion = useLeaveMessage(activity.activityId);
  const { toastWarn } = useToast();
  const { activityInfo, communityInfo, isMultiple, multiple, communityJoinRef } = activity;

  const openShare = useMemoizedFn(() => {});
  const context = useActivityContext(activity, openShare);

  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever a detail arrives, also that of another session.
  useEffect(() => {
    if (activityInfo.activityStatus !== DISSOLVED) return;
    toastWarn('活动已解散');
    const communityId = route.params.communityId || activityInfo.communityId;
    navigation.dispatch(StackActions.replace('Community', { communityId }));
  }, [activityInfo]);

  const onIcon = (key: HeaderIconKey) => {
    if (key === 'share') return openShare();
    navigation.navigate('ServiceWebView', {
      fromInfo: {
        note: '来自C端',
        activityStatus: statusTexts[activityInfo.activityStatus ?? 0] ?? '未开始',
        activityName: activityInfo.activityName,
        communityName: communityInfo.communityName,
        membershipStatus: activity.activityCurrentUserInfo.activityMemberStatusStr,
        fromScene: '活动主页',
      },
    });
  };

  if (!activityInfo.activityName || (isMultiple && multiple.length === 0))
    return <LottieLoading style={{ flex: 1, backgroundColor: 'transparent' }} />;
  return (
    <ActivityBody context={context} discussion={discussion} membersAt={deviceWidth / 4} onIcon={onIcon}>
      <CommunityJoinSheet
        ref={communityJoinRef}
        communityInfo={{ communityId: 0, ...communityInfo }}
        onFollow={activity.communityJoinStatus}
      />
    </ActivityBody>
  );
}
