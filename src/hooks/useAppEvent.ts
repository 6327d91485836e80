import { useLatest } from 'ahooks';
import { useEffect } from 'react';
import { type AppEvents, eventBus } from '@/services/eventBus';

/** Hears an event of the app while the calling component is mounted. */
export function useAppEvent<Name extends keyof AppEvents>(
  name: Name,
  hear: (payload: AppEvents[Name]) => void,
) {
  const latest = useLatest(hear);
  useEffect(() => eventBus.on(name, (payload) => latest.current(payload)), [name, latest]);
}
