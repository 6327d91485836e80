import { useMemoizedFn } from 'ahooks';
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import type { ActivityParamModel, ActivityTicket } from '@/shared/api/types';
import { SessionTickets, ticketsFault } from './tickets/SessionTickets';

export type Params = {
  activityInfo: ActivityParamModel;
  callback?(activityInfo: ActivityParamModel): void;
};

/** The sessions of a paid activity, each with its own kinds of tickets. */
export default function EditSession({ route, navigation }: PageProps<Params>) {
  const { activityInfo, callback } = route.params;
  const { toast } = useToast();
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<number>();
  const [sessions, setSessions] = useState(activityInfo.activityTimesInfo);
  const [showsFaults, setShowsFaults] = useState(false);

  const setTickets = (place: number, activityTicketInfo: ActivityTicket[]) =>
    setSessions((known) =>
      known.map((session, i) => (i === place ? { ...session, activityTicketInfo } : session)),
    );
  const toSetTicket = useMemoizedFn((place: number) =>
    navigation.navigate('ActivityTicketList', {
      activityTimeInfo: sessions[place],
      activityTickets: sessions[place]?.activityTicketInfo,
      multiStatus: activityInfo.multiStatus,
      isEditMode: true,
      setTicketCallback: (tickets) => setTickets(place, tickets),
    }),
  );

  const save = () => {
    const faults = sessions.flatMap((session, i) => {
      const text = ticketsFault(session);
      return text ? [{ i, text }] : [];
    });
    if (faults[0]) {
      setShowsFaults(true);
      toast(faults[0].text);
      return void mark(faults.map(({ i }) => i));
    }
    callback?.({ ...activityInfo, activityTimesInfo: sessions });
    navigation.goBack();
  };
  const { leave } = useKeepChanges({
    hasChanges: !isEqual(sessions, activityInfo.activityTimesInfo),
    save,
    overlayClose: true,
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="费用设置" goBack={leave} />
      <ScrollView ref={ScrollViewRef} bounces={false} contentContainerStyle={styles.content}>
        <Text role="heading" style={textStyles.title}>
          选择场次
        </Text>
        {sessions.map((session, i) => (
          <SessionTickets
            key={i}
            setHintRef={setHintRef}
            session={session}
            place={i}
            fault={showsFaults ? ticketsFault(session) : undefined}
            toSetTicket={toSetTicket}
          />
        ))}
      </ScrollView>
      <FootBar>
        <FootButton title="保存" onPress={save} />
      </FootBar>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { padding: px(15), gap: px(15) },
});
