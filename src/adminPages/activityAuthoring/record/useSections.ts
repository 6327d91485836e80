/*
 * Lets a form's check reach the sections on the screen. Sections register their handles by name,
 * the check asks them through isIncomplete, and the form calls passes to run it. Handles and check
 * live in refs, so registering them draws nothing anew.
 */
import { useMemoizedFn } from 'ahooks';
import { useRef } from 'react';
import { useErrorHints } from '@/components/form/answers/useErrorHints';
import type { FormBoxHandle } from '@/components/form/Forms';
import type { ActivityParamModel } from '@/shared/api/types';
import type { Check, SectionName } from './ActivityContext';

/** The sections of a form as its check asks them, and the check itself. */
export function useSections() {
  const { ScrollViewRef, setHintRef, mark } = useErrorHints<SectionName>();
  const boxes = useRef(new Map<SectionName, FormBoxHandle | null>());
  const check = useRef<Check>(undefined);

  const pointAt = useMemoizedFn((name: SectionName) => void mark([name]));
  return {
    ScrollViewRef,
    setHintRef,
    setBoxRef: useMemoizedFn((name: SectionName, handle: FormBoxHandle | null) => {
      boxes.current.set(name, handle);
    }),
    isIncomplete: useMemoizedFn((name: SectionName) => {
      // submit gives true where a value is lacking. A section without a handle counts as complete.
      const isIncomplete = boxes.current.get(name)?.submit() ?? false;
      if (isIncomplete) pointAt(name);
      return isIncomplete;
    }),
    pointAt,
    setValidation: useMemoizedFn((next: Check) => {
      check.current = next;
    }),
    // Without a check in place, the form may go on.
    passes: (record: ActivityParamModel) => check.current?.(record) ?? true,
  };
}
