/*
 * Draws the way to getting a deposit back: a row of four numbered steps and, below it, the content
 * of the current one. `StepContent` takes the whole result of `usePreCharge` and chooses by
 * `stepIndex` between the answer form, the notice that the answer is under review and the final
 * outcome. Nothing is stored here: text and pictures go out through the callbacks and come back in
 * `stepResult`.
 */
import { Fragment } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Textarea } from '@/components/form/Textarea';
import { ImageMedia } from '@/components/media/ImageMedia';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { type InspectTicketStep, TASK_HOURS, TaskResult } from '@/shared/api/types';
import { ApplyView } from '../blocks/cards';
import { numeralOf } from './numerals';
import { type PreCharge, Step } from './usePreCharge';

/**
 * The order matters: the label at index i belongs to step i + 1, which has to agree with the
 * numbers in `Step`. The labels also serve as keys, so they must differ.
 */
const labels = ['验票', '提交内容', '内容审核', '费用退还'];

/** How far the participant is on the way to the deposit. */
export const StepIndicatorView = ({ current }: { current: number }) => (
  <View style={[styles.card, styles.steps]}>
    {labels.map((label, i) => {
      // Steps count from 1 and i from 0. With `current` 2 the second disc is lit, and so is the
      // arrow before the third label, where i is 2: the arrow that leads on from the current step.
      // At step 4 no arrow is lit.
      const isCurrent = i + 1 === current;
      return (
        <Fragment key={label}>
          {i > 0 && (
            <Icon name={i === current ? '$order_step_next_actived' : '$order_step_next'} size={px(30)} />
          )}
          <View style={styles.step} aria-current={isCurrent ? 'step' : undefined}>
            <View style={[styles.ring, isCurrent && styles.currentRing]}>
              <View style={[styles.disc, isCurrent && styles.currentDisc]}>
                <Text style={styles.stepNumber}>{i + 1}</Text>
              </View>
            </View>
            <Text style={[styles.stepLabel, isCurrent && styles.currentLabel]}>{label}</Text>
          </View>
        </Fragment>
      );
    })}
  </View>
);

interface ApplyFormViewProps {
  /**
   * `committedNum` counts the answers already handed in, so the form shows one more as the current
   * try: 1 of `maxTimes` 2 reads 2/2.
   */
  stepResult: InspectTicketStep;
  /**
   * May return a promise. The form does not wait for it; the new pictures appear once `stepResult`
   * brings them.
   */
  onChoose: PreCharge['onChoose'];
  onChangeText: (text: string) => void;
}

/** The answer to the organiser's task. */
export const ApplyFormView = ({ stepResult, onChoose, onChangeText }: ApplyFormViewProps) => (
  <View style={styles.card}>
    <Text style={styles.question}>{stepResult.preChargeQuestion}</Text>
    <Text style={styles.chances}>
      一共有且只有{stepResult.maxTimes}次提交机会。当前：{stepResult.committedNum + 1}/{stepResult.maxTimes}
    </Text>
    <Textarea
      value={stepResult.contentWord}
      maxLength={300}
      placeHolder="请输入内容"
      autoFocus={false}
      onChangeText={onChangeText}
    />
    <View style={styles.pictures}>
      <ImageMedia imageList={stepResult.contentImg} onChoose={(pictures) => void onChoose(pictures)} />
    </View>
  </View>
);

/**
 * The keys are the values that `type` accepts, and each `text` is what stands there when no reason
 * is given. `as const` keeps the icon names as literal types instead of plain strings.
 */
const results = {
  applying: {
    icon: '$icon_activity_wait',
    title: '审核中',
    text: '你的内容已提交，活动发起人会在48小时内完成审核，请耐心等待',
  },
  success: { icon: '$icon_activity_done', title: '费用已退还', text: '内容审核已通过，费用已原路返还' },
  failure: {
    icon: '$icon_activity_fail',
    title: '费用退还失败',
    text: '内容审核未通过，活动主办方已拒绝，费用退还失败',
  },
} as const;

/** What has become of the answer. */
export function ApplyResultView({ type, reason = '' }: { type: keyof typeof results; reason?: string }) {
  // An empty reason counts as none, since `||` below passes over it and takes the text from the
  // table.
  const { icon, title, text } = results[type];
  return (
    <View style={[styles.card, styles.result]}>
      <Icon name={icon} size={px(58)} />
      <Text style={styles.resultTitle}>{title}</Text>
      <Text style={styles.resultText}>{reason || text}</Text>
    </View>
  );
}

const alarm = () => <Icon name="$icon_toast_alarm" size={px(16)} />;

/** What the current step asks for, or tells. */
export function StepContent({ deposit }: { deposit: PreCharge }) {
  const { stepIndex, stepResult, extraInfo, onChoose, handleTextChange } = deposit;
  // The default covers a reply without records; the list below can then be mapped without a check.
  const { status, feedReason, records = [] } = stepResult;
  switch (stepIndex) {
    // A reason from an earlier refusal stands above the form, so the user sees what to change
    // while writing. The `!!` turns an empty reason into false, which React Native skips, whereas
    // a bare string may not stand outside a Text.
    case Step.ANSWER:
      return (
        <>
          {!!feedReason && (
            <ApplyView renderIcon={alarm} title="你提交的内容不合格，需要重新填写" reason={feedReason} />
          )}
          <ApplyFormView stepResult={stepResult} onChoose={onChoose} onChangeText={handleTextChange} />
        </>
      );
    // Replaces the table's text, which names a fixed 48 hours, by one with the order's own
    // deadline. `??` falls back to TASK_HOURS for a missing deadline but would keep a 0.
    case Step.REVIEW:
      return (
        <ApplyResultView
          type="applying"
          reason={`你的内容已提交，活动发起人会在${extraInfo.taskDeadline ?? TASK_HOURS}小时内完成审核，请耐心等待`}
        />
      );
    // PAID_BACK gives the success text and the other values give failure. NONE explains that the
    // task was not done in time, while REFUSED keeps the general text and adds the organiser's
    // reasons. There `commitNum` is both key and number: 2 is written 二, and 11, past the end of
    // the numerals, stays 11.
    case Step.DONE:
      return (
        <>
          <ApplyResultView
            type={status === TaskResult.PAID_BACK ? 'success' : 'failure'}
            reason={status === TaskResult.NONE ? '未在规定时间内完成任务，费用不予退还' : undefined}
          />
          {status === TaskResult.REFUSED && (
            <ApplyView
              renderIcon={alarm}
              title="主办方驳回原因"
              renderReason={() => (
                <View style={styles.records}>
                  {records.map(({ commitNum, reason }) => (
                    <View key={commitNum}>
                      <Text style={styles.record}>第{numeralOf(commitNum)}次驳回</Text>
                      <Text style={styles.recordReason}>{reason}</Text>
                    </View>
                  ))}
                </View>
              )}
            />
          )}
        </>
      );
    // CHECK_IN ends here, as do numbers outside `Step`: the indicator has to speak for itself.
    default:
      return null;
  }
}

/**
 * The ring keeps its padding when it is not current and changes just its colour, so the discs do
 * not shift from step to step.
 */
const styles = StyleSheet.create({
  card: { marginTop: px(10), padding: px(15), borderRadius: px(10), backgroundColor: colors.ground },
  steps: {
    paddingHorizontal: px(10),
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  step: { width: px(50), alignItems: 'center', gap: px(6) },
  ring: { padding: px(4), borderRadius: px(16) },
  currentRing: { backgroundColor: 'rgba(255, 141, 26, 0.2)' },
  disc: {
    width: px(22),
    height: px(22),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: px(11),
    backgroundColor: 'rgba(255, 141, 26, 0.4)',
  },
  currentDisc: { backgroundColor: colors.brand },
  stepNumber: { fontSize: px(13), fontWeight: 'bold', color: colors.textOnDark },
  stepLabel: { fontSize: px(12), color: 'rgba(26, 26, 26, 0.2)' },
  currentLabel: { color: colors.text },
  question: { ...textStyles.heading, lineHeight: px(22) },
  chances: { marginTop: px(6), marginBottom: px(12), fontSize: px(12), color: colors.alert },
  pictures: { marginTop: px(12) },
  result: {
    height: px(260),
    paddingHorizontal: px(30),
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(12),
  },
  resultTitle: textStyles.title,
  resultText: { ...textStyles.hint, lineHeight: px(20), textAlign: 'center' },
  records: { paddingVertical: px(12), gap: px(12) },
  record: { ...textStyles.bodySmall, lineHeight: px(20) },
  recordReason: { ...textStyles.hint, lineHeight: px(20) },
});
