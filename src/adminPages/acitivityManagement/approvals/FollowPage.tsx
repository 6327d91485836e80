import { useNavigation } from '@react-navigation/native';
import { px } from '@/fe-design/px';
import { ApplicationType } from '@/shared/api/types';
import { ApplicationList } from './ApplicationList';

const events = { decided: 'FOLLOW_JOINT', shown: 'SWIPES_FOLLOW' } as const;

/** Who wants to follow the community. */
export function FollowPage() {
  const navigation = useNavigation();
  return (
    <ApplicationList
      kind="follow"
      applyType={ApplicationType.FOLLOW}
      events={events}
      closesOnPress
      read={({ FOLLOW_COMMUNITY_APPLY_NOTICE: notice }) =>
        (notice?.userApplyListVOList ?? []).map(
          ({
            msgId,
            userId,
            userNick,
            userAvatarUrl,
            userSex,
            applyContent,
            createTimeStr,
            applyStatus,
          }) => ({
            id: msgId,
            status: applyStatus,
            cell: { userAvatarUrl, num: px(18), userNick, userSex, applyContent, createTimeStr },
            open: (index) => navigation.navigate('FollowDetailPage', { msgId, userId, index }),
          }),
        )
      }
    />
  );
}
