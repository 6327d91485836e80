import { useMemoizedFn } from 'ahooks';
import { createContext, useContext, useEffect } from 'react';
import type { ErrorHintHandle } from '@/components/form/answers/ErrorHint';
import type { FormBoxHandle } from '@/components/form/Forms';
import type { ActivityParamModel } from '@/shared/api/types';
import type { useEditedActivity } from './useEditedActivity';
import type { useReferenceLists } from './useReferenceLists';

/** Whether a form may go on; it says itself why not. */
export type Check = (record: ActivityParamModel) => boolean;

/** The parts of the forms that a check can point at. */
export type SectionName =
  | 'cover'
  | 'information'
  | 'sessions'
  | 'type'
  | 'fee'
  | 'refund'
  | `tickets${number}`
  | 'insurance'
  | 'contact';

export interface ActivityForm
  extends Pick<ReturnType<typeof useEditedActivity>, 'upDateActivityInfo'>,
    ReturnType<typeof useReferenceLists> {
  activityInfo: ActivityParamModel;
  /** Puts the check in place that the next step, or saving, has to pass. */
  setValidation(check: Check): void;
  setHintRef(name: SectionName, handle: ErrorHintHandle | null): void;
  setBoxRef(name: SectionName, handle: FormBoxHandle | null): void;
  /** Whether a section lacks a required value. It then says so and comes into view. */
  isIncomplete(name: SectionName): boolean;
  /** Brings a section into view. */
  pointAt(name: SectionName): void;
}

/** What the wizard and the edit form share with their parts. */
export const ActivityContext = createContext({} as ActivityForm);

export const useActivityForm = () => useContext(ActivityContext);

/** Has this check passed before the form goes on, for as long as the part that brings it is shown. */
export function useCheck(check: Check) {
  const { setValidation } = useActivityForm();
  const latest = useMemoizedFn(check);
  useEffect(() => setValidation(latest), [setValidation, latest]);
}
