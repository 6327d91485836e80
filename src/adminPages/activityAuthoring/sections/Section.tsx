import { type ComponentProps, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { FormBox } from '@/components/form/Forms';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { type SectionName, useActivityForm } from '../record/ActivityContext';

interface Props extends Omit<ComponentProps<typeof FormBox>, 'ref'> {
  /** By which the form's check finds it. */
  name?: SectionName;
  /** What is wrong with it. It is said below the fields from the first check on that has stopped here. */
  fault?: string;
}

/** A section of an activity's form. */
export function Section({ name, fault, children, ...box }: Props) {
  const { setHintRef, setBoxRef } = useActivityForm();
  const [isChecked, setIsChecked] = useState(false);
  if (!name) return <FormBox {...box}>{children}</FormBox>;
  return (
    <ErrorHint ref={(handle) => setHintRef(name, handle)} error={() => setIsChecked(true)}>
      <FormBox {...box} ref={(handle) => setBoxRef(name, handle)}>
        {children}
        {isChecked && !!fault && (
          <Text role="alert" style={styles.fault}>
            {fault}
          </Text>
        )}
      </FormBox>
    </ErrorHint>
  );
}

const styles = StyleSheet.create({ fault: { marginTop: -px(10), fontSize: px(12), color: colors.alert } });
