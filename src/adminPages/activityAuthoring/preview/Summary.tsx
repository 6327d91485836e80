/*
 * Shows an activity's record box by box, for reading only; nothing here changes it. Summary loads
 * the reference lists and turns the codes in the record into texts, then hands record and texts to
 * the parts for sessions, fees and insurance. Each part picks its rows by the payment type or by a
 * switch in the record. Long content such as sessions, own questions and further contacts is given
 * as a count.
 */
import { StyleSheet, Text, View } from 'react-native';
import { FormBox } from '@/components/form/Forms';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { type ActivityParamModel, FeeMode } from '@/shared/api/types';
import { FactRow } from '../parts/FactRow';
import { firstTicketOf } from '../record/changes';
import { currentInsurance, insuranceTitle } from '../record/insurance';
import { getVisibilityStr, parseDate } from '../record/texts';
import { useReferenceLists } from '../record/useReferenceLists';
import { Cover } from '../sections/CoverPicker';
import { depositModes } from '../sections/depositModes';
import { WaitNotes } from '../sections/more';

/** The questions with one name for all activities, by their types. */
const fixedQuestions = ['称呼', '手机号', '微信号', 'qq号', '邮箱'];
const onOrOff = (isOn: boolean) => (isOn ? '已开启' : '未开启');

function SessionRows({ record }: { record: ActivityParamModel }) {
  const { multiStatus, activityTimesInfo, activityPaymentType } = record;
  const [session] = activityTimesInfo;
  // A record without any session takes this way too, even if multiStatus is off, so the rows below
  // can rely on session. Three sessions read as "已设置3个场次".
  if (multiStatus || !session)
    return (
      <FormBox>
        <FactRow label="场次设置" value="多场次" />
        <FactRow label="场次管理" value={`已设置${activityTimesInfo.length}个场次`} />
      </FormBox>
    );
  // The number of people comes from the first ticket and is left out for PAID. The last row has no
  // label, so FactRow draws it without a label column, as a continuation of the place above; its
  // placeholder appears when the detail is empty.
  return (
    <FormBox>
      <FactRow label="场次设置" value="单场次" />
      {activityPaymentType !== FeeMode.PAID && (
        <FactRow label="活动人数" value={firstTicketOf(record)?.ticketNum} />
      )}
      <FactRow label="活动时间" value={parseDate(session)} />
      <FactRow label="活动地点" value={session.activityMeetLocation} />
      <FactRow value={session.activityMeetPoint} placeholder="详细地址选填，如具体小区、单元、楼层等" />
    </FormBox>
  );
}

/**
 * Has three outcomes: a short box for PAID, the deposit boxes for a mode found in depositModes,
 * and nothing for the rest. That an activity is free is said by Summary itself, in its first box.
 */
function FeeRows({ record, refundText }: { record: ActivityParamModel; refundText?: string }) {
  const { activityPaymentType, preChargeQuestion } = record;
  const deposit = depositModes.find(({ mode }) => mode === activityPaymentType);
  if (activityPaymentType === FeeMode.PAID)
    return (
      <FormBox sectionTitle="费用设置">
        <FactRow label="票种设置" value="已设置" />
        <FactRow label="退款政策" value={refundText} />
      </FormBox>
    );
  if (!deposit) return null;
  // May be undefined when there is no ticket; the rows then stay, without a value.
  const ticket = firstTicketOf(record);
  // The question belongs to the CONDITIONAL mode, so one left in the record under another mode
  // isn't shown. It is cut to a single line.
  return (
    <>
      <FormBox sectionTitle="防鸽模式" intervalHeight={px(10)}>
        <Text style={textStyles.strong}>{deposit.title}</Text>
        {activityPaymentType === FeeMode.CONDITIONAL && !!preChargeQuestion && (
          <Text numberOfLines={1} style={textStyles.hint}>
            {preChargeQuestion}
          </Text>
        )}
      </FormBox>
      <FormBox>
        <FactRow label="报名费用(元)" value={ticket?.ticketPrice} />
        <FactRow label="退款政策" value={refundText} />
        <FactRow label="每人限购" value={ticket?.ticketBuyLimit} />
      </FormBox>
    </>
  );
}

function InsuranceRows({ record, lists }: { record: ActivityParamModel; lists: Lists }) {
  const { enablePurchaseInsurance } = record;
  // Is undefined when the lists hold no match for the record. The two rows below are still drawn
  // if insurance is on, but empty.
  const entry = currentInsurance(lists.insuranceData, record)?.entry;
  return (
    <FormBox>
      <View style={styles.insurance}>
        <Text style={styles.boldLabel}>保险购买</Text>
        <Text style={styles.value}>{onOrOff(enablePurchaseInsurance)}</Text>
      </View>
      {enablePurchaseInsurance && <FactRow label="项目类型" value={entry?.insuranceActivityTypeName} />}
      {enablePurchaseInsurance && <FactRow label="保险类型" value={entry && insuranceTitle(entry)} />}
    </FormBox>
  );
}

/**
 * Taken from the hook, so InsuranceRows follows whatever lists it returns.
 */
type Lists = ReturnType<typeof useReferenceLists>;

/** Every setting of an activity, to be read once more before it is published. */
export function Summary({ record }: { record: ActivityParamModel }) {
  const lists = useReferenceLists();
  const { community } = useCurrentCommunity();
  const { activityPaymentType, customQuestion, activityConcatInformationList, uniteCommunityInfo } = record;
  const isFree = activityPaymentType === FeeMode.FREE;
  // Finds the name by the record's type. Without a match it is undefined and the row stays empty,
  // as with refundText below.
  const typeName = lists.activityTypeList.find(({ type }) => type === record.activityType)?.name;
  const refundText = lists.refundConditionTypeList.find(
    ({ code }) => code === record.activityRefundConditionType,
  )?.text;
  // Types below 5 are positions in fixedQuestions; from 5 on, a question is the activity's own.
  // Types 0, 1, 5 and 6 thus give the rows "称呼" and "手机号" and a count of 2. A name added to that
  // list would move this border.
  const ownQuestions = customQuestion.filter(({ type }) => type >= fixedQuestions.length);

  // The contact rows rely on the main number standing first: entry 0 is shown and the others are
  // counted, so three entries read as "已设置2项". The contact editor appends new entries, which keeps
  // that order. The introduction is reported as filled in, not quoted, and the community's name
  // comes from the current community instead of the record.
  return (
    <>
      <Cover url={record.activityPosterUrl} />
      <FormBox sectionTitle="活动信息">
        <FactRow label="活动名" value={record.activityName} />
        {isFree && <FactRow label="活动费用" value="无消费" />}
      </FormBox>
      <SessionRows record={record} />
      <FormBox>
        <FactRow label="活动介绍" value={record.activityIntroduction && '已填写'} placeholder="选填" />
      </FormBox>
      <FormBox>
        <FactRow label="活动类型" value={typeName} />
        <FactRow label="所属圈子" value={community.communityName} />
      </FormBox>
      <FeeRows record={record} refundText={refundText} />
      <FormBox sectionTitle="更多设置">
        <FactRow label="可见成员" value={getVisibilityStr(record.activityVisibilityType)} />
      </FormBox>
      <FormBox intervalHeight={px(10)}>
        <FactRow label="活动候补" value={onOrOff(record.enableWait)} />
        <WaitNotes />
      </FormBox>
      <InsuranceRows record={record} lists={lists} />
      <FormBox sectionTitle="报名表单">
        {customQuestion
          .filter(({ type }) => type < fixedQuestions.length)
          .map(({ type }, i) => (
            <FactRow key={i} label={fixedQuestions[type]} value="已开启" />
          ))}
        <FactRow label="表单项" value={`已设置${ownQuestions.length}项`} />
      </FormBox>
      <FormBox sectionTitle="联系方式">
        <FactRow label="手机号" value={activityConcatInformationList[0]?.concatNum} />
        <FactRow label="其他联系方式" value={`已设置${activityConcatInformationList.length - 1}项`} />
      </FormBox>
      <FormBox sectionTitle="联名设置">
        <FactRow
          label="联名圈子"
          value={uniteCommunityInfo.length > 0 ? `已设置${uniteCommunityInfo.length}项` : ''}
          placeholder="选填"
        />
      </FormBox>
    </>
  );
}

const styles = StyleSheet.create({
  insurance: { flexDirection: 'row', alignItems: 'center' },
  boldLabel: { ...textStyles.strong, width: px(100) },
  value: { ...textStyles.body, color: colors.textMuted },
});
