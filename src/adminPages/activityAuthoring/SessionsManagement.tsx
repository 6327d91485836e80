import { useMemoizedFn } from 'ahooks';
import { isEqual } from 'es-toolkit/predicate';
import { createRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { DateTimePicker } from '@/components/form/DateTimePicker';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { catchSecondTap } from '@/fe-design/SecondTap';
import { useToast } from '@/fe-design/toast/useToast';
import { useBackgroundState } from '@/hooks/useBackgroundState';
import type { PageProps } from '@/navigation/types';
import { guid } from '@/services/guid';
import { MOST_SESSIONS } from '@/shared/activityRules';
import type { ActivitySession } from '@/shared/api/types';
import { useShowAdded } from './parts/useShowAdded';
import { newSession } from './sessions/newSession';
import { SessionCard, type SessionCardHandle } from './sessions/SessionCard';

export type Params = {
  activityTimesInfo?: ActivitySession[];
  /** A `FeeMode`. */
  activityPaymentType: number;
  /** The activity is published. */
  isEdit?: boolean;
  callback?(sessions: ActivitySession[]): void;
};

const LEAST_SESSIONS = 2;

/** New sessions have no id by which their cards could be told apart. */
const toRow = (session: ActivitySession) => ({
  rowId: guid(),
  session,
  card: createRef<SessionCardHandle>(),
});

/** The sessions of an activity that takes place several times. */
export default function SessionsManagement({ route, navigation }: PageProps<Params>) {
  const { activityTimesInfo = [], activityPaymentType, isEdit = false, callback } = route.params;
  const { toast } = useToast();
  const [rows, setRows, getRows] = useBackgroundState(() => activityTimesInfo.map(toRow));
  const [picker, setPicker] = useState<{ now: number; moment: number; onPick(moment: number): void }>();
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<string>();
  const { showNext, onContentSizeChange } = useShowAdded(ScrollViewRef);

  const openPicker = useMemoizedFn((moment: number | undefined, onPick: (moment: number) => void) => {
    const now = Date.now();
    setPicker({ now, moment: moment ?? now, onPick });
  });
  const update = useMemoizedFn((rowId: string, fields: Partial<ActivitySession>) =>
    setRows((known) =>
      known.map((row) => (row.rowId === rowId ? { ...row, session: { ...row.session, ...fields } } : row)),
    ),
  );
  const remove = useMemoizedFn((rowId: string) => {
    if (rows.length <= LEAST_SESSIONS) return toast('场次最少设置2场或者退出选择单场次');
    setRows((known) => known.filter((row) => row.rowId !== rowId));
    // The next session comes under the finger.
    catchSecondTap();
  });

  const getSessions = () => getRows().map(({ session }) => session);
  const add = () => {
    if (rows.length >= MOST_SESSIONS) return toast(`场次最多不超过${MOST_SESSIONS}场`);
    showNext();
    setRows((known) => [...known, toRow(newSession(getSessions(), activityPaymentType))]);
    catchSecondTap();
  };
  const handBack = () => {
    callback?.(getSessions());
    navigation.goBack();
  };
  const save = () => {
    if (rows.length === 0) return;
    // Every card is asked, so that each shows what it lacks.
    const incomplete = rows.filter(({ card }) => card.current?.isEmpty());
    if (incomplete.length > 0) {
      toast('请完善场次信息');
      return void mark(incomplete.map(({ rowId }) => rowId));
    }
    handBack();
  };
  const { leave } = useKeepChanges({
    hasChanges: () => !isEqual(getSessions(), activityTimesInfo),
    // Whoever breaks off finds all of it again, gaps included: the form of a new activity asks for them once more.
    save: isEdit ? save : handBack,
    isUntouched:
      rows.length === activityTimesInfo.length &&
      rows.every(({ session }, i) => session === activityTimesInfo[i]),
    overlayClose: true,
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="编辑场次" goBack={leave} />
      <FormScroll
        ref={ScrollViewRef}
        contentContainerStyle={styles.content}
        onContentSizeChange={onContentSizeChange}
      >
        {rows.map(({ rowId, session, card }, index) => (
          <ErrorHint key={rowId} ref={(handle) => setHintRef(rowId, handle)}>
            <SessionCard
              ref={card}
              index={index}
              rowId={rowId}
              info={session}
              activityPayType={activityPaymentType}
              isEdit={isEdit}
              onDelete={remove}
              onUpdate={update}
              openPicker={openPicker}
            />
          </ErrorHint>
        ))}
      </FormScroll>
      <FootBar>
        <FootButton title="添加场次" look="outlined" onPress={add} />
        <FootButton title="保存" onPress={save} />
      </FootBar>
      {picker && (
        <DateTimePicker
          earliest={picker.now}
          value={picker.moment}
          onConfirm={(moment) => {
            setPicker(undefined);
            picker.onPick(moment);
          }}
          onCancel={() => setPicker(undefined)}
        />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({ content: { padding: px(15), gap: px(20) } });
