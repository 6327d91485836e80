/*
 * Draws the bottom of each application step: the consent checkbox on the agreement step, a back
 * button on the check step, and the main button on every step. The parent owns the step and the
 * consent; this component only reports presses through its callbacks. Its one piece of state is
 * the step for which the main button is ready, which trails the step on show by a short pause.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import { onKeys } from '@/platform/keys';
import { goldFace } from '../gold';
import { Step } from './useOfficialApply';

interface Props {
  stepType: number;
  checkAgreement: boolean;
  disabledButton: boolean;
  onCheckAgreement: () => void;
  onNext: () => void;
  onBack: () => void;
}

const DOUBLE_TAP_MS = 500;

export function OfficialApplyBottom({
  stepType,
  checkAgreement,
  disabledButton,
  onCheckAgreement,
  onNext,
  onBack,
}: Props) {
  // The button goes on to the next step and hands in at the same place: a double tap must not do both.
  const [readyStep, setReadyStep] = useState(stepType);
  // Moving from FORM to CHECK leaves readyStep at FORM for 500 ms, and while the two differ the
  // button is disabled. On the first render they are equal, so the button works at once. The
  // cleanup drops a pending timer, so a step that was left early can't become the ready one.
  useEffect(() => {
    const timer = setTimeout(() => setReadyStep(stepType), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [stepType]);
  // The grey look follows disabledButton alone. During the pause the button ignores presses but
  // keeps its gold face, so it doesn't flicker at each change of step.
  return (
    <View style={styles.bottom}>
      {stepType === Step.AGREEMENT && (
        <Pressable
          role="checkbox"
          aria-checked={checkAgreement}
          aria-label="我已同意并遵守芬洛的《官V服务协议》"
          style={styles.consent}
          onPress={onCheckAgreement}
          {...onKeys({ ' ': onCheckAgreement })}
        >
          <Icon name={checkAgreement ? '$checkbox2_active' : '$checkbox2_unsel'} size={px(16)} />
          <Text style={textStyles.bodySmall}>
            我已同意并遵守芬洛的<Text style={styles.agreement}>《官V服务协议》</Text>
          </Text>
        </Pressable>
      )}
      <FootBar style={stepType === Step.AGREEMENT && styles.joined}>
        {stepType === Step.CHECK && (
          <Button title="返回" look="outlined" containerStyle={styles.back} onPress={onBack} />
        )}
        <FootButton
          title={stepType === Step.CHECK ? '提交认证信息' : '下一步'}
          disabled={disabledButton || readyStep !== stepType}
          look={disabledButton ? 'grey' : 'full'}
          linearGradientProps={disabledButton ? undefined : goldFace}
          disabledStyle={styles.disabled}
          onPress={onNext}
        />
      </FootBar>
    </View>
  );
}

/**
 * On the agreement step the consent row draws the dividing line, so joined takes the top border
 * off the bar below it.
 */
const styles = StyleSheet.create({
  bottom: { backgroundColor: colors.ground },
  consent: {
    height: px(40),
    paddingTop: px(8),
    paddingHorizontal: px(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(6),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  agreement: { color: colors.textMuted },
  joined: { borderTopWidth: 0 },
  back: { width: px(122) },
  disabled: { opacity: 1 },
});
