import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useMemo } from 'react';
import { useDialog } from '@/components/overlays/useDialog';
import { useToast } from '@/fe-design/toast/useToast';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import { type ActivityGroup, type ActivityGroupSession, CreateType } from '@/shared/api/types';

interface Options {
  /** An activity is pinned already: there is one at most, and it stands first. */
  hasTopped: boolean;
  /** Another one is pinned now, or none. */
  onSetToppting(): void;
}

export type CardActions = ReturnType<typeof useCardActions>;

/** What the cards of a list do. They share it and it never changes, so that none is drawn anew for it. */
export function useCardActions({ hasTopped, onSetToppting }: Options) {
  const { communityId, isChecker } = useCurrentCommunity();
  const { navigate } = useNavigation();
  const { dialogShow, dialogHide } = useDialog();
  const { toast, toastError } = useToast();

  const open = useMemoizedFn((group: ActivityGroup, session: ActivityGroupSession) => {
    const { activityCategory, multiStatus, toppingStatus, groupId, uniteActivity, isSponsor } = group;
    const ofGroup = { activityCategory, multiStatus, toppingStatus, groupId, uniteActivity, isSponsor };
    // Tickets are checked by the organiser's people only.
    if (isChecker && !isSponsor) return toast('被联名圈子不能使用该功能');
    const activityInfo = { ...session, ...ofGroup, communityId };
    navigate(isChecker ? 'CheckTicket' : 'ActivityManagement', { activityInfo });
  });

  const askToPin = useMemoizedFn(({ groupId, toppingStatus }: ActivityGroup) => {
    const pin = async () => {
      dialogHide();
      const reply = await apiCatalogue.toppingActivity({ communityId, groupId, topFlag: !toppingStatus });
      if (!isOk(reply)) return toastError(reasonOf(reply));
      onSetToppting();
    };
    let title = hasTopped ? '当前已有活动置顶，确定\n替换掉已置顶的活动?' : '确定要把该活动置顶?';
    if (toppingStatus) title = '确定要把该活动取消置顶?';
    dialogShow({ title, confirmText: '确认', comfirm: () => void pin() });
  });

  const copy = useMemoizedFn(({ activityCategory, activityList }: ActivityGroup) =>
    navigate('CreateActivity', {
      createType: CreateType.AGAIN,
      activityPaymentType: activityCategory,
      activityId: activityList[0]?.activityId ?? 0,
    }),
  );
  const edit = useMemoizedFn(({ activityList }: ActivityGroup) =>
    navigate('EditActivity', {
      communityId,
      activityId: activityList[0]?.activityId ?? 0,
      isCreateAgain: false,
    }),
  );

  return useMemo(() => ({ open, askToPin, copy, edit }), [open, askToPin, copy, edit]);
}
