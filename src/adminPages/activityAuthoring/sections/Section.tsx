import type { ComponentProps } from 'react';
import { ErrorHint } from '@/components/form/answers/ErrorHint';
import { FormBox } from '@/components/form/Forms';
import { type SectionName, useActivityForm } from '../record/ActivityContext';

interface Props extends Omit<ComponentProps<typeof FormBox>, 'ref'> {
  /** By which the form's check finds it. */
  name?: SectionName;
}

/** A section of an activity's form. */
export function Section({ name, ...box }: Props) {
  const { setHintRef, setBoxRef } = useActivityForm();
  if (!name) return <FormBox {...box} />;
  return (
    <ErrorHint ref={(handle) => setHintRef(name, handle)}>
      <FormBox {...box} ref={(handle) => setBoxRef(name, handle)} />
    </ErrorHint>
  );
}
