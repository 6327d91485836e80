import { createContext, useContext } from 'react';
import type { useRecord } from '@/hooks/useRecord';
import type { ActivityInnerInfo, ActivityManagementParams } from '@/shared/api/types';

interface Management extends ActivityManagementParams {
  /** Missing until it is loaded. */
  inner?: ActivityInnerInfo;
  state: Pick<ReturnType<typeof useRecord>, 'hasFailed' | 'load'>;
}

/** The activity that is managed, for the tabs of its page. */
export const ActivityContext = createContext<Management | undefined>(undefined);

export function useManagedActivity(): Management {
  const management = useContext(ActivityContext);
  if (!management) throw new Error('Only the tabs of the management page know of its activity.');
  return management;
}
