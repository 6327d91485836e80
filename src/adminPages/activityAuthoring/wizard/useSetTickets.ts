import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { useDialog } from '@/components/overlays/useDialog';
import type { ActivityTicket } from '@/shared/api/types';
import { validate } from '@/shared/validate';
import { useActivityForm } from '../record/ActivityContext';
import { changeSession } from '../record/changes';

/** The way to the kinds of tickets of a session. One that has none yet is offered the common kinds first. */
export function useSetTickets(commonTickets: readonly ActivityTicket[]) {
  const navigation = useNavigation();
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { dialogShow, dialogHide } = useDialog();

  return useMemoizedFn((place: number) => {
    const session = activityInfo.activityTimesInfo[place];
    if (!session) return;
    const { activityTicketInfo: activityTickets } = session;
    const setTickets = (activityTicketInfo: ActivityTicket[]) =>
      upDateActivityInfo(changeSession(place, () => ({ activityTicketInfo })));
    const openTickets = () =>
      navigation.navigate('ActivityTicketList', {
        activityTimeInfo: session,
        activityTickets,
        multiStatus: activityInfo.multiStatus,
        setTicketCallback: setTickets,
      });

    const hasNone = !activityTickets[0] || validate.isEmpty(activityTickets[0].ticketName);
    if (!hasNone || commonTickets.length === 0) return openTickets();
    dialogShow({
      title: '是否添加已设置的通用票种？',
      cancelText: '不添加',
      confirmText: '一键添加',
      onCancel: openTickets,
      comfirm: () => {
        dialogHide();
        setTickets(commonTickets.map((ticket) => ({ ...ticket })));
      },
    });
  });
}
