import { useMemoizedFn } from 'ahooks';
import { useRef, useState } from 'react';
import { Linking } from 'react-native';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useRequest } from '@/components/overlays/useRequest';
import { colors } from '@/fe-design/colors';
import { useToast } from '@/fe-design/toast/useToast';
import { useChat } from '@/hooks/useChat';
import { apiCatalogue, isOk } from '@/services/api';
import { storageService } from '@/services/storage/storageService';
import type { ActivityCommunityInfo, ChatCommunityCard } from '@/shared/api/types';

/** A sheet that starts a chat with the organising community, or dials one of its numbers. */
export function useOrganiserContact(activityId: number, communityId = 0) {
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const { request } = useRequest();
  const { jumpToChatCToB } = useChat();
  const { toastError } = useToast();
  const [organiser, setOrganiser] = useState<ActivityCommunityInfo>();
  const home = useRef<ChatCommunityCard>(undefined);

  const handleGetContactList = useMemoizedFn(async () => {
    if (organiser?.contactList.length) return;
    const reply = await apiCatalogue.getActivityCommunityInfo({ activityId });
    if (isOk(reply)) setOrganiser(reply.data);
  });

  const chat = useMemoizedFn(async () => {
    actionSheetHide();
    if (!home.current) {
      const reply = await request(() => apiCatalogue.getCommunityHomeInfo({ communityId }));
      if (!reply) return;
      home.current = reply.data.communityHome;
    }
    const { communityName, officalCommunityFlag, communityProfilePictureUrl } = home.current;
    jumpToChatCToB(storageService.userInfo, {
      communityId: home.current.communityId,
      communityName,
      officalCommunityFlag,
      communityProfilePictureUrl,
    });
  });

  const dial = async (number: string) => {
    const address = `tel:${number}`;
    const canDial = await Linking.canOpenURL(address).catch(() => false);
    if (!canDial) return toastError('暂时无法拨打电话，请稍后尝试');
    await Linking.openURL(address).catch(() => toastError('暂时无法拨打电话，请稍后尝试'));
  };

  const handleShowContact = useMemoizedFn(() =>
    actionSheetShow({
      actionItems: [
        { id: 1, label: '联系主办方', onPress: () => void chat() },
        ...(organiser?.contactList ?? []).map(({ contactRemark, contactContent }, i) => ({
          id: i + 2,
          label: `${contactRemark}：${contactContent}`,
          onPress: () => void dial(contactContent),
        })),
      ],
      actionTextColor: colors.text,
      onCancel: actionSheetHide,
    }),
  );

  return { communityName: organiser?.communityName, handleGetContactList, handleShowContact };
}
