import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ErrorHint, type ErrorHintHandle } from '@/components/form/answers/ErrorHint';
import { CallbackInput } from '@/components/form/Forms';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { instantOf } from '@/shared/activityRules';
import type { ActivitySession } from '@/shared/api/types';
import { isTicketValid, ticketFaults } from '@/shared/ticketRules';
import { OrangeBar } from '../parts/OrangeBar';
import { parseDate } from '../record/texts';

/** What the kinds of tickets of a session lack. */
export function ticketsFault({ activityTicketInfo }: ActivitySession) {
  if (activityTicketInfo.length === 0) return '请完善票种信息';
  return activityTicketInfo.every(isTicketValid) ? undefined : '请完善各场次的票种信息';
}

/** The same of a session that is new. It can have moved since the sale of its tickets was set. */
export function newTicketsFault(session: ActivitySession) {
  const { activityFinishDateStr, activityFinishTimeStr, activityTicketInfo } = session;
  const activityEnd = instantOf(`${activityFinishDateStr} ${activityFinishTimeStr}`);
  const faults = activityTicketInfo.flatMap((ticket) => ticketFaults(ticket, { activityEnd }));
  return ticketsFault(session) ?? faults[0]?.text;
}

export const kindsText = (count: number) => `已设置${count}个票种`;

interface Props {
  session: ActivitySession;
  place: number;
  /** What is wrong with its kinds, once that is to be said. */
  fault?: string;
  /** Opens the kinds of the session at this place. Both functions must stay the same for the cards to rest. */
  toSetTicket(place: number): void;
  setHintRef(place: number, handle: ErrorHintHandle | null): void;
}

/** One of several sessions, with the way to its kinds of tickets. */
export const SessionTickets = memo(function SessionTickets({
  session,
  place,
  fault,
  toSetTicket,
  setHintRef,
}: Props) {
  return (
    <ErrorHint ref={(handle) => setHintRef(place, handle)} style={styles.card}>
      {!!session.activityMeetDateStr && (
        <View style={styles.time}>
          <OrangeBar />
          <Text style={styles.timeText}>{parseDate(session)}</Text>
        </View>
      )}
      <Text style={styles.place}>{session.activityMeetLocation}</Text>
      <CallbackInput
        label="票种设置"
        placeholder="请添加"
        behavior={{ pageName: '' }}
        defalutValue={session.activityTicketInfo.length}
        format={kindsText}
        onClick={() => toSetTicket(place)}
        onCallback={() => {}}
      />
      {!!fault && (
        <Text role="alert" style={styles.fault}>
          {fault}
        </Text>
      )}
    </ErrorHint>
  );
});

const styles = StyleSheet.create({
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  time: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  timeText: { ...textStyles.heading, flex: 1 },
  place: { ...textStyles.hint, marginTop: px(8), marginBottom: px(18), lineHeight: px(19) },
  fault: { marginTop: px(10), fontSize: px(12), color: colors.alert },
});
