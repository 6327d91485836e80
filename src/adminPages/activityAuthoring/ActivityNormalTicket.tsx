import type { PageProps } from '@/navigation/types';
import type { ActivityTicket } from '@/shared/api/types';
import { TicketKinds } from './tickets/TicketKinds';

export type Params = {
  tickets?: ActivityTicket[];
  callback?(tickets: ActivityTicket[]): void;
  multiStatus?: boolean;
};

/** Kinds of tickets that are set once, to be copied into the sessions of an activity. */
export default function ActivityNormalTicket({ route, navigation }: PageProps<Params>) {
  const { tickets, callback } = route.params;
  return (
    <TicketKinds
      initial={tickets}
      areCommon
      session={{ multiStatus: true, isNormalTicket: true }}
      onSave={(complete) => {
        callback?.(complete);
        navigation.goBack();
      }}
    />
  );
}
