import { StyleSheet, Text, View } from 'react-native';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import { FeeMode } from '@/shared/api/types';

export const Step = { BASE: 0, PAYMENT: 1, MORE: 2 } as const;

const titles: Record<number, string> = {
  [Step.BASE]: '基本信息',
  [Step.PAYMENT]: '费用设置',
  [Step.MORE]: '更多设置',
};

/** The steps that an activity is made in: a free one has no fees to set. */
export const stepsOf = (activityPaymentType: number | undefined): number[] =>
  activityPaymentType === FeeMode.FREE ? [Step.BASE, Step.MORE] : [Step.BASE, Step.PAYMENT, Step.MORE];

interface Props {
  stepId: number;
  activityPaymentType?: number;
}

/** Shows which step comes after which, and where the organiser is. */
export const StepIndicatorView = ({ stepId, activityPaymentType }: Props) => (
  <View style={styles.band}>
    {stepsOf(activityPaymentType).map((step, i, steps) => (
      <View
        key={step}
        aria-current={step === stepId ? 'step' : undefined}
        style={[styles.step, step !== stepId && styles.faded]}
      >
        <View style={styles.badge}>
          <Text style={styles.number}>{i + 1}</Text>
        </View>
        <Text style={styles.title}>{titles[step]}</Text>
        {i < steps.length - 1 && <Icon name={step === stepId ? '$buzhou' : '$touming'} size={px(16)} />}
      </View>
    ))}
  </View>
);

interface ButtonProps {
  stepId: number;
  handleBackStep(): void;
  handleNextStep(): void;
  handleNextView(): void;
}

export const StepBtnView = ({ stepId, handleBackStep, handleNextStep, handleNextView }: ButtonProps) => (
  <FootBar>
    {stepId !== Step.BASE && <FootButton title="上一步" look="outlined" onPress={handleBackStep} />}
    {stepId === Step.MORE ? (
      <FootButton title="预览" onPress={handleNextView} />
    ) : (
      <FootButton title="下一步" onPress={handleNextStep} />
    )}
  </FootBar>
);

const styles = StyleSheet.create({
  band: {
    height: px(56),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: px(10),
    backgroundColor: colors.brand,
  },
  step: { flexDirection: 'row', alignItems: 'center', gap: px(6) },
  faded: { opacity: 0.6 },
  badge: {
    width: px(18),
    height: px(18),
    borderRadius: px(9),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.ground,
  },
  number: { fontSize: px(12), fontWeight: 'bold', color: colors.brand },
  title: { fontSize: px(14), fontWeight: 'bold', color: colors.textOnDark },
});
