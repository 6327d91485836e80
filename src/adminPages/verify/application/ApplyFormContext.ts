import { createContext, useContext } from 'react';
import type { ErrorHintHandle } from '@/components/form/answers/ErrorHint';
import type { FormPlace } from './checks';
import type { VerifyTypeCellType } from './form';
import type { OfficialApply } from './useOfficialApply';

interface ApplyFormValue extends OfficialApply {
  verifyType: VerifyTypeCellType;
  /** Lets the page find the places of its form. */
  setHintRef: (place: FormPlace, handle: ErrorHintHandle | null) => void;
}

export const ApplyFormContext = createContext<ApplyFormValue | undefined>(undefined);

/** The application that the sections of its form fill in. */
export function useApplyForm(): ApplyFormValue {
  const value = useContext(ApplyFormContext);
  if (!value) throw new Error('A section of the form stands outside its page.');
  return value;
}
