/*
 * Edits one kind of ticket in a form and hands the finished ticket to the page that opened it. The
 * draft lives in useTicketForm: every field sends its value there through change, enter or
 * enterTime, and check names the first thing that is wrong. Each fault belongs to one of the
 * sections 'main', 'sale' and 'code', whose key tells useErrorHints where to point. Saving checks
 * the draft first, then the sections' own fields, and calls the callbacks and leaves only when
 * both are satisfied. The time picker is shared by both sale times, and the picked state says
 * which one it is serving.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import { DateTimePicker } from '@/components/form/DateTimePicker';
import {
  FormBox,
  type FormBoxHandle,
  InputFiled,
  NumberSelector,
  SingalRadio,
  Switcher,
} from '@/components/form/Forms';
import { FieldRow } from '@/components/form/Forms/field';
import { useDialog } from '@/components/overlays/useDialog';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { useDynamicClipboard } from '@/hooks/useDynamicClipboard';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { instantOf, MOST_FOR_ONE, MOST_TICKETS } from '@/shared/activityRules';
import type { ActivitySession, ActivityTicket, ActivityTicketSale } from '@/shared/api/types';
import { TICKET_DEAD_DATE, TICLKET_START_DATA } from '@/shared/api/types/authoring';
import { KIND_NAME_BYTES, type TicketField } from '@/shared/ticketRules';
import { choiceRow } from './tickets/choiceRow';
import { SaleTime } from './tickets/SaleTime';
import { useTicketForm } from './tickets/useTicketForm';

/**
 * May be undefined as a whole, in which case the page starts a new kind with no callbacks, no
 * session and no restrictions.
 */
export type Params =
  | {
      /** Without one, a new kind is made. */
      ticketToEdit?: ActivityTicket;
      /**
       * Saving calls both this and editTicket when they are given, so the opener chooses between
       * adding and changing by passing just the one it needs.
       */
      addTicket?(ticket: ActivityTicket): void;
      editTicket?(ticket: ActivityTicket): void;
      /** The session whose end bounds the sale. */
      activityTimeInfo?: Pick<ActivitySession, 'activityFinishDateStr' | 'activityFinishTimeStr'>;
      /** One of the kinds that several sessions may share: it has no sale times and no code. */
      isNormalTicket?: boolean;
      /** The activity is published: the name and the price of its kinds stay. */
      isEditMode?: boolean;
      /**
       * Besides giving the form the number sold, its mere presence means that the page below sends
       * the ticket and reports the outcome, so no success toast is shown here.
       */
      ticketSalesInfo?: Pick<ActivityTicketSale, 'soldTicketNum'>;
      multiStatus?: boolean;
    }
  | undefined;

/**
 * Longest price text that the field takes, counted in bytes: "12345.67" just fits, as each digit
 * and the point take one.
 */
const PRICE_BYTES = 8;
/**
 * Given to the field as a limit in bytes, which equals the number of characters as long as digits
 * are typed.
 */
const CODE_LENGTH = 4;

/**
 * CUSTOMER comes from the types of the start date but is compared with and written to the type of
 * the dead date as well. Both fields must therefore go on using the same value for a time of one's
 * own.
 */
const { NOW, CUSTOMER } = TICLKET_START_DATA;
const { WHEN_END } = TICKET_DEAD_DATE;

type SaleField = 'ticketStartDate' | 'ticketDeadDate';
/** Where the form asks for a field, below its first section. */
const sectionOf: Partial<Record<TicketField, string>> = {
  ticketStartDate: 'sale',
  ticketDeadDate: 'sale',
  ticketCode: 'code',
};
/**
 * Each sale time has a companion field that says how it is meant: as the usual choice or as a time
 * picked by hand. A change of the choice writes the companion, and the picker writes the time.
 */
const typeOf = { ticketStartDate: 'ticketStartDateType', ticketDeadDate: 'ticketDeadDateType' } as const;

/** One kind of ticket: what it costs, how many there are, and when and to whom it is sold. */
export default function ActivityTicketCreate({ route, navigation }: PageProps<Params>) {
  // The fallback to an empty object lets the page open without any params; each name is then
  // undefined and reads as "not given" below.
  const {
    ticketToEdit,
    addTicket,
    editTicket,
    activityTimeInfo,
    isNormalTicket,
    isEditMode,
    ticketSalesInfo,
  } = route.params ?? {};
  /** Whose time is being picked, and since when. */
  const [picked, setPicked] = useState<{ field: SaleField; now: number }>();
  const { toast, toastSuccess } = useToast();
  const { dialogShow, dialogHide } = useDialog();
  // The keys given to setHintRef below are the ones that mark takes: 'main', 'sale' and 'code'. A
  // section that gets a new key needs it in sectionOf too, or its faults are shown at 'main'.
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<string>();
  const mainSection = useRef<FormBoxHandle>(null);
  // Empty while the section of the code isn't rendered, which is why it is called with a question
  // mark in save.
  const codeSection = useRef<FormBoxHandle>(null);

  useDynamicClipboard({ maxLength: KIND_NAME_BYTES });

  // Both conditions are needed: a kind that is being added to a published activity has no
  // activityId yet, so its name and price can still be typed.
  const isPublished = !!isEditMode && !!ticketToEdit?.activityId;
  const { activityFinishDateStr = '', activityFinishTimeStr = '' } = activityTimeInfo ?? {};
  // The session's end is joined from its day and time, so '2030-04-10' and '19:00' are read as
  // '2030-04-10 19:00'. The earlier dead date is handed over for a published kind only; for others
  // the form gets undefined.
  const { ticket, isChanged, change, enter, enterTime, isWrong, check } = useTicketForm(ticketToEdit, {
    isPublished,
    soldTicketNum: ticketSalesInfo?.soldTicketNum,
    publishedDeadDate: isPublished ? ticketToEdit.ticketDeadDate : undefined,
    activityEnd: instantOf(`${activityFinishDateStr} ${activityFinishTimeStr}`),
  });

  const openTips = () =>
    dialogShow({
      IconName: '$img_pop_notice',
      decText: '打开邀请码功能，用户需要输入设置的邀请码才可成功购买该票种。',
      confirmText: '我知道了',
      // Rendering nothing here leaves the dialog with its confirming button alone, as there is
      // nothing to decline.
      renderCancel: () => null,
      comfirm: dialogHide,
    });

  // The order matters: the fault is marked first, then the fields are asked, and only then is a
  // text chosen. The callbacks run before goBack, so the page below has the ticket by the time it
  // shows again.
  const save = () => {
    // A second tap comes while the page is going.
    if (!navigation.isFocused()) return;
    // Taken before the fields are submitted and kept, because it is used twice: its field picks
    // the section to point at, its text becomes the toast.
    const fault = check();
    // A field missing from sectionOf falls back to 'main': a fault in ticketStartDate marks
    // 'sale', one in ticketPrice marks 'main'.
    if (fault) void mark([sectionOf[fault.field] ?? 'main']);
    // A true answer from submit stops the save. The code's section is asked only when a code is
    // wanted and the main section had no complaint. For a kind without sale settings that section
    // isn't mounted, so its answer is undefined and doesn't block.
    if (mainSection.current?.submit() || (ticket.ticketHasCode && codeSection.current?.submit()))
      return toast('请将信息填写完整');
    // Comes after the general message, so an incomplete form is reported as such before any
    // particular fault is put into words.
    if (fault) return toast(fault.text);
    addTicket?.(ticket);
    editTicket?.(ticket);
    navigation.goBack();
    // What is on sale already is sent at once by the page below, which then says whether it was saved.
    if (!ticketSalesInfo) toastSuccess('保存成功');
  };
  const { leave } = useKeepChanges({ hasChanges: isChanged, save, overlayClose: true });

  // Builds the row of one sale time. Choosing the usual option writes usualType, NOW for the start
  // and WHEN_END for the end, into the companion type and passes no time along. Opening the picker
  // notes the present moment, which then serves as its earliest time and as the fallback for an
  // unset value.
  const saleTime = (field: SaleField, label: string, usual: string, usualType: number) => (
    <SaleTime
      label={label}
      usual={usual}
      isCustom={ticket[typeOf[field]] === CUSTOMER}
      time={ticket[field]}
      isWrong={isWrong(field)}
      onChange={(isCustom) => change({ [typeOf[field]]: isCustom ? CUSTOMER : usualType })}
      onPickTime={() => setPicked({ field, now: Date.now() })}
    />
  );
  // Flips the flag, so the same function serves both radios. Mind the sense of ticketNumberLimit:
  // true means that there is no limit, so the first radio is checked, and the stepper shown, while
  // it is false.
  const setLimited = () => change({ ticketNumberLimit: !ticket.ticketNumberLimit });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="票种设置" goBack={leave} />
      <FormScroll ref={ScrollViewRef} contentContainerStyle={styles.content}>
        <ErrorHint ref={(handle) => setHintRef('main', handle)}>
          <FormBox ref={mainSection}>
            <InputFiled
              label="票种名称"
              isRequired
              editable={!isPublished}
              maxByteLen={KIND_NAME_BYTES}
              defalutValue={ticket.ticketName}
              isWrong={isWrong('ticketName')}
              onChange={(_valid, name: string) => enter('ticketName', name)}
            />
            <InputFiled
              label="费用(元)"
              placeholder="请填写"
              keyboardType="numeric"
              isRequired
              editable={!isPublished}
              maxByteLen={PRICE_BYTES}
              defalutValue={ticket.ticketPrice}
              isWrong={isWrong('ticketPrice')}
              onChange={(_valid, price: string | number) => enter('ticketPrice', price)}
            />
            <FieldRow
              label="可售数量"
              isWrong={isWrong('ticketNum')}
              style={choiceRow.row}
              labelStyle={choiceRow.label}
            >
              <View style={choiceRow.choices}>
                <View style={choiceRow.choice}>
                  <SingalRadio label="限购" checked={!ticket.ticketNumberLimit} onChange={setLimited} />
                  {!ticket.ticketNumberLimit && (
                    <NumberSelector
                      label="可售数量"
                      withLabel={false}
                      minNum={1}
                      maxNum={MOST_TICKETS}
                      customStyle={styles.stepper}
                      defalutValue={Number(ticket.ticketNum)}
                      onChange={(_valid, number) => enter('ticketNum', number)}
                    />
                  )}
                </View>
                <SingalRadio label="不限购" checked={ticket.ticketNumberLimit} onChange={setLimited} />
              </View>
            </FieldRow>
            <NumberSelector
              label="每人限购"
              minNum={1}
              maxNum={MOST_FOR_ONE}
              defalutValue={Number(ticket.ticketBuyLimit)}
              isWrong={isWrong('ticketBuyLimit')}
              onChange={(_valid, limit) => enter('ticketBuyLimit', limit)}
            />
          </FormBox>
        </ErrorHint>

        {!isNormalTicket && (
          <ErrorHint ref={(handle) => setHintRef('sale', handle)}>
            <FormBox>
              {saleTime('ticketStartDate', '开售时间', '马上开售', NOW)}
              {saleTime('ticketDeadDate', '停售时间', '活动结束时', WHEN_END)}
              <View style={styles.codeRow}>
                <Text style={styles.codeLabel}>需要邀请码</Text>
                <Pressable role="button" aria-label="邀请码说明" hitSlop={px(10)} onPress={openTips}>
                  <Icon name="$icon_help" size={px(14)} />
                </Pressable>
                <View style={styles.switch}>
                  <Switcher
                    label="需要邀请码"
                    withLabel={false}
                    defalutValue={ticket.ticketHasCode}
                    onChange={(_valid, ticketHasCode) => change({ ticketHasCode })}
                  />
                </View>
              </View>
            </FormBox>
          </ErrorHint>
        )}

        {!isNormalTicket && ticket.ticketHasCode && (
          <ErrorHint ref={(handle) => setHintRef('code', handle)}>
            <FormBox ref={codeSection}>
              <InputFiled
                label="邀请码"
                placeholder="请设置4位邀请码"
                keyboardType="number-pad"
                isRequired
                maxByteLen={CODE_LENGTH}
                defalutValue={ticket.ticketCode}
                isWrong={isWrong('ticketCode')}
                onChange={(_valid, ticketCode: string) => change({ ticketCode })}
              />
            </FormBox>
          </ErrorHint>
        )}
      </FormScroll>
      <FootBar>
        <FootButton title="保存" onPress={save} />
      </FootBar>
      {picked && (
        <DateTimePicker
          earliest={picked.now}
          value={instantOf(ticket[picked.field]) || picked.now}
          onConfirm={(moment) => {
            // Closing first doesn't lose the field: picked is a constant of this render and still
            // names it on the next line.
            setPicked(undefined);
            enterTime(picked.field, moment);
          }}
          onCancel={() => setPicked(undefined)}
        />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: px(15), gap: px(15) },
  stepper: { width: 'auto' },
  codeRow: { flexDirection: 'row', alignItems: 'center', gap: px(4) },
  codeLabel: { fontSize: px(14), color: colors.textSoft },
  switch: { flex: 1 },
});
