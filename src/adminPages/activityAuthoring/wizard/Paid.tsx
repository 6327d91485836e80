import { useMemoizedFn } from 'ahooks';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ErrorHintHandle } from '@/components/form/answers/ErrorHint';
import { CallbackInput } from '@/components/form/Forms';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { ActivityTicket } from '@/shared/api/types';
import { CreateType } from '@/shared/api/types/authoring';
import { useActivityForm, useCheck } from '../record/ActivityContext';
import { RefundField } from '../sections/RefundField';
import { Section } from '../sections/Section';
import { kindsText, newTicketsFault, SessionTickets } from '../tickets/SessionTickets';
import { HelpIcon } from './HelpIcon';
import { useSetTickets } from './useSetTickets';

const COMMON_HELP =
  '提前设置好通用票种，在各场次中可一键添加，避免同样的票种价格在不同场次重复输入。（开售时间默认立即开售，停售时间默认活动开始前停售，可编辑）';

interface CommonProps {
  tickets: ActivityTicket[];
  onChange(tickets: ActivityTicket[]): void;
}

/** Kinds of tickets that are set once, to be copied into the sessions. */
const CommonTickets = ({ tickets, onChange }: CommonProps) => (
  <View>
    <View style={styles.heading}>
      <Text role="heading" style={textStyles.title}>
        通用票种
      </Text>
      <HelpIcon about="通用票种" text={COMMON_HELP} />
    </View>
    <Section>
      <CallbackInput
        label="票种设置"
        placeholder="选填"
        behavior={{ pageName: 'ActivityNormalTicket', params: { multiStatus: true, tickets } }}
        defalutValue={tickets.length}
        format={kindsText}
        onCallback={(_valid, common: ActivityTicket[]) => {
          onChange(common);
          return common.length;
        }}
      />
    </Section>
  </View>
);

/** The kinds of tickets of a paid activity, for each of its sessions. */
export function Paid({ createType }: { createType: number }) {
  const { activityInfo, isIncomplete, pointAt, setHintRef } = useActivityForm();
  const { toast } = useToast();
  const { multiStatus, activityTimesInfo } = activityInfo;
  const [commonTickets, setCommonTickets] = useState<ActivityTicket[]>([]);
  const [showsFaults, setShowsFaults] = useState(false);
  const toSetTicket = useSetTickets(commonTickets);
  const setTicketsRef = useMemoizedFn((place: number, handle: ErrorHintHandle | null) =>
    setHintRef(`tickets${place}`, handle),
  );

  useCheck((record) => {
    if (isIncomplete('refund')) {
      toast('请设置退款政策');
      return false;
    }
    const place = record.activityTimesInfo.findIndex(newTicketsFault);
    const faulty = record.activityTimesInfo[place];
    if (!faulty) return true;
    setShowsFaults(true);
    toast(newTicketsFault(faulty) ?? '');
    pointAt(record.multiStatus ? `tickets${place}` : 'refund');
    return false;
  });

  const [session] = activityTimesInfo;
  if (!multiStatus)
    return (
      <Section name="refund" fault={session && newTicketsFault(session)}>
        <CallbackInput
          label="票种设置"
          placeholder="请添加"
          behavior={{ pageName: '' }}
          defalutValue={session?.activityTicketInfo.length}
          format={kindsText}
          onClick={() => toSetTicket(0)}
          onCallback={() => {}}
        />
        <RefundField />
      </Section>
    );
  return (
    <>
      {createType !== CreateType.AGAIN && (
        <CommonTickets tickets={commonTickets} onChange={setCommonTickets} />
      )}
      <Section name="refund">
        <RefundField />
      </Section>
      <View style={styles.sessions}>
        <Text role="heading" style={styles.title}>
          场次列表
        </Text>
        {activityTimesInfo.map((session, place) => (
          <SessionTickets
            key={place}
            setHintRef={setTicketsRef}
            session={session}
            place={place}
            fault={showsFaults ? newTicketsFault(session) : undefined}
            toSetTicket={toSetTicket}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    marginHorizontal: px(30),
    marginBottom: px(10),
  },
  title: { ...textStyles.title, marginHorizontal: px(15) },
  sessions: { marginHorizontal: px(15), gap: px(12) },
});
