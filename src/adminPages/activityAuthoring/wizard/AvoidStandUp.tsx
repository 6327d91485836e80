import { Pressable, StyleSheet, Text, View } from 'react-native';
import { InputFiled } from '@/components/form/Forms';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { onKeys } from '@/platform/keys';
import { feeFault, TASK_BYTES } from '@/shared/activityRules';
import { FeeMode } from '@/shared/api/types';
import { useActivityForm, useCheck } from '../record/ActivityContext';
import { changeTickets, fewestPeople, firstTicketOf, limitFaultOf } from '../record/changes';
import { useActivity } from '../record/useActivity';
import { BuyLimitField } from '../sections/BuyLimitField';
import { DEPOSIT_NOTE, depositModes } from '../sections/depositModes';
import { RefundField } from '../sections/RefundField';
import { Section } from '../sections/Section';
import { TextBox } from '../sections/TextBox';
import { HelpIcon } from './HelpIcon';

const TASK_HINT = '请输入参与者需要完成的任务问题。例如，观影结束后，请于24小时内上传您的观影点评或感受。';
const TASK_MISSING = '请填写有条件防鸽问题';
const CONDITION_HELP =
  '用户支付活动费用（防鸽押金）加入活动，在验票成功后，根据活动发起人设置的任务问题，提交内容（文字/图片），活动发起人审核通过后，费用将自动退还给用户';

/** How a deposit comes back: at the check-in, or for a task. */
function DepositModes() {
  const { activityInfo, upDateActivityInfo } = useActivityForm();
  const { activityPaymentType, preChargeQuestion } = activityInfo;
  const onSelected = (mode: number) =>
    upDateActivityInfo((record) => ({
      activityPaymentType: mode,
      ...(mode === FeeMode.CONDITIONAL && changeTickets({ ticketBuyLimit: 1 })(record)),
    }));
  const isTaskMissing = activityPaymentType === FeeMode.CONDITIONAL && !preChargeQuestion;
  return (
    <Section
      name="fee"
      sectionTitle="防鸽模式"
      intervalHeight={px(16)}
      fault={isTaskMissing ? TASK_MISSING : undefined}
    >
      <Text style={styles.note}>{DEPOSIT_NOTE}</Text>
      {depositModes.map(({ mode, title, line }) => {
        const isChosen = mode === activityPaymentType;
        return (
          <Pressable
            key={mode}
            role="radio"
            aria-label={title}
            aria-checked={isChosen}
            style={styles.mode}
            onPress={() => onSelected(mode)}
            {...onKeys({ ' ': () => onSelected(mode) })}
          >
            <View style={[styles.mark, !isChosen && styles.ring]}>
              {isChosen && <Icon name="$radio" size={px(15)} />}
            </View>
            <View style={styles.texts}>
              <View style={styles.title}>
                <Text style={textStyles.strong}>{title}</Text>
                {mode === FeeMode.CONDITIONAL && <HelpIcon about={title} text={CONDITION_HELP} />}
              </View>
              <Text style={textStyles.note}>{line}</Text>
            </View>
          </Pressable>
        );
      })}
      {activityPaymentType === FeeMode.CONDITIONAL && (
        <View style={styles.task}>
          <TextBox
            name="任务问题"
            placeholder={TASK_HINT}
            initial={preChargeQuestion}
            maxByteLen={TASK_BYTES}
            lines={4}
            onChange={(question) => upDateActivityInfo({ preChargeQuestion: question })}
          />
        </View>
      )}
    </Section>
  );
}

/** The fee of an activity whose participants get it back for coming. */
export function AvoidStandUp() {
  const { activityInfo, upDateActivityInfo, isIncomplete, pointAt } = useActivityForm();
  const { toast } = useToast();
  const { testTicketBuyLimit } = useActivity();

  const testTicketPrice = (fee: number | string) => {
    const fault = feeFault(fee);
    if (fault) toast(fault);
    return !fault;
  };

  useCheck((record) => {
    if (record.activityPaymentType === FeeMode.CONDITIONAL && !record.preChargeQuestion) {
      toast(TASK_MISSING);
      pointAt('fee');
      return false;
    }
    if (isIncomplete('refund')) {
      toast('请完善填写信息');
      return false;
    }
    const { ticketPrice = 0, ticketBuyLimit } = firstTicketOf(record) ?? {};
    if (testTicketPrice(ticketPrice) && testTicketBuyLimit(ticketBuyLimit, fewestPeople(record))) return true;
    pointAt('refund');
    return false;
  });

  return (
    <>
      <DepositModes />
      <Section name="refund" fault={limitFaultOf(activityInfo)}>
        <InputFiled
          label="报名费用(元)"
          placeholder="请填写"
          keyboardType="decimal-pad"
          isRequired
          maxByteLen={8}
          defalutValue={firstTicketOf(activityInfo)?.ticketPrice}
          validation={testTicketPrice}
          onChange={(_valid, typed: number | string) =>
            upDateActivityInfo(
              changeTickets({ ticketPrice: typeof typed === 'string' ? typed.trim() : typed }),
            )
          }
        />
        <RefundField />
        <BuyLimitField key={activityInfo.activityPaymentType} />
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  note: { ...textStyles.note, lineHeight: px(18) },
  mode: { flexDirection: 'row', gap: px(8) },
  mark: { width: px(15), height: px(15), marginTop: px(2), borderRadius: px(7.5) },
  ring: { borderWidth: 1, borderColor: colors.brand },
  texts: { flexShrink: 1, gap: px(6) },
  title: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  task: { padding: px(12), borderRadius: px(8), backgroundColor: colors.groundBox },
});
