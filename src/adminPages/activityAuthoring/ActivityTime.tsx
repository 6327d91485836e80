/*
 * Lets an organiser set the period of a session in one of two kinds, short or long. Both kinds
 * write into a single session, while periods remembers separately what each of them displays, so
 * switching back brings the earlier entries up again. Every change, be it another kind or a picked
 * moment, goes through show, which updates the kind, its period and the session together. The
 * picking state opens one picker for whichever end and part was tapped, and its answer comes back
 * through pick. Saving tests the times, then hands the whole session to the callback.
 */
import dayjs from 'dayjs';
import { pickBy } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { DateTimePicker } from '@/components/form/DateTimePicker';
import type { PickerMode } from '@/components/form/DateTimePicker/momentWheels';
import { CallbackInput, FormBox, type FormBoxHandle } from '@/components/form/Forms';
import { FieldRow } from '@/components/form/Forms/field';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { instantOf } from '@/shared/activityRules';
import type { ActivitySession } from '@/shared/api/types';
import { ActivityTimeType } from '@/shared/api/types/authoring';
import { SeletTab } from './parts/SeletTab';
import { useActivity } from './record/useActivity';

/** When an activity takes place that is held once. */
export interface ActivityTimes {
  /** An `ActivityTimeType`. */
  activityTimeType: number;
  /**
   * The complete session as it was received, with the edited day and time texts written over the
   * old ones.
   */
  activityTimeInfo: ActivitySession;
}

export type Params = {
  activityTimeType: number;
  activityTimesInfo: ActivitySession;
  callback?(times: ActivityTimes): void;
};

const { SHORT_TIME, LONG_TIME } = ActivityTimeType;
const kinds = [
  { value: SHORT_TIME, title: '短期活动', lines: ['短日内可结束的活动', '例：04.10 18:00-19:00'] },
  { value: LONG_TIME, title: '长期活动', lines: ['每日固定时间开放', '例：每天 18:00-19:00'] },
];

/** One end of the period: its day and its time of day, as they are shown. */
interface End {
  /**
   * Written as 'YYYY-MM-DD', and empty while it isn't set.
   */
  day: string;
  /**
   * Written as 'HH:mm', and empty while it isn't set.
   */
  time: string;
}
type Side = 'start' | 'end';
type Period = Record<Side, End>;

/**
 * Shared by all kinds without a period of their own. It must not be changed in place; pick copies
 * the period and the end that it alters.
 */
const blank: Period = { start: { day: '', time: '' }, end: { day: '', time: '' } };
/** Those of a session's texts that are set. */
const textsOf = ({ start, end }: Period) =>
  pickBy(
    {
      activityMeetDateStr: start.day,
      activityMeetTimeStr: start.time,
      activityFinishDateStr: end.day,
      activityFinishTimeStr: end.time,
    },
    Boolean,
  );
/**
 * Changes the separators for display alone, so '2030-04-10' is shown as '2030.04.10'. The session
 * keeps the dashes.
 */
const shownDay = (day: string) => day.replaceAll('-', '.');
/**
 * Empty without a day, so that the field shows its prompt instead of a lone hour.
 */
const shownMoment = ({ day, time }: End) => (day ? `${shownDay(day)} ${time}` : '');
/**
 * Read anew at each call, unlike openedAt, which stays as it was.
 */
const today = () => dayjs().format('YYYY-MM-DD');

/** Where the wheels begin. What isn't set yet is that of the present moment. */
const momentOf = ({ day, time }: End) => instantOf(`${day || today()} ${time || dayjs().format('HH:mm')}`);

/** Sets when an activity takes place: once, or every day between two hours. */
export default function ActivityTime({ route, navigation }: PageProps<Params>) {
  const { activityTimesInfo, callback } = route.params;
  const { testShortTime, testLongTime } = useActivity();
  const fields = useRef<FormBoxHandle>(null);
  // Fixed at the first render, so the bounds of the picker don't move while the page is open.
  const [openedAt] = useState(Date.now);
  const [activityTimeType, setActivityTimeType] = useState(route.params.activityTimeType);
  const [session, setSession] = useState(activityTimesInfo);
  /** What each kind shows. One that the session didn't have begins empty. */
  const [periods, setPeriods] = useState(() => {
    // Runs once, for the first render. Only the kind that the page was opened with gets an entry;
    // the other is missing here and falls back to blank.
    const { activityMeetDateStr, activityMeetTimeStr, activityFinishDateStr, activityFinishTimeStr } =
      session;
    const known = {
      start: { day: activityMeetDateStr, time: activityMeetTimeStr },
      end: { day: activityFinishDateStr, time: activityFinishTimeStr },
    };
    return { [route.params.activityTimeType]: known } as Record<number, Period>;
  });
  // Which end is being picked and which part of it. Undefined means that the picker is closed.
  const [picking, setPicking] = useState<{ side: Side; mode: PickerMode }>();
  const period = periods[activityTimeType] ?? blank;

  /** Both kinds write into one session, in which the times that are shown count. */
  const show = (kind: number, shown = blank) => {
    // A kind seen for the first time has no period, so shown takes its default and an empty entry
    // is stored. The three updates belong together: changing just one would let the display and
    // the session drift apart.
    setActivityTimeType(kind);
    setPeriods({ ...periods, [kind]: shown });
    // textsOf drops empty texts, so the spread overwrites only what is set. A wholly blank period
    // gives an empty object and leaves the texts of the session as they are.
    setSession({ ...session, ...textsOf(shown) });
  };

  const pick = (moment: number) => {
    // Without an open picker there is no end to write the moment to.
    if (!picking) return;
    const { side, mode } = picking;
    // One formatted text gives both parts: '2030-04-10 18:00' splits into the day and the time.
    // The defaults only satisfy the type, since the format always contains one space.
    const [day = '', time = ''] = dayjs(moment).format('YYYY-MM-DD HH:mm').split(' ');
    // Keeps just the part that was asked for. With that same moment, 'time' gives the time
    // '18:00', 'date' gives the day '2030-04-10', and 'dateTime' gives both.
    const picked = { ...(mode !== 'time' && { day }), ...(mode !== 'date' && { time }) };
    // Merged into one end, so picking an hour keeps that end's day, and the other end stays
    // untouched.
    show(activityTimeType, { ...period, [side]: { ...period[side], ...picked } });
    setPicking(undefined);
  };

  // A short period is tested by its two joined moments. The trim turns an end with neither day nor
  // time into an empty text instead of a single space.
  const save = () => {
    const isPossible =
      activityTimeType === SHORT_TIME
        ? testShortTime(
            `${period.start.day} ${period.start.time}`.trim(),
            `${period.end.day} ${period.end.time}`.trim(),
          )
        : testLongTime(
            session.activityMeetDateStr,
            session.activityMeetTimeStr,
            session.activityFinishDateStr,
            session.activityFinishTimeStr,
          );
    // Stays on the page and submits the fields of the kind on display; nothing reaches the
    // callback.
    if (!isPossible) return void fields.current?.submit();
    callback?.({ activityTimeType, activityTimeInfo: session });
    navigation.goBack();
  };
  // The session is compared by value, as show makes a new object each time. Going to the other
  // kind and back therefore counts as no change if the same texts result.
  const { leave } = useKeepChanges({
    hasChanges: activityTimeType !== route.params.activityTimeType || !isEqual(session, activityTimesInfo),
    save,
    overlayClose: true,
  });

  // The field displays a value and reports the tap. The answer comes from this page's own picker
  // through pick, so pageName is empty and onCallback does nothing. The key includes the kind,
  // which gives each kind fields of its own.
  const field = (label: string, side: Side, mode: PickerMode, value: string) => (
    <CallbackInput
      key={`${label}${activityTimeType}`}
      label={label}
      emptyText="请选择"
      isRequired
      behavior={{ pageName: '' }}
      defalutValue={value}
      onClick={() => setPicking({ side, mode })}
      onCallback={() => {}}
    />
  );
  // Opens the picker for the time alone, so that end's day is left as it is. The label for screen
  // readers remains the placeholder even after an hour has been set.
  const hour = (side: Side, placeholder: string) => (
    <Pressable
      role="button"
      aria-label={placeholder}
      hitSlop={px(10)}
      onPress={() => setPicking({ side, mode: 'time' })}
    >
      <Text style={[textStyles.body, !period[side].time && styles.placeholder]}>
        {period[side].time || placeholder}
      </Text>
    </Pressable>
  );

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="活动时间" goBack={leave} />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <SeletTab
          name="活动时间"
          cards={kinds}
          selected={activityTimeType}
          onSelect={(kind) => show(kind, periods[kind])}
        />
        {activityTimeType === SHORT_TIME && (
          <FormBox ref={fields}>
            {field('开始时间', 'start', 'dateTime', shownMoment(period.start))}
            {field('结束时间', 'end', 'dateTime', shownMoment(period.end))}
          </FormBox>
        )}
        {activityTimeType === LONG_TIME && (
          <FormBox ref={fields}>
            {field('开始日期', 'start', 'date', shownDay(period.start.day))}
            {field('结束日期', 'end', 'date', shownDay(period.end.day))}
            <FieldRow label="活动时间">
              <View style={styles.hours}>
                {hour('start', '开始时间')}
                <Text style={textStyles.body}>-</Text>
                {hour('end', '结束时间')}
              </View>
            </FieldRow>
          </FormBox>
        )}
      </ScrollView>
      <FootBar>
        <FootButton title="保存" onPress={save} />
      </FootBar>
      {picking && (
        <DateTimePicker
          mode={picking.mode}
          value={momentOf(period[picking.side])}
          // The hours of every day may be earlier than the present one.
          earliest={picking.mode === 'time' ? undefined : openedAt}
          latest={dayjs(openedAt).add(1, 'year').valueOf()}
          onConfirm={pick}
          onCancel={() => setPicking(undefined)}
        />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: px(15), gap: px(15) },
  hours: { flexDirection: 'row', alignItems: 'center', gap: px(10) },
  placeholder: { color: colors.textHint },
});
