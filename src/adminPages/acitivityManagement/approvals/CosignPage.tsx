import { useNavigation } from '@react-navigation/native';
import { px } from '@/fe-design/px';
import { ApplicationType } from '@/shared/api/types';
import { ApplicationList } from './ApplicationList';

const events = { decided: 'FOLLOW_JOINT_COSIGN', shown: 'SWIPES_JOINTAPP' } as const;

/** The activities that other communities would like to hold jointly with this one. */
export function CosignPage() {
  const navigation = useNavigation();
  return (
    <ApplicationList
      kind="joint"
      applyType={ApplicationType.JOINT}
      events={events}
      read={({ ACTIVITY_UNITE_COMMUNITY_APPLY_NOTICE: notice }) =>
        (notice?.communityApplyListVoList ?? []).map(
          ({
            applicationId,
            senderId,
            activityId,
            activityName,
            activityPosterUrl,
            messageContent,
            createTimeStr,
            messageStatus,
          }) => ({
            id: applicationId,
            status: messageStatus,
            cell: {
              userAvatarUrl: activityPosterUrl,
              num: px(4),
              userNick: activityName,
              applyContent: messageContent,
              createTimeStr,
            },
            open: (index) =>
              navigation.navigate('JointDetailsPage', { activityId, msgId: applicationId, senderId, index }),
          }),
        )
      }
    />
  );
}
