import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import type { ActivitySession, ActivityTicket } from '@/shared/api/types';
import { ACITIVITY_PROGRES } from '@/shared/api/types/authoring';
import { TicketKinds } from './tickets/TicketKinds';

export type Params = {
  activityTickets?: ActivityTicket[];
  setTicketCallback(tickets: ActivityTicket[]): void;
  /** The session whose kinds these are. */
  activityTimeInfo?: ActivitySession;
  /** The activity is published. */
  isEditMode?: boolean;
  multiStatus?: boolean;
};

/** The kinds of tickets of one session. */
export default function ActivityTicketList({ route, navigation }: PageProps<Params>) {
  const { activityTickets, setTicketCallback, activityTimeInfo, isEditMode, multiStatus } = route.params;
  const { toastSuccess } = useToast();
  return (
    <TicketKinds
      initial={activityTickets}
      // What is over can be copied, but not changed.
      isReadOnly={isEditMode && activityTimeInfo?.activityStatusId === ACITIVITY_PROGRES.END}
      isEditMode={isEditMode}
      session={{ activityTimeInfo, multiStatus }}
      onSave={(tickets) => {
        setTicketCallback(tickets);
        navigation.goBack();
        toastSuccess('保存成功');
      }}
    />
  );
}
