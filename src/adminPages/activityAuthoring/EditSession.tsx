import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { CallbackInput } from '@/components/form/Forms';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { isTicketValid } from '@/services/activityRules';
import type { ActivityParamModel, ActivitySession, ActivityTicket } from '@/services/api/types';
import { OrangeBar } from './parts/OrangeBar';
import { parseDate } from './record/texts';

export type Params = {
  activityInfo: ActivityParamModel;
  callback?(activityInfo: ActivityParamModel): void;
};

function ticketsFault({ activityTicketInfo }: ActivitySession) {
  if (activityTicketInfo.length === 0) return '请完善票种信息';
  return activityTicketInfo.every(isTicketValid) ? undefined : '请完善各场次的票种信息';
}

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
  const toSetTicket = (place: number, session: ActivitySession) =>
    navigation.navigate('ActivityTicketList', {
      activityTimeInfo: session,
      activityTickets: session.activityTicketInfo,
      multiStatus: activityInfo.multiStatus,
      isEditMode: true,
      setTicketCallback: (tickets) => setTickets(place, tickets),
    });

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
  const isChanged = !isEqual(sessions, activityInfo.activityTimesInfo);
  const { leave } = useKeepChanges({
    hasChanges: () => isChanged,
    save,
    isUntouched: !isChanged,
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
          <ErrorHint key={i} ref={(handle) => setHintRef(i, handle)} style={styles.card}>
            <View style={styles.time}>
              <OrangeBar />
              <Text style={styles.timeText}>{parseDate(session)}</Text>
            </View>
            <Text style={styles.place}>{session.activityMeetLocation}</Text>
            <CallbackInput
              label="票种设置"
              placeholder="请添加"
              behavior={{ pageName: '' }}
              defalutValue={session.activityTicketInfo.length}
              format={(count: number) => `已设置${count}个票种`}
              onClick={() => toSetTicket(i, session)}
              onCallback={() => {}}
            />
            {showsFaults && !!ticketsFault(session) && (
              <Text role="alert" style={styles.fault}>
                {ticketsFault(session)}
              </Text>
            )}
          </ErrorHint>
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
  card: { padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  time: { flexDirection: 'row', alignItems: 'center', gap: px(8) },
  timeText: { ...textStyles.heading, flex: 1 },
  place: { ...textStyles.hint, marginTop: px(8), marginBottom: px(18), lineHeight: px(19) },
  fault: { marginTop: px(10), fontSize: px(12), color: colors.alert },
});
