import { useMemo } from 'react';
import type { ActivityHomeContext } from './context';
import type { useActivity } from './useActivity';

/** The same object until something in it changes, so that a discussion's messages redraw no section. */
export function useActivityContext(activity: ReturnType<typeof useActivity>, openShare: () => void) {
  const { updateMultipleActivity, communityJoinRef, hasFailed, retry, ...rest } = activity;
  const context: ActivityHomeContext = { ...rest, selectMultipleActivity: updateMultipleActivity, openShare };
  // biome-ignore lint/correctness/useExhaustiveDependencies: each value by itself, in a fixed order.
  return useMemo(() => context, Object.values(context));
}
