/*
 * Lays out an activity's settings on one page and decides which of them are still open to change.
 * The sections share one record through useActivityForm, and ticket screens write their results
 * back into it by callbacks. How far the sessions have run gives two locks, one closing at the
 * start and one at the end. The check registered with useCheck goes through the record, stops at
 * the first fault and points at the section concerned.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { CallbackInput } from '@/components/form/Forms';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { type ActivityParamModel, FeeMode } from '@/shared/api/types';
import { ACITIVITY_PROGRES } from '@/shared/api/types/authoring';
import { FactRow } from '../parts/FactRow';
import { useActivityForm, useCheck } from '../record/ActivityContext';
import { changeSession, fewestPeople, firstTicketOf, limitFaultOf } from '../record/changes';
import { useActivity } from '../record/useActivity';
import { BuyLimitField } from '../sections/BuyLimitField';
import { CoverPicker } from '../sections/CoverPicker';
import { DEPOSIT_NOTE, depositModes } from '../sections/depositModes';
import { InsuranceSection } from '../sections/InsuranceSection';
import { InformationSection, IntroduceSection, SeveralSessions, TypeSection } from '../sections/information';
import {
  ContactSection,
  SignUpFormSection,
  UniteSection,
  VisibilitySection,
  WaitSection,
} from '../sections/more';
import { Section } from '../sections/Section';
import { SingleSession } from '../sections/SingleSession';
import { ticketsFault } from '../tickets/SessionTickets';
import { isOver, progressOf } from './openness';

/** The refund policy, which stays as it was published. */
function RefundRow() {
  // The record holds only a code; its text is looked up in the list. A code without a match leaves
  // the row empty.
  const { activityInfo, refundConditionTypeList } = useActivityForm();
  const { activityRefundConditionType } = activityInfo;
  const policy = refundConditionTypeList.find(({ code }) => code === activityRefundConditionType);
  return <FactRow label="退款政策" value={policy?.text} />;
}

function PaidSection() {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const navigation = useNavigation();
  const { multiStatus, activityTimesInfo } = activityInfo;
  const [session] = activityTimesInfo;
  // Takes the first fault in session order: with faults at the second and third session, the
  // second's is shown until it is mended. Without any fault this is undefined.
  const fault = activityTimesInfo.map(ticketsFault).find(Boolean);

  // With several sessions the whole record goes to the session editor; with one, its tickets are
  // opened directly.
  const openTickets = () => {
    if (multiStatus)
      return navigation.navigate('EditSession', {
        activityInfo,
        // Takes only the sessions from what comes back, so the form's other fields can't be
        // overwritten from there.
        callback: ({ activityTimesInfo: sessions }) => upDateActivityInfo({ activityTimesInfo: sessions }),
      });
    // Without a session there are no tickets to open, and the press does nothing.
    if (!session) return;
    navigation.navigate('ActivityTicketList', {
      activityTimeInfo: session,
      activityTickets: session.activityTicketInfo,
      multiStatus,
      isEditMode: true,
      // Index 0 is the session handed over above, the first in the list. Only its tickets are
      // replaced.
      setTicketCallback: (activityTicketInfo) =>
        upDateActivityInfo(changeSession(0, () => ({ activityTicketInfo }))),
    });
  };
  // The first session's tickets alone decide whether the field reads as set. Results arrive
  // through the callbacks given in openTickets, which is why onCallback has nothing to do.
  return (
    <Section name="fee" sectionTitle="费用设置" fault={fault}>
      <CallbackInput
        label="票种设置"
        behavior={{ pageName: '' }}
        defalutValue={session?.activityTicketInfo.length ? '已设置' : ''}
        onClick={openTickets}
        onCallback={() => {}}
      />
      <RefundRow />
    </Section>
  );
}

/**
 * The deposit mode and the fee are only shown; of all that stands here, editable reaches the buy
 * limit alone.
 */
function DepositSections({ editable }: { editable: boolean }) {
  const { activityInfo } = useActivityForm();
  const { activityPaymentType, preChargeQuestion } = activityInfo;
  const deposit = depositModes.find(({ mode }) => mode === activityPaymentType);
  // A payment type without an entry in depositModes draws nothing, so FormContent can place this
  // without a condition.
  if (!deposit) return null;
  return (
    <>
      <Section sectionTitle="防鸽模式" intervalHeight={px(14)}>
        <Text style={styles.note}>{DEPOSIT_NOTE}</Text>
        <View style={styles.mode}>
          <Icon name="$radio" size={px(15)} />
          <View style={styles.texts}>
            <Text style={textStyles.strong}>{deposit.title}</Text>
            <Text style={textStyles.note}>{deposit.line}</Text>
          </View>
        </View>
        {activityPaymentType === FeeMode.CONDITIONAL && (
          <View style={styles.task}>
            <Text style={styles.taskText}>{preChargeQuestion}</Text>
          </View>
        )}
      </Section>
      <Section name="fee" fault={limitFaultOf(activityInfo)}>
        <FactRow label="报名费用" value={firstTicketOf(activityInfo)?.ticketPrice} />
        <RefundRow />
        <BuyLimitField editable={editable} />
      </Section>
    </>
  );
}

/** A whole activity on one page. What may still be changed depends on how far its sessions have run. */
export function FormContent({ oldActivityInfo }: { oldActivityInfo: ActivityParamModel }) {
  const { activityInfo, isIncomplete, pointAt } = useActivityForm();
  const { activityTimesInfo, activityPaymentType, multiStatus } = activityInfo;
  const { toast } = useToast();
  const { testActivityName, testActivityTimes, testTicketBuyLimit } = useActivity();
  // The furthest session counts for all: if one has ended and two have yet to begin, this is END
  // and both flags below are false. An empty list counts as NOT_BEGIN.
  const progress = progressOf(activityTimesInfo);
  // The stricter lock: it closes the cover, the basic information, the waiting list and the moving
  // of a single session once any session has begun. hasNotEnded keeps the others open while
  // sessions run.
  const hasNotBegun = progress === ACITIVITY_PROGRES.NOT_BEGIN;
  const hasNotEnded = progress !== ACITIVITY_PROGRES.END;

  // Judges the record it is handed, not the activityInfo of this render. The order decides which
  // fault is reported, since each failing step returns at once; true means that all steps passed.
  useCheck((record) => {
    // Returns false after the toast, so that a step can report and refuse in one statement.
    const fail = (text: string) => {
      toast(text);
      return false;
    };
    if (isIncomplete('information')) return fail('请将信息填写完整');
    if (!testActivityName(record.activityName)) {
      pointAt('information');
      return false;
    }
    const { activityTimesInfo: sessions, activityPaymentType: mode } = record;
    // Applies to several sessions only; a single one passes this step untested.
    if (record.multiStatus && !testActivityTimes(sessions, mode)) {
      pointAt('sessions');
      return fail('请完善场次管理');
    }
    const limit = firstTicketOf(record)?.ticketBuyLimit;
    // The first ticket's limit is tested against the smallest number of people in the record, and
    // only in the DEPOSIT mode.
    if (mode === FeeMode.DEPOSIT && !testTicketBuyLimit(limit, fewestPeople(record))) {
      pointAt('fee');
      return false;
    }
    // Is false for modes other than PAID and undefined when the tickets are in order; both pass
    // the next line. Otherwise it is the same text that PaidSection shows.
    const fault = mode === FeeMode.PAID && sessions.map(ticketsFault).find(Boolean);
    if (!fault) return true;
    pointAt('fee');
    return fail(fault);
  });

  // Reads the clock at each call, so a form left open past the end is noticed. It goes by the
  // sessions as they were before editing: with finish times 1000 and 2000, it lets 1500 through
  // and refuses from 2000 on.
  const refuseOver = () => {
    const isTooLate = isOver(oldActivityInfo.activityTimesInfo);
    if (isTooLate) toast('活动已结束');
    return isTooLate;
  };

  // The insurance section gets no editable flag but refuseOver and isTypeFixed. The latter asks
  // for a number and not for a truthy value, so a type id of 0 counts as set too.
  return (
    <>
      <CoverPicker editable={hasNotBegun} />
      <InformationSection editable={hasNotBegun} />
      {multiStatus ? (
        <SeveralSessions isEdit editable={hasNotEnded}>
          <FactRow label="场次设置" value="多场次" />
        </SeveralSessions>
      ) : (
        <SingleSession canChangePeople={hasNotEnded} canMove={hasNotBegun}>
          <FactRow label="场次设置" value="单场次" />
        </SingleSession>
      )}
      <IntroduceSection editable={hasNotEnded} />
      <TypeSection editable={hasNotEnded} />
      {activityPaymentType === FeeMode.PAID && <PaidSection />}
      <DepositSections editable={hasNotEnded} />
      <VisibilitySection sectionTitle="更多设置" editable={hasNotEnded} />
      <WaitSection editable={hasNotBegun} />
      {activityPaymentType !== FeeMode.FREE && (
        <InsuranceSection
          beforeEach={refuseOver}
          isTypeFixed={typeof oldActivityInfo.insuranceActivityTypeId === 'number'}
        />
      )}
      <SignUpFormSection placeholder="请选择" editable={hasNotEnded} />
      <ContactSection editable={hasNotEnded} />
      <UniteSection editable={hasNotEnded} />
    </>
  );
}

const styles = StyleSheet.create({
  note: { ...textStyles.note, lineHeight: px(18) },
  mode: { flexDirection: 'row', gap: px(8) },
  texts: { flexShrink: 1, gap: px(6) },
  task: { padding: px(12), borderRadius: px(8), backgroundColor: colors.groundBox },
  taskText: { ...textStyles.bodySmall, lineHeight: px(20), color: colors.textSoft },
});
